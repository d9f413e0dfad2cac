/*
 * Makes a long list of sample reviews out of five written ones, and the settings for the review
 * form. The texts are repeated in turn, while the index of each review sets its id, its age and
 * where it was posted. Since reviews is a function, its dates are worked out on each call.
 */
import type { ReviewFormSetting, ReviewItem } from '../../src/content/actions.ts';
import { in_days, slashed } from '../dates.ts';

type Words = [who: string, place: string, stars: number, title: string, category: string, text: string, reply?: string];

const written: Words[] = [
  [
    'Dana W.',
    'Maplewood, NJ',
    5,
    'They showed me the old pads',
    'Brakes',
    'Luis sent a photo of the worn pad before I said yes. Ready by five, as promised.',
    'Thank you, Dana. The old pads are in the box on your seat.',
  ],
  ['Anonymous', '', 4.5, 'Fair price, honest answer', 'Oil Change', 'They told me the belt was good for another year.'],
  [
    'Marcus T.',
    'South Orange, NJ',
    5,
    'Back on the road the same day',
    'Battery',
    'Dead battery at eight, at work by ten.',
  ],
  [
    'Ines R.',
    'Maplewood, NJ',
    3,
    'Good work, long wait',
    'Tires',
    'The tires are fine. I waited an hour longer than I was told.',
    'You are right, Ines. We have changed how we book tire visits on Saturdays.',
  ],
  [
    'Paul K.',
    'Millburn, NJ',
    4,
    'Clean and careful',
    'Brakes',
    'No grease on the seats, and a call before the extra work.',
  ],
];

function review([post_as, place, stars, review_title, category, text, reply]: Words, at: number): ReviewItem {
  // An empty place splits into one empty string, and the default fills the state, so the anonymous
  // review has neither city nor state.
  const [city = '', state = ''] = place.split(', ');
  const days = at * 9;
  // Indexes 2, 6, 10 and so on come from another site. Steps of four against five texts let each
  // text appear from both sources over time.
  const outside = at % 4 === 2;
  // The star counts add up to five with the half star: 4.5 gives 4 full, a half and 0 black, while
  // 3 gives 3 full, no half and 2 black.
  return {
    id: `review-${at + 1}`,
    rating_point: String(stars),
    full_star_data: String(Math.floor(stars)),
    half_star_data: stars % 1 ? '5' : '',
    black_star_count: String(Math.floor(5 - stars)),
    star_count_data: String(stars),
    review_days_ago: String(days),
    review_title,
    category,
    post_as,
    city,
    state,
    review_massege: text,
    review_date: slashed(in_days(-days)),
    refer_friend: stars > 3 ? 'Yes' : 'No',
    third_party: {
      name: outside ? 'Townwide' : 'verified_customer',
      url: outside ? 'https://reviews.example/marlow-street' : '',
      image_url: '',
      img_alt: '',
      img_title: '',
    },
    review_reply_status: reply ? '1' : '0',
    review_reply_content: reply ?? '',
    customer_avtar: post_as.startsWith('Dana') ? '/api/pictures/dana.svg' : '',
  };
}

/**
 * The last index is 44, so the oldest review is 44 * 9 = 396 days old.
 */
export const reviews = (): ReviewItem[] =>
  Array.from({ length: 45 }, (_, at) => review(written[at % written.length]!, at));

/**
 * The first profile repeats the name and url that review gives to outside reviews; change them
 * together.
 */
export const review_form: ReviewFormSetting = {
  thirdPartyTestimonial: [
    {
      localprofile_id: '41',
      localprofile_url: 'https://reviews.example/marlow-street',
      name: 'Townwide',
      image_url: '',
    },
    {
      localprofile_id: '42',
      localprofile_url: 'https://drivers.example/marlow-street',
      name: 'Driver Talk',
      image_url: '',
    },
  ],
  testimonialcategory: ['Oil Change', 'Brakes', 'Tires', 'Battery'].map((service_name) => ({ service_name })),
  review_form_settings_data: { two_step_review: '1' },
};
