/*
 * Tests the ways into and out of an account: passwords, providers, text messages, mailed links and
 * Face ID, and sign-outs that concern several tabs. Most of the simple cases are rows of the
 * `walks` table, which a loop turns into one test each; `do_steps` plays their steps, and the same
 * step lists serve the longer tests below. Each test has a `Shop` with its own data, so the same
 * email address can sign up in several of them. `shop` drives the first tab only, so tests with a
 * second one address that page directly.
 */
import type { Locator, Page } from '@playwright/test';

import { expect, test } from './shop.ts';

/** What the customer enters into a field, or which button they tap. */
type Step = [field: string, text: string] | string;

/**
 * One row of the table: open a page, play the steps, and check where the customer ends up. If
 * `says` is left out, the page alone is checked.
 */
interface Walk {
  /** The page where it begins. */
  from: string;
  steps: Step[];
  /** The page where it ends, and a text that is shown there. */
  to: string;
  says?: string;
  /** The email address that the sign-in provider returns; undefined if the customer refuses. */
  account?: string;
}

/**
 * Expects the sign-in page on screen. Another password than the default is for the cases that must
 * fail.
 */
const sign_in = (email: string, password = 'garage'): Step[] => [
  ['Email Address', email],
  ['Password', password],
  'SIGN IN WITH EMAIL',
];
/**
 * Ends with the tap that sends the form. What comes next depends on the address: a password for a
 * new one, or a question or refusal for a known one.
 */
const sign_up = (email: string): Step[] => [
  ['First Name', 'Tina'],
  ['Last Name', 'Moss'],
  ['Email Address', email],
  'SIGN UP WITH EMAIL',
];
/**
 * The final "Ok" answers a message that follows "Next".
 */
const choose_password: Step[] = [['Password', 'garage'], 'Next', 'Ok'];
/**
 * For accounts that exist but are unverified or unsubscribed: the customer first agrees to go on,
 * and later asks for the mail again.
 */
const continue_signup: Step[] = ['Ok, continue with signup', ...choose_password, 'Resend Verification'];
const by_text: Step[] = ["Didn't receive email?", 'Verify with SMS text message'];
/**
 * Covers both halves of the form, as the token is asked for after the mail is sent. A different
 * token, such as 111111, leads to the refusal.
 */
const reset = (email: string, token = '123456'): Step[] => [['Email', email], 'Send Email', ['Token', token], 'Submit'];
const new_password: Step[] = [['New Password', 'garage2'], ['Confirm New Password', 'garage2'], 'Submit'];

/**
 * The same text is expected when the provider returns no address and when the customer refuses.
 */
const not_fetched = 'Sorry! We are unable to fetch your details. Kindly login with another account.';

/**
 * The keys become the titles of the tests. In "a wrong password", for example, the walk opens
 * `login`, fills in both fields, taps the button, and must still be on `LoginPage` with the
 * message about the password.
 */
