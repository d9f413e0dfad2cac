/**
 * The paths on the shop's web site that open one screen of the app, also below each location's slug. On their own, so
 * that the phones' projects can claim the same paths.
 */
export function link_paths(location_slugs: readonly string[]) {
  const paths = (word: string, location_word = word) => [
    word,
    ...location_slugs.map((slug) => `${slug}/${location_word}`),
  ];
  return {
    login_kq_path: paths('signin'),
    signup_kq_path: paths('signup'),
    appointment_kq_path: [...paths('appointment', 'request-appointment'), 'reservation'],
    reviews_kq_path: paths('reviews'),
    specials_kq_path: paths('specials'),
    makepayment_kq_path: paths('makepayment'),
    payinvoice_kq_path: paths('payinvoice'),
    write_review_kq_path: paths('talk'),
    faqs_kq_path: paths('faqs'),
    team_kq_path: paths('our-team'),
    contact_us_kq_path: paths('contact-us'),
    rebate_kq_path: paths('rebates'),
    membership_kq_path: paths('memberships'),
    rewards_kq_path: paths('rewards'),
  };
}
