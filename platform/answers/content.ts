import { type Answers, success } from '../contract.ts';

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

export const content: Answers = {
  get_autofaq: () =>
    success({ faq_list_data: questions.map(([question, html], at) => ({ id: `${at + 1}`, question, html })) }),
};