const walks: Record<string, Walk> = {
  'a member signs in': { from: 'login', steps: sign_in('dana@example.com'), to: 'MemberHomePage' },
  'a wrong password': {
    from: 'login',
    steps: sign_in('dana@example.com', 'wrench'),
    to: 'LoginPage',
    says: 'This password isn’t right.',
  },
  'an address without an account': {
    from: 'login',
    steps: sign_in('nobody@example.com'),
    to: 'LoginPage',
    says: 'We don’t know this email address.',
  },
  'a blocked account': {
    from: 'login',
    steps: sign_in('boris@example.com'),
    to: 'LoginPage',
    says: 'Your account is blocked.',
  },
  'a sign-in to an account that was never verified': {
    from: 'login',
    steps: [...sign_in('pete@example.com'), 'Ok, continue with signup'],
    to: 'SignupcPage',
  },
  'a sign-in to an account without a password': {
    from: 'login',
    steps: [
      ...sign_in('sonia@example.com'),
      'Let me create a password now',
      'Send Email',
      ['Token', '123456'],
      'Submit',
      ...new_password,
    ],
    to: 'MemberHomePage',
  },

  'a new account by e-mail': {
    from: 'signupa',
    steps: [...sign_up('tina@example.com'), ...choose_password, 'Click HERE after email verified', "Yes, let's do it"],
    to: 'SignuplPage',
  },
  'a new member who skips the setup': {
    from: 'signupa',
    steps: [...sign_up('tina@example.com'), ...choose_password, 'Click HERE after email verified', 'Maybe later'],
    to: 'SignupoPage',
  },
  'a new account whose mail wasn’t read at first': {
    from: 'signupa',
    steps: [
      ...sign_up('late@example.com'),
      ...choose_password,
      'Click HERE after email verified',
      'Resend Email',
      'Click HERE after email verified',
      'Maybe later',
    ],
    to: 'SignupoPage',
  },
  'a new account by text message': {
    from: 'signupa',
    steps: [
      ...sign_up('text@example.com'),
      ...choose_password,
      ['Verification Code', '123456'],
      'Verify',
      'No, skip for now',
    ],
    to: 'ProfilePage',
  },
  'a wrong code': {
    from: 'signupa',
    steps: [...sign_up('text@example.com'), ...choose_password, ['Verification Code', '654321'], 'Verify'],
    to: 'SignupfPage',
    says: 'This isn’t the code that we have sent.',
  },
  'a sign-up for an account that exists': {
    from: 'signupa',
    steps: [...sign_up('dana@example.com'), 'Signin To Existing', ['Password', 'garage'], 'SIGN IN WITH EMAIL'],
    to: 'MemberHomePage',
  },
  'a sign-up with a blocked address': {
    from: 'signupa',
    steps: sign_up('boris@example.com'),
    to: 'SignupaPage',
    says: 'Sorry! This address is blocked.',
  },
  'an unsubscribed account that is reactivated by e-mail': {
    from: 'signupa',
    steps: [
      ...sign_up('uma@example.com'),
      ...continue_signup,
      'Click HERE after email verified',
      'Yes, let me personalize now',
    ],
    to: 'SignupoPage',
  },
  'an unverified account that is activated by text message': {
    from: 'signupa',
    steps: [
      ...sign_up('pete@example.com'),
      ...continue_signup,
      ...by_text,
      ['Cell number', '9735550188'],
      'Send Code',
      'Ok',
      ['Verification Code', '123456'],
      'Verify',
      'No, skip for now',
    ],
    to: 'ProfilePage',
  },
  'a number without text messages': {
    from: 'signupa',
    steps: [
      ...sign_up('pete@example.com'),
      ...continue_signup,
      ...by_text,
      ['Cell number', '9735550100'],
      'Send Code',
      'Ok',
    ],
    to: 'PendingUnsubTextVerifyPage',
    says: 'This number can’t get text messages.',
  },

  'a member through Google': {
    from: 'login',
    steps: ['Sign in with Google'],
    account: 'dana@example.com',
    to: 'MemberHomePage',
  },
  'a new customer through Facebook': {
    from: 'signupa',
    steps: ['Sign up with Facebook', 'Maybe later'],
    account: 'grace@example.com',
    to: 'SignupoPage',
  },
  'a new customer who hides the email address from the shop': {
    from: 'signupa',
    steps: ['Sign up with Apple', "Yes, let's do it"],
    account: '',
    to: 'SignuplPage',
  },
  'no address from Google': {
    from: 'login',
    steps: ['Sign in with Google'],
    account: '',
    to: 'LoginPage',
    says: not_fetched,
  },
  'a refusal at the provider': { from: 'login', steps: ['Sign in with Apple'], to: 'LoginPage', says: not_fetched },
  'a blocked account through a provider': {
    from: 'login',
    steps: ['Sign in with Facebook'],
    account: 'boris@example.com',
    to: 'LoginPage',
    says: 'Your account is blocked.',
  },

  'a forgotten password': {
    from: 'forget-password',
    steps: [...reset('nina@example.com'), ...new_password],
    to: 'MemberHomePage',
  },
  'a wrong token': {
    from: 'forget-password',
    steps: reset('nina@example.com', '111111'),
    to: 'ForgetPasswordPage',
    says: 'This token isn’t right.',
  },
  'a forgotten password of an account that was never verified': {
    from: 'forget-password',
    steps: [['Email', 'pete@example.com'], 'Send Email', 'Ok, continue with signup'],
    to: 'SignupcPage',
  },
  'a new password for a blocked account': {
    from: 'forget-password',
    steps: [...reset('boris@example.com'), ...new_password],
    to: 'LoginPage',
    says: 'Your account is blocked.',
  },
};

