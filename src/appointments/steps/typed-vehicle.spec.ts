/*
 * Checks when a typed make counts as valid, with the server's replies held back so that each test
 * decides when they arrive. `ask` is replaced by a promise whose resolver goes into `respond`, in
 * the order of the requests. The tests type into the rendered field and read the flag from the
 * draft.
 */
import { TestBed } from '@angular/core/testing';

import { ApiService } from '../../core/server/api';
import { ContactUsState } from '../../core/drafts';
import { TypedVehicle } from './typed-vehicle';

const accepted = { ok: true, status: 'success', message: '' };

describe('a typed make', () => {
  const draft = new ContactUsState();
  let respond: ((reply: object) => Promise<void>)[];
  let fields: NodeListOf<HTMLIonInputElement>;

  beforeEach(async () => {
    respond = [];
    vi.spyOn(TestBed.inject(ApiService), 'ask').mockImplementation(
      () =>
        new Promise((resolve) =>
          respond.push(async (reply) => {
            resolve(reply as never);
            // A timer runs after the pending promise callbacks, so check_make has handled the
            // reply by the time the test goes on.
            await new Promise((later) => setTimeout(later));
          }),
        ),
    );
    // The draft is shared by the tests. A make left over and not yet valid would be checked on
    // init and take the place of respond[0].
    Object.assign(draft, new ContactUsState());
    const step = TestBed.createComponent(TypedVehicle);
    step.componentRef.setInput('vehicle', draft);
    await step.whenStable();
    fields = (step.nativeElement as HTMLElement).querySelectorAll('ion-input');
  });

  // Index 1 is the make, between year and model. The blur is what starts the check; without it the
  // make is only edited.
  function type_make(make: string, leave = true): void {
    fields[1]!.value = make;
    fields[1]!.dispatchEvent(new CustomEvent('ionInput'));
    if (leave) fields[1]!.dispatchEvent(new CustomEvent('ionBlur'));
  }

  it('is valid once the server has accepted it, until it is edited', async () => {
    type_make('Honda');
    expect(draft.is_custom_vehicle_make_valid).toBe(false);
    await respond[0]!(accepted);
    expect(draft.is_custom_vehicle_make_valid).toBe(true);
    type_make('Hond', false);
    expect(draft.is_custom_vehicle_make_valid).toBe(false);
  });

  it.each([
    ['a reply about the make before', accepted],
    ['a lost reply', { ok: false, status: 'lost' }],
    ['a refusal', { ok: false, status: 'invalid', message: 'Not this one' }],
  ])('isn’t valid after %s', async (what, reply) => {
    type_make('Honda');
    // Now two requests are pending, and respond[0] answers the one for Honda while the draft says
    // Yugo.
    if (what.includes('before')) type_make('Yugo');
    await respond[0]!(reply);
    expect(draft.is_custom_vehicle_make_valid).toBe(false);
  });
});
