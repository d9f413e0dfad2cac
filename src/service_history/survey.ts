import type { Flag, ProgramModuleData } from '../core/server/records';
import type { SurveyQuestions } from './visit-survey';

interface Answers {
  stars: number;
  refer_friend: Flag;
  comments: string;
  is_authorized: boolean;
}

/** The names of the shop's settings for each question, before "_status" and "_required". */
const switches = {
  stars: 'question_how_would_you_rate_our_service_on_this_visit',
  refer_friend: 'question_likely_to_refer_a_friend',
  comments: 'question_comments',
} as const;

interface Survey {
  asks: SurveyQuestions;
  has_questions: boolean;
  /** The member has answered everything that the shop requires. */
  is_answered(answers: Answers): boolean;
}

/** What the shop asks before it unlocks the rebate of a visit. */
export function survey_of(shop: Partial<ProgramModuleData> = {}): Survey {
  const asks = (question: keyof typeof switches) => shop[`${switches[question]}_status`] === '1';
  const insists = (question: keyof typeof switches) => asks(question) && shop[`${switches[question]}_required`] === '1';
  const questions = { stars: asks('stars'), refer_friend: asks('refer_friend'), comments: asks('comments') };
  return {
    asks: questions,
    has_questions: Object.values(questions).some(Boolean),
    is_answered: ({ stars, refer_friend, comments, is_authorized }) =>
      (is_authorized || shop.authorize_3rd_party_posting_status !== '1') &&
      (stars > 0 || !insists('stars')) &&
      (refer_friend !== '' || !insists('refer_friend')) &&
      (comments.trim() !== '' || !insists('comments')),
  };
}