/**
 * A plain string is a button to tap, a pair is a field to fill. No waits are needed between steps,
 * even across pages, since Playwright waits for each element to appear.
 */
async function do_steps(page: Page, steps: Step[]): Promise<void> {
  for (const step of steps) {
    // Without `exact`, "Ok" would also match "Ok, continue with signup", and "Password" would also
    // match "Confirm New Password".
    if (typeof step === 'string') await page.getByRole('button', { name: step, exact: true }).click();
    else await page.getByLabel(step[0], { exact: true }).fill(step[1]);
  }
}

test.describe('sign-in and sign-up', () => {
  for (const [what, { from, steps, to, says, account }] of Object.entries(walks)) {
    test(what, async ({ shop, page }) => {
      // The local sign-in with a provider asks for the address in a browser dialog. An empty
      // `account` is accepted as an empty answer, so it must be told from undefined, which
      // dismisses the dialog; a test for truthiness would mix them up.
      page.on('dialog', (dialog) => (account === undefined ? dialog.dismiss() : dialog.accept(account)));
      await shop.open();
      // Navigates within the running app, so the walk begins after a normal start at home.
      await shop.go(from);
      await do_steps(page, steps);
      await shop.shows(to);
      // The text may be on the page more than once, and Playwright rejects a check that matches
      // several elements.
      if (says) await expect(page.getByText(says).first()).toBeVisible();
    });
  }

  test('a mailed link with a session signs a new member in and greets them', async ({ shop, page }) => {
    // Fetches a session without storing it, so the link alone has to sign the member in.
    const { token, subscriber_id } = await shop.session('nina@example.com');
    await shop.open(`_verificationSuccess/${token}/${subscriber_id}`);
    await do_steps(page, ["Yes, let's do it"]);
    await shop.shows('SignuplPage');
  });

  test('an expired link doesn’t sign out another member', async ({ shop, page }) => {
    await shop.knows('dana@example.com');
    await shop.open();
    // Arrives as an event in the running app, with a token that belongs to no session.
    await shop.raise('email_verified', { token: 'old', subscriber_id: '502' });
    await expect(page.getByText('We don’t know this account any more.')).toBeVisible();
    // A guest couldn't open this page, so it shows that the first member is still signed in.
    await shop.go('profile');
    await shop.shows('ProfilePage');
  });

  test('a mailed link activates an account', async ({ shop, page }) => {
    await shop.open();
    await shop.raise('activate_account', { email: 'pete@example.com', token: '123456', subscriber_id: '601' });
    await do_steps(page, ['Maybe later']);
    await shop.shows('SignupoPage');
  });

  test('a mailed link fills in the email address, and shows its message as plain text', async ({ shop, page }) => {
    // The message is in Base64. The page shows it without the leading "s_", but keeps the later
    // underscore and shows the tags as characters.
    await shop.open(`login/nina@example.com/${btoa('s_Hello <b>Nina_P</b>')}`);
    await expect(page.getByText('Hello <b>Nina_P</b>')).toBeVisible();
    await expect(page.getByLabel('Email Address')).toHaveValue('nina@example.com');
  });

  test('a mailed token leads straight to the new password', async ({ shop, page }) => {
    await shop.open('_resetPasswordCase/nina@example.com/123456');
    // The token comes from the address, so the first "Submit" needs no typing.
    await do_steps(page, ['Submit', ...new_password]);
    await shop.shows('MemberHomePage');
  });

  test('a sign-in leads to the page that the guest has requested before', async ({ shop, page }) => {
    await shop.open();
    await shop.go('coupon-detail?coupon_id=9001');
    // The guest is turned away here, and the app has to remember the address for later.
    await expect(page.getByText('Please Login to access private Pages.')).toBeVisible();
    await shop.go('login');
    await do_steps(page, sign_in('dana@example.com'));
    await shop.shows('CouponDetailPage');
    // The parameter must survive too, or the page would open without its coupon.
    await expect(page).toHaveURL(/coupon_id=9001/);
  });
});

