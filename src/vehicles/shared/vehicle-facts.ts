/*
 * Lays out label and value pairs as a description list, and renders nothing when no pair has a
 * value.
 */
import { Component, computed, input } from '@angular/core';

export type Fact = readonly [label: string, value: string | undefined];

/** The facts about a vehicle that have a value. */
@Component({
  selector: 'vehicle-facts',
  template: `
    @if (with_value().length) {
      <dl class="facts">
        @for (fact of with_value(); track fact[0]) {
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
  /**
   * Drops undefined and empty texts; '0' is a non-empty string, so it stays.
   */
  protected readonly with_value = computed(() => this.facts().filter(([, value]) => value));
}
