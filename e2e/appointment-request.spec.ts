import { in_days, iso, slashed } from '../platform/dates.ts';
import {
  choose_time,
  enter_contact,
  enter_name,
  enter_vehicle,
  plan_visit,
  press,
  request_visit,
  request_visit_as_guest,
  select,
} from './requests.ts';
import { expect, test } from './shop.ts';

test.use({ expected_errors: [/ERR_EMPTY_RESPONSE|ERR_CONTENT_LENGTH_MISMATCH/] });

test('a guest’s request survives a refusal, a lost request and a navigation', async ({ shop, page }) => {
  await shop.open();
  await request_visit_as_guest(page, shop);
  await press(page, 'Next');

  // "Cancel" undoes the edit of the reasons, but keeps the note.
  await press(page, 'Edit Reason For Visit', 'Noise when braking', 'Winter check');
  await page.getByLabel('*Optional Symptom Notes').fill('Mornings only');
  await press(page, 'Cancel');
  await expect(page.locator('.tag').first()).toHaveText('Noise when braking');
  await expect(page.getByLabel('*Optional Symptom Notes')).toHaveValue('Mornings only');

  // The enter key in a field of the review doesn't send the request.
  await page.getByLabel('Phone', { exact: true }).press('Enter');
  await shop.replies({ save_appt_form: { reply: { status: 'member_not_found', message: 'Not now' }, times: 1 } });
  await press(page, 'Send');
  await expect(page.getByText('Not now')).toBeVisible();
  await shop.replies({ save_appt_form: 'drop' });
  await press(page, 'Send');
  await expect(page.getByText('this may have arrived')).toBeVisible();

  await shop.replies({ save_appt_form: {} });

  await shop.go('guest-home');
  await shop.shows('GuestHomePage');
  await shop.go('schedule-new-step');
  await expect(page.getByLabel('First Name')).toHaveValue('Tina');
  await press(page, 'Next');
  for (const question of ['vehicle', 'Custom', 'be while', 'reason', 'services', 'stop by', 'reach']) {
    await expect(page.locator('.question')).toContainText(question);
    await press(page, question === 'vehicle' ? 'Enter Custom Vehicle' : 'Next');
  }
  await press(page, 'Send');
  await expect(page.getByText('We will confirm your appointment soon.')).toBeVisible();
  await shop.shows('GuestHomePage');
  await shop.go('schedule-new-step');
  await expect(page.getByLabel('First Name')).toHaveValue('');
});

test('a member requests a visit, though the vehicles and the settings don’t load at first', async ({ shop, page }) => {
  await shop.knows('dana@example.com');
  const day = (from_now: number) => iso(in_days(from_now));
  const app_settings_data = {
    my_locations: [{ name: 'At home' }],
    appt_start_date: day(2),
    appt_end_date: day(9),
    exclude_appt_date_final_array: [day(2), day(3)],
  };
  await shop.replies({ get_request_appt_settings_new: 'drop', get_subsciber_vehicle_list: 'drop' });
  await shop.open('coupon-detail?coupon_id=9001');
  await shop.raise('OPEN_SCHEDULE_STEPS');
  await page.getByText('Your vehicles didn’t load').waitFor();
  await shop.replies({ get_subsciber_vehicle_list: {} });
  await press(page, 'Your vehicles didn’t load. Try again');
  await page.getByRole('radio', { name: '2014 Honda Fit' }).click();
  await press(page, 'Next');
  await expect(page.getByText('This didn’t load')).toBeVisible();

  // The step requests the settings again when it opens, and shows that they are loading.
  await shop.replies({
    get_request_appt_settings_new: { delay: 1500, reply: { status: 'success', app_settings_data } },
  });
  await page.getByText('Back', { exact: true }).click();
  await press(page, 'Next');
  await expect(page.getByText('Loading')).toBeAttached();
  await plan_visit(page);
  // The first day that isn't closed.
  const shown_day = slashed(in_days(4));
  await press(page, 'Next');
  await expect(page.getByLabel('Date')).toHaveValue(shown_day);
  await expect(page.getByText('2014/ Honda/Fit')).toBeVisible();
  await press(page, 'Send');
  await shop.shows('UpcomingApptPage');
  await expect(page.getByText(shown_day)).toBeVisible();

  // The next request starts empty, and "Cancel" returns to the page that opened it.
  await shop.go('coupon-detail?coupon_id=9001');
  await shop.shows('CouponDetailPage');
  await shop.raise('OPEN_SCHEDULE_STEPS');
  await expect(page.getByRole('radio', { checked: true })).toHaveCount(0);
  await press(page, 'Cancel');
  await shop.shows('CouponDetailPage');
});

test('a customer who changes to a drop-off after hours has to choose the time again', async ({ shop, page }) => {
  await shop.knows('dana@example.com');
  await shop.open();
  await request_visit(page, shop);
  await press(page, 'Next');
  await page.locator('where-to-wait ion-select').click();
  await page.getByRole('radio', { name: 'after hours' }).click();
  await press(page, 'OK');
  await expect(page.getByRole('button', { name: 'Send' })).toBeDisabled();
  await press(page, 'Please choose the day and time again');
  await page.getByLabel('Date').click();
  await press(page, 'OK');
  await select(page, 'After 5:30 PM');
  await press(page, 'Done');
  await expect(page.getByRole('button', { name: 'Send' })).toBeEnabled();
});

test('“OK” without a chosen place changes nothing, and the request can still be reopened', async ({ shop, page }) => {
  await shop.knows('dana@example.com');
  await shop.open();
  await shop.raise('OPEN_SCHEDULE_STEPS');
  await page.getByRole('radio', { name: '2014 Honda Fit' }).click();
  await press(page, 'Next');
  await page.locator('where-to-wait ion-select').click();
  await press(page, 'OK');
  await expect(page.getByRole('button', { name: 'Next' })).toBeDisabled();
  await shop.go('member-home');
  await shop.shows('MemberHomePage');
  await shop.go('schedule-new-step');
  await expect(page.getByRole('radio', { name: '2014 Honda Fit' })).toBeChecked();
});

test('a guest can request a visit and a quote from a shop without choices', async ({ shop, page }) => {
  await shop.is('without_choices');
  await shop.open();
  await shop.raise('OPEN_SCHEDULE_STEPS');
  await enter_name(page);
  // The reply to the check of the make gets lost.
  await shop.replies({ check_vehicle_custom_make: { lose: true, times: 1 } });
  await enter_vehicle(page);
  await press(page, 'The make couldn’t be checked. Try again', 'Next');
  for (const question of ['be while', 'reason', 'services']) {
    await expect(page.locator('.question')).toContainText(question);
    await press(page, 'Next');
  }
  await choose_time(page);
  await press(page, 'Next');
  await enter_contact(page);
  await press(page, 'Email', 'Next', 'Send');
  await expect(page.getByText('We will confirm your appointment soon.')).toBeVisible();

  await shop.raise('OPEN_CONTACT_US_STEPS', { type: 'quote' });
  await enter_name(page);
  await enter_vehicle(page);
  await press(page, 'Next');
  await expect(page.locator('.question')).toContainText('quoted');
  await press(page, 'Next');
  await enter_contact(page);
  await press(page, 'Email', 'Next', 'Send');
  await expect(page.getByText('We will send you a quote soon.')).toBeVisible();
});