test('the sign-in shows the email address from the sign-up, not the remembered one', async ({ shop, page }) => {
  // An address other than the one typed below, so that the last check can tell which of them the
  // form has used.
  await shop.remember({ previous_user_key: { email: 'nina@example.com', profile_img: '' } });
  await shop.open();
  await shop.go('signupa');
  await do_steps(page, [...sign_up('dana@example.com'), 'Signin To Existing']);
  await expect(page.getByLabel('Email Address')).toHaveValue('dana@example.com');
});

test('the email address is still there after “Forgot password?”', async ({ shop, page }) => {
  const email = page.getByLabel('Email Address');
  await shop.open('login');
  // Left incomplete on purpose: the correction to ".com" on the next page makes the old and the
  // new value distinguishable.
  await email.fill('dana@example.co');
  await do_steps(page, ['Forgot password?']);
  await shop.shows('ForgetPasswordPage');
  await page.goBack();
  await expect(email).toHaveValue('dana@example.co');

  // This time the address is changed on the way, and the sign-in must show the new one and not
  // what it held before.
  await do_steps(page, ['Forgot password?', ['Email', 'dana@example.com'], 'Send Email']);
  await expect(page.getByLabel('Token')).toBeVisible();
  await do_steps(page, ['SIGNIN']);
  await expect(email).toHaveValue('dana@example.com');
});

// Both tabs belong to one browser context and so share `localStorage`, but each has its own
// `sessionStorage` and its own running app.
test.describe('a sign-out in one tab of the browser', () => {
  /** The second tab. */
  let other: Page;
  // `shop.shows` looks at the first tab only, so the tests check this element for the second.
  let other_page: Locator;

  test.beforeEach(async ({ shop, context }) => {
    await shop.knows('dana@example.com');
    await shop.open();
    // The first tab finishes its requests before the second one starts with the same stored
    // session.
    await shop.settled();
    // The values from `knows` are seeded in the first tab only; this one finds the session in the
    // shared storage.
    other = await context.newPage();
    other_page = other.locator('#mainContent');
    await other.goto('/#/view-vehicle-details?vehicle_profile_id=7001');
    await expect(other_page).toHaveAttribute('data-page', 'ViewVehicleDetailsPage');
  });

  test('ends the session in the others, and their next one starts at home', async ({ shop }) => {
    await shop.raise('on_logout', {});
    await shop.shows('GuestHomePage');
    await expect(other_page).toHaveAttribute('data-page', 'GuestHomePage');
    // The tab was on a vehicle's page when the session ended. The next member must arrive at home
    // and not on that page.
    await other.evaluate(() => (location.hash = '/login'));
    await do_steps(other, ['Use another address', ...sign_in('nina@example.com')]);
    await expect(other_page).toHaveAttribute('data-page', 'MemberHomePage');
  });

  // Forces an order that is rare in real use: the server answers for the old session, the other
  // tab signs the member out, and the answer reaches this tab just before it reloads. If the app
  // stored that answer, the restarted tab would be signed in again.
  test('stays, though another tab gets a reply for the old session before it has restarted', async ({ shop }) => {
    const restart = Promise.withResolvers<void>();
    const reply = Promise.withResolvers<void>();
    await other.route('**/auto_login', async (route) => {
      // Gets the real answer while the session is still valid, then holds it back until the tab
      // begins to restart.
      const response = await route.fetch();
      reply.resolve();
      await restart.promise;
      await route.fulfill({ response });
    });
    // This is the request for the document itself, so holding it keeps the old app running while
    // the late answer comes in.
    await other.route('/', async (route) => {
      // Has to listen before `restart` lets the answer go, or the response could be missed.
      const late = other.waitForResponse('**/auto_login');
      restart.resolve();
      await (await late).finished();
      // Time enough to store the reply.
      await other.waitForTimeout(200);
      await route.continue();
    });
    await other.evaluate(() => (location.hash = '/profile'));
    // The sign-out must come after the server's answer, which would otherwise be one for a session
    // that has already ended.
    await reply.promise;
    await shop.raise('on_logout', {});
    await expect(other_page).toHaveAttribute('data-page', 'GuestHomePage');
    // The sign-out holds in the first tab too, though the other one has received session data in
    // the meantime.
    await shop.shows('GuestHomePage');
  });
});

