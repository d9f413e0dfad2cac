import { type Answers, refuse, success } from '../contract.ts';
import { services, specials, team } from '../samples/presentation.ts';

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

const page_size = 10;

export const content: Answers = {
  get_autofaq: () =>
    success({ faq_list_data: questions.map(([question, html], at) => ({ id: `${at + 1}`, question, html })) }),

  get_autoteam: () => success({ team_list_data: team }),
  get_auto_services: () => success({ auto_services_data: services }),

  get_specials_list({ page = 1, is_background_load }) {
    const end = page * page_size;
    return success({
      specialslist_data: specials.slice(is_background_load ? 0 : end - page_size, end),
      is_more_specials: specials.length > end,
      next_page: page + 1,
    });
  },
  get_special_for_print({ special_details: { special_id } }) {
    const special = specials.find((special) => special.special_id === special_id);
    if (!special) return refuse('Sorry! This special has ended.');
    return success({ specials_print_data: { ...special, special_image_src: special.special_image_url } });
  },
  special_send_to_phone({ send_to_phone_data: { cellphone, visitor_email } }) {
    if (!cellphone && !visitor_email) return refuse('Please enter a phone number or an email address.');
    return success({}, 'The special is on its way.');
  },
};
