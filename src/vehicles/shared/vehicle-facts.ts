import { Component, computed, input } from '@angular/core';

export type Fact = readonly [label: string, value: string | undefined];

/** What is known of a vehicle: a line for each word that has a value. */
@Component({
  selector: 'vehicle-facts',
  template: `
    @if (known().length) {
      <dl class="facts">
        @for (fact of known(); track fact[0]) {
          <div>
            <dt>{{ fact[0] }}:</dt>
            <dd>{{ fact[1] }}</dd>
          </div>
        }
      </dl>
    }
  `,
})
export class VehicleFacts {
  readonly facts = input.required<readonly Fact[]>();
  protected readonly known = computed(() => this.facts().filter(([, value]) => value));
}
