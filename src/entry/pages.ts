/*
 * Builds the table of the entry pages. A row ties a path and a class name to a function that
 * imports the page's module, so that module loads when the function runs rather than with this
 * table. The options set who may open the page and how "back" behaves; the two home rows also name
 * a bar.
 */
import { page } from '../core/pages/page-row';

/**
 * The import paths have to stay literal strings, because the bundler finds the code to split off
 * by reading them.
 */
export const pages = [
  page('loading', 'LoadingPage', async () => (await import('./loading.page')).LoadingPage, {
    access: 'entry',
    back: 'exit',
  }),
  page('guest-home', 'GuestHomePage', async () => (await import('./guest-home.page')).GuestHomePage, {
    access: 'guest',
    bar: 'guest_home',
    back: 'exit',
  }),
  page('app-issue', 'AppIssuePage', async () => (await import('./app-issue.page')).AppIssuePage, {
    access: 'entry',
    back: 'exit',
  }),
  page('member-home', 'MemberHomePage', async () => (await import('./member-home.page')).MemberHomePage, {
    access: 'member',
    bar: 'member_home',
    back: 'exit',
  }),
  page('location-list', 'LocationListPage', async () => (await import('./location-list.page')).LocationListPage, {
    access: 'entry',
    back: 'exit',
  }),
  page('tour-steps', 'TourStepsPage', async () => (await import('./tour-steps.page')).TourStepsPage, {
    access: 'entry',
    back: 'exit',
  }),
  page(
    'custom-locations',
    'CustomLocationsPage',
    async () => (await import('./custom-locations.page')).CustomLocationsPage,
    {
      access: 'open',
      back: 'exit',
    },
  ),
];
