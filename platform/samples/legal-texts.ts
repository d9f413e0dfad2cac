/** As the server sends its texts: "+" for a blank, percent escapes for the rest. */
function form_value(text: string): string {
  // `encodeURIComponent` turns a real plus sign into %2B first, so each "+" in the result stands
  // for a blank: "a + b" becomes "a+%2B+b". Whoever decodes it must change "+" back to blanks
  // before resolving the percent escapes.
  return encodeURIComponent(text).replaceAll('%20', '+');
}

/**
 * Sections appear in the order in which they are written, except that a title made only of digits
 * would move to the front, as JavaScript sorts such keys first. Titles and texts are inserted as
 * HTML, which is what lets the texts carry links.
 */
function sections(texts: Record<string, string>): string {
  return Object.entries(texts)
    .map(([title, text]) => `<h3>${title}</h3><p>${text}</p>`)
    .join('');
}

/**
 * Encoded once, when the module loads; the value is a finished string, not a function.
 */
export const privacy_data = form_value(
  sections({
    'What we keep': 'Your name, how to reach you, your cars, and what we did to them.',
    'What for': 'To plan your visits, to warn you of recalls, and to send you what you asked for.',
    'Who sees it': 'The people at the shop, and the services that carry our messages and payments. We sell nothing.',
    'How long': 'As long as you have an account, and then as long as the law wants us to keep invoices.',
    'Your choice':
      'Write to <a href="mailto:privacy@marlowstreet.example">privacy@marlowstreet.example</a> to see or to delete it.',
  }),
);

/**
 * Most links here have "#" as their target and name their action in `data-clicktype`, so they lead
 * nowhere until the page that shows them handles the click.
 */
export const subscription_terms = form_value(
  sections({
    'Your account':
      'One person, one account. <a href="#" data-clicktype="go_to_signupa">Sign up</a> or <a href="#" data-clicktype="go_to_login_page">sign in</a> with your own e-mail address.',
    Appointments: 'A request becomes an appointment when we confirm it. Please tell us a day ahead if you can’t come.',
    'Text messages':
      'About two a month. Message and data rates may apply. Reply STOP to end them, HELP for help. Consent is no condition of a purchase.',
    'Coupons and rewards': 'One offer per visit. Stars and rebates have no cash value and end with the account.',
    Payments: 'Cards are kept by our payment service, not by us. A refund goes back to the card that paid.',
    Estimates: 'We call before we do more than you agreed to. Prices in the app may change until you drop off the car.',
    Warranty: 'Two years or 24,000 miles on parts and labor, whichever comes first.',
    Privacy:
      'What we keep of you stands in our <a href="#" data-clicktype="open_privacyPolicy">privacy policy</a>. It is a part of these terms.',
    Questions: '<a href="#" data-clicktype="go_to_contact_page">Ask us</a>, we answer within a day.',
  }),
);
