/*
 * Serves the public pages of the shop: questions, team, services, specials and reviews. Questions,
 * team, services and specials come from fixed data and are the same for everyone. Reviews belong
 * to a world: save_review_form puts a new one at the front of that world's list, and
 * get_review_list takes both its page and its totals from the same list, so a saved review counts
 * at once.
 */
import type { ReviewItem, ReviewTotals } from '../../src/content/actions.ts';
import { refuse, type Replies, success } from '../contract.ts';
import { in_days, slashed } from '../dates.ts';
import { services, specials, team } from '../samples/presentation.ts';
import { review_form, reviews } from '../samples/reviews.ts';
import { state_of, type World } from '../world.ts';
import { page_of } from '../page-of.ts';

/**
 * The answers are HTML and go out as written, so a literal "<" or "&" in a new answer has to be
 * escaped here.
 */
const questions: [question: string, html: string][] = [
  [
    'Do I need an appointment?',
    'It saves you waiting. <a href="https://www.marlowstreet.example/appointment">Request one here</a>, or call (973) 555-0142.',
  ],
  ['How long does an oil change take?', 'About 40 minutes. There is coffee, and a quiet corner to work in.'],
  [
    'Can I drop off my car before you open?',
    'Yes. Park in front, put the key into an envelope and the envelope into the box by the door.',
  ],
  ['Will you call before you do more?', '<b>Always.</b> Nothing is done that you haven’t agreed to.'],
  ['What does the warranty cover?', 'Parts and labor for two years or 24,000 miles, whichever comes first.'],
  [
    'Do you work on hybrids?',
    'On all of them, and on most electric cars. Write to hello@marlowstreet.example for yours.',
  ],
];

/**
 * save_review_form changes this array in place, so both review replies depend on getting the same
 * array for the same world.
 */
const reviews_of = state_of<World, ReviewItem[]>(reviews);
/**
 * The order matters: position 0 stands for one star. The names complete the keys of the totals,
 * such as total_star_one.
 */
const star_names = ['one', 'two', 'three', 'four', 'five'];

export const content = {
  // Ids are positions counted from 1, so a question inserted in the middle shifts the ids of those
  // after it.
  get_autofaq: () =>
    success({ faq_list_data: questions.map(([question, html], at) => ({ id: `${at + 1}`, question, html })) }),

  get_autoteam: () => success({ team_list_data: team }),
  get_auto_services: () => success({ auto_services_data: services }),

  get_specials_list: (send) => success(page_of(specials, send, 'specialslist_data', 'is_more_specials')),
  get_special_for_print({ special_details: { special_id } }) {
    const special = specials.find((special) => special.special_id === special_id);
    if (!special) return refuse('Sorry! This special has ended.');
    // The print view gets the picture's address under a second name, next to all the fields of the
    // special.
    return success({ specials_print_data: { ...special, special_image_src: special.special_image_url } });
  },
  special_send_to_phone({ send_to_phone_data: { cellphone, visitor_email } }) {
    // One of the two is enough; only a request with neither is refused.
    if (!cellphone && !visitor_email) return refuse('Please enter a phone number or an email address.');
    return success({}, 'The special is on its way.');
  },

  get_review_list(send, { world }) {
    const all = reviews_of(world);
    // Each rating is rounded to whole stars before it is counted: 4.5 counts as five, 4.4 as four.
    const by_stars = star_names.map((name, at) => [
      `total_star_${name}`,
      all.filter(({ rating_point }) => Math.round(Number(rating_point)) === at + 1).length,
    ]);
    // The share of reviewers who would refer a friend goes out as a whole percentage: 3 of 8 is
    // 37.5, sent as 38.
    const friends = all.filter(({ refer_friend }) => refer_friend === 'Yes').length;
    return success({
      total_star_data: {
        ...(Object.fromEntries(by_stars) as ReviewTotals),
        is_show_percentage: true,
        testimonial_percentage_data: Math.round((100 * friends) / all.length),
      },
      total_review_count: all.length,
      review_stars: '',
      review_star_html: '4.3+out+of+5+stars',
      ...page_of(all, send, 'reviewlist_data', 'is_more_review'),
    });
  },
  // The form's texts are fixed, but the coupon offered for a review depends on the location.
  get_review_form_setting: (_send, { world, location_id }) =>
    success({
      review_form_setting: {
        ...review_form,
        review_coupon_data: world.shop.details(location_id).shop_info?.review_coupon_data,
      },
    }),
  save_review_form({ review_data }, { world }) {
    const { name, review_title, review_email } = review_data;
    // Spaces alone don't count as a name or a title, and the address only has to contain an "@".
    if (!name.trim() || !review_title.trim() || !review_email.includes('@')) {
      return refuse('Please fill up all required fields');
    }
    const stars = Number(review_data.review_star);
    const all = reviews_of(world);
    // Fields that aren't set here are taken over from the review at the front. The id is worked
    // out before the list grows, so with 12 reviews the new one is review-13. A rating of 3.5
    // gives 3 full stars, a half and 1 black one; 4 gives 4, no half and 1. With post_as "name",
    // the last word is cut to its initial: "Dana Reed" becomes "Dana R.".
    all.unshift({
      ...all[0]!,
      id: `review-${all.length + 1}`,
      rating_point: String(stars),
      full_star_data: String(Math.floor(stars)),
      half_star_data: stars % 1 ? '5' : '',
      black_star_count: String(Math.floor(5 - stars)),
      star_count_data: review_data.review_star,
      review_days_ago: '0',
      review_date: slashed(in_days(0)),
      review_title,
      category: review_data.review_category,
      post_as: review_data.post_as === 'name' ? name.replace(/(\S)\S*$/, '$1.') : 'Anonymous',
      city: review_data.city,
      state: review_data.state,
      review_massege: review_data.review_message,
      refer_friend: review_data.refer_friend,
      review_reply_status: '0',
      customer_avtar: '',
    });
    return success({}, 'Thank you for your review!');
  },
} satisfies Replies;