// The first tab has an unsaved mileage while the second changes the password and ends the other
// sessions. The first tab must neither reload, which would lose the 64000, nor fail when it saves.
test('a new password in one tab keeps what was typed in the others', async ({ shop, page, context }) => {
  await shop.knows('dana@example.com');
  await shop.open();
  await shop.go('save-mileage?vehicle_profile_id=7001&from_type=edit_vehicle_page');
  await page.getByLabel('Current Odometer Mileage').fill('64000');
  const other = await context.newPage();
  await other.goto('/');
  await other.evaluate(() => (location.hash = '/edit-profile'));
  // With "Yes" the server ends all other sessions.
  await do_steps(other, [['Password', 'garage2'], ['Verify Password', 'garage2'], 'Done', 'Yes']);
  const other_page = other.locator('#mainContent');
  await expect(other_page).toHaveAttribute('data-page', 'ProfilePage');

  // Sent only now, after the old session has ended, so it succeeds only if this tab goes on with
  // the new one.
  await do_steps(page, ['Update']);
  await shop.shows('ViewVehicleDetailsPage');
  await expect(page.getByText('64,000')).toBeVisible();
  await expect(other_page).toHaveAttribute('data-page', 'ProfilePage');
});

/**
 * Runs inside the browser before the app's scripts, so it can't use variables of this file.
 */
const on_a_phone = () => localStorage.setItem('stand-in:biometry', 'face');

