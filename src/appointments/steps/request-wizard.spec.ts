/*
 * Tests how the wizard moves between steps and what an edit keeps or undoes. `at_review` builds a
 * small request whose `open` sets a signal instead of loading a page, so no router is needed. The
 * tests then act through `edit`, `go_back` and the frame's `next`, and compare the step and button
 * labels.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { ContactUsState } from '../../core/drafts';
import { request_wizard, Step } from './request-wizard';

type Name = 'name' | 'services' | 'review';

const brakes = { id: '1', tag_id: '7', name: 'Brakes', type: 'already_added' } as const;

/** A request of three steps, with the review on screen. */
function at_review() {
  const draft = Object.assign(new ContactUsState(), { fname: 'Tina', final_selected_service_tag: [brakes] });
  const step = signal<Name>('review');
  // `edits` names the fields that cancelling a step's edit restores. The notes are in none of
  // them, which the first test relies on.
  const steps: Record<Name, Step<Name, ContactUsState>> = {
    name: { next: 'services', edits: ['fname', 'lname'] },
    services: { next: 'review', back: 'name', edits: ['final_selected_service_tag'] },
    review: { back: 'services' },
  };
  const left = vi.fn();
  const send = () => Promise.resolve();
  // Runs in an injection context, as a call in a component's field would.
  const wizard = TestBed.runInInjectionContext(() =>
    request_wizard<Name, ContactUsState>(() => ({
      title: '',
      draft,
      steps,
      step: step(),
      review: 'review',
      open: (name) => step.set(name),
      leave: left,
      send,
    })),
  );
  // A function, so that each call reads the step and labels of that moment.
  const shown = () => [step(), wizard.frame().back, wizard.frame().next_label];
  return { draft, wizard, shown, left };
}

it('“Cancel” undoes an edit, except for the notes', () => {
  const { draft, wizard, shown } = at_review();
  wizard.edit('services');
  expect(shown()).toEqual(['services', 'Cancel', 'Done']);
  // Changes one field listed in the step's `edits` and one that isn't; only the first may return
  // to its old value.
  Object.assign(draft, { final_selected_service_tag: [], optional_service_notes: 'It squeals' });
  wizard.go_back();
  expect(shown()).toEqual(['review', 'Back', 'Send']);
  expect(draft.final_selected_service_tag).toEqual([brakes]);
  expect(draft.optional_service_notes).toBe('It squeals');
});

it('“Done” keeps an edit, which a later “Cancel” doesn’t undo', async () => {
  const { draft, wizard, shown } = at_review();
  wizard.edit('name');
  draft.fname = 'Nora';
  await wizard.frame().next!();
  expect(shown()).toEqual(['review', 'Back', 'Send']);
  // This second edit starts after "Nora" was kept. If cancelling restored the state from before
  // the first edit, the name would be "Tina" again.
  wizard.edit('services');
  wizard.go_back();
  expect(draft.fname).toBe('Nora');
});

it('outside an edit “Back” and “Next” open the steps in order, and “Back” leaves the first one', async () => {
  const { wizard, shown, left } = at_review();
  // Two steps back lead from the review through "services" to "name", which has no `back` and so
  // an empty label.
  wizard.go_back();
  wizard.go_back();
  expect(shown()).toEqual(['name', '', 'Next']);
  await wizard.frame().next!();
  expect(shown()).toEqual(['services', 'Back', 'Next']);
  // The first call returns to "name", and the second has no earlier step to open, so it leaves the
  // wizard.
  wizard.go_back();
  wizard.go_back();
  expect(left).toHaveBeenCalledOnce();
});
