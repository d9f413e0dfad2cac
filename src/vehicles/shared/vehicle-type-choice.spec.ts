/*
 * Checks that a reply which arrives after the member has chosen something else leaves the draft as
 * it is. The server call is replaced by promises that stay open, and their resolvers are collected
 * in the order of the requests. A test can therefore answer a newer request before an older one
 * and then look at the draft.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';

import { ApiService } from '../../core/server/api';
import { AddVehicleState } from '../../core/drafts';
import { VehicleTypeChoice } from './vehicle-type-choice';

const makes = (value: string) => ({ vehicle_make_list_data: [{ value, display: value }] });
const models = (value: string) => ({ vehicle_model_list_data: [{ value, display: value }] });

describe('a late reply', () => {
  let step: ComponentFixture<VehicleTypeChoice>;
  let draft: AddVehicleState;
  /** Each sends the reply to one request, in their order. */
  let respond: ((reply: object) => Promise<void>)[];

  beforeEach(async () => {
    respond = [];
    vi.spyOn(TestBed.inject(ApiService), 'ask').mockImplementation(() => {
      return new Promise((resolve) =>
        respond.push(async (reply) => {
          // The reply is spread last, so a test can turn the default success into a refusal.
          resolve({ ok: true, here: true, status: 'success', message: '', ...reply });
          // Lets the component's code after its `await` run before the wait for a stable view.
          await new Promise((later) => setTimeout(later));
          await step.whenStable();
        }),
      );
    });
    draft = new AddVehicleState();
    step = TestBed.createComponent(VehicleTypeChoice);
    step.componentRef.setInput('vehicle', draft);
    step.componentRef.setInput('purpose', 'profile');
    await step.whenStable();
  });

  async function choose(field: 'Year' | 'Make', value: string): Promise<void> {
    const fields = (step.nativeElement as HTMLElement).querySelectorAll('ion-select');
    // Relies on Year being the first field and Make the second. The Make field exists only once
    // makes have loaded, so their request must be answered before a make is chosen.
    fields[field === 'Year' ? 0 : 1]!.dispatchEvent(new CustomEvent('ionChange', { detail: { value } }));
    await step.whenStable();
  }

  it.each([
    ['with makes', makes('Saturn')],
    ['that refuses the makes', { ok: false, status: 'error' }],
  ])('%s of the previous year changes nothing', async (_what, late) => {
    await choose('Year', '2009');
    await choose('Year', '2019');
    // Request 1 asked for 2019 and is answered first; request 0, for 2009, comes late.
    await respond[1]!(makes('Honda'));
    await respond[0]!(late);
    expect(draft.year).toBe('2019');
    expect(draft.vehicle_make_list_data).toEqual(makes('Honda').vehicle_make_list_data);
  });

  it('with models of the same make in another year changes nothing', async () => {
    await choose('Year', '2009');
    await respond[0]!(makes('Honda'));
    await choose('Make', 'Honda');
    await choose('Year', '2019');
    await respond[2]!(makes('Honda'));
    await choose('Make', 'Honda');
    await respond[3]!(models('Civic'));
    // The requests were: 0 makes of 2009, 1 models of Honda 2009, 2 makes of 2019, 3 models of
    // Honda 2019. Reply 1 comes last and has the make that is chosen now, so only the year tells
    // it apart.
    await respond[1]!(models('Element'));
    expect(draft.vehicle_model_list_data).toEqual(models('Civic').vehicle_model_list_data);
  });
});
