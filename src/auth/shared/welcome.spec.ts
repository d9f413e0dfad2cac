/*
 * Checks whether and how a new member is greeted once the request for their record has finished.
 * The real Welcome runs against stubs for navigation and popups, with its shared state set by hand
 * beforehand. The titles passed to the popup are collected and compared.
 */
import { TestBed } from '@angular/core/testing';

import { CommonService } from '../../core/common';
import { Pages } from '../../core/pages/pages';
import { Refreshed, SessionService } from '../../core/member/session';
import { UiService } from '../../core/popups/ui';
import { Welcome } from './welcome';

it.each<[string, Refreshed, string[]]>([
  ['Tina', 'lost', ['Welcome Tina!']],
  ['', 'lost', ['Welcome!']],
  ['Tina', 'ended', []],
])('greets "%s" when the request for the record was %s', async (first_name, refreshed, greetings) => {
  // The stub resolves to undefined, which Welcome takes as a dismissed popup, so no navigation or
  // record search follows the greeting.
  const greeted: string[] = [];
  const confirm = async ({ title }: { title: string }): Promise<void> => void greeted.push(title);
  TestBed.configureTestingModule({
    providers: [
      { provide: Pages, useValue: { go: vi.fn(), arrived: vi.fn() } },
      { provide: UiService, useValue: { confirm } },
    ],
  });
  // Welcome gives up on any page but the home page, and the stubbed `go` doesn't change the
  // address, so it is set here.
  Object.assign(TestBed.inject(CommonService), { first_name, current_page_url: '/member-home' });
  TestBed.inject(SessionService).refreshed = Promise.resolve(refreshed);
  await TestBed.inject(Welcome).greet({ after: 'signup' });
  expect(greeted).toEqual(greetings);
});