test('after a member has signed out, the next one finds none of their data', async ({ shop, page }) => {
  await page.addInitScript(on_a_phone);
  const questions: string[] = [];
  // Accepts each question, which stands for a successful Face ID, and keeps the texts for the
  // check below.
  page.on('dialog', (dialog) => {
    questions.push(dialog.message());
    return dialog.accept();
  });
  const sign_out = async () => {
    await page.locator('.button-badge').click();
    await do_steps(page, ['Signout', 'Yes']);
    await shop.shows('GuestHomePage');
  };
  // Returns the names of the storage entries whose value matches, plus "page" if the HTML on
  // screen does. Names instead of a yes or no make a failure show where data was left behind.
  const places_that_know = (whom: RegExp) =>
    page.evaluate(
      (whom) =>
        [...Object.entries(localStorage), ...Object.entries(sessionStorage), ['page', document.body.outerHTML] as const]
          .filter(([, text]) => whom.test(String(text)))
          .map(([name]) => name),
      whom,
    );

  await shop.open('login');
  await do_steps(page, sign_in('dana@example.com'));
  await shop.shows('MemberHomePage');
  await sign_out();

  // Face ID signs in the last member …
  await shop.go('login');
  // No step is played in between: the accepted dialog alone has signed the member in.
  await shop.shows('MemberHomePage');
  // Exactly one question so far, so the sign-in with a password asked nothing. The address in it
  // is shortened.
  expect(questions).toEqual(['Sign in as da...@example.com']);
  await sign_out();

  // … until another member signs in, here one with a new account and without Face ID.
  await shop.go('signupa');
  await do_steps(page, [
    ...sign_up('tina@example.com'),
    ['Password', 'garage'],
    'Next',
    'Ok',
    'Click HERE after email verified',
    'Maybe later',
  ]);
  await shop.shows('SignupoPage');
  // Replies that are still on their way could write to the storage after the search.
  await shop.settled();
  // The id is searched with its quotes, so that longer numbers don't match. The optional backslash
  // finds it in JSON that is itself stored as a string.
  expect(await places_that_know(/dana|Whitlock|"501\\?"/i)).toEqual([]);
  // Proves that the search works: the present member must be found, or the empty result above
  // would mean nothing.
  expect(await places_that_know(/tina/i)).not.toEqual([]);
});

test('an unreadable keychain entry is deleted, unless the member cancels Face ID', async ({ shop, page }) => {
  const entry = () => page.evaluate(() => localStorage.getItem('stand-in:keychain'));
  await page.addInitScript(on_a_phone);
  // Not valid JSON. The script runs at each page load, so the entry would be back after a reload.
  await page.addInitScript(() => localStorage.setItem('stand-in:keychain', 'half an ent'));
  await shop.remember({ previous_user_key: { email: 'dana@example.com', profile_img: '' } });
  // Waits before the app opens, as the sign-in page asks by itself during the start.
  const cancelled = page.waitForEvent('dialog').then((dialog) => dialog.dismiss());
  await shop.open('login');
  await cancelled;
  // A cancelled question says nothing about the entry, so it has to stay.
  expect(await entry()).toBe('half an ent');
  // Accepts one dialog only: the one that the tap on "Face ID" opens.
  page.once('dialog', (dialog) => dialog.accept());
  await do_steps(page, ['Face ID']);
  await expect(page.getByText('No Valid Data Found')).toBeVisible();
  // `getItem` returns null for a missing key, so the entry is really gone and not just emptied.
  expect(await entry()).toBe(null);
});

test.describe('the sign-up form', () => {
  // The dropped request is logged by the browser as an error.
  test.use({ expected_errors: [/Failed to load resource/] });

  test('keeps its texts after a lost connection, a refusal and a sheet', async ({ shop, page }) => {
    await shop.open();
    await shop.go('signupa');
    // The address stays incomplete, and moving on to the next field makes the form check it.
    await do_steps(page, [
      ['Email Address', 'tina@'],
      ['First Name', 'Tina'],
    ]);
    await expect(page.getByText('Please enter a whole e-mail address.')).toBeVisible();

    // First the connection breaks, then the server answers with an error: two different paths
    // through the form's code.
    await shop.replies({ check_email_exists: 'drop' });
    await do_steps(page, sign_up('tina@example.com'));
    await expect(page.getByText("We've lost your connection")).toBeVisible();
    await shop.replies({ check_email_exists: 'refuse' });
    // Only the button this time. The form must still hold all three texts to be sent at all.
    await do_steps(page, ['SIGN UP WITH EMAIL']);
    await expect(page.getByText('Not now')).toBeVisible();
    await do_steps(page, ['SIGNUP QUESTIONS?']);
    await page.locator('ion-modal').getByRole('button', { name: 'Close' }).click();
    await expect(page.getByLabel('First Name')).toHaveValue('Tina');
    await expect(page.getByLabel('Email Address')).toHaveValue('tina@example.com');
  });
});
