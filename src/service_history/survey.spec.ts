/*
 * Checks when `survey_of` counts a survey as answered, depending on what the shop requires and
 * what the member filled in.
 */
import { survey_of } from './survey';

const blank = { stars: 0, refer_friend: '', comments: ' ', is_authorized: false } as const;
const required = {
  question_comments_status: '1',
  question_comments_required: '1',
  authorize_3rd_party_posting_status: '1',
} as const;

// In the last row the comment is marked as required but its `_status` isn't '1', so it isn't asked
// for and can't hold up the survey.
test.each([
  ['nothing', {}, blank, true],
  ['a comment and the consent', required, blank, false],
  ['a comment and the consent', required, { ...blank, comments: 'Fine' }, false],
  ['a comment and the consent', required, { ...blank, comments: 'Fine', is_authorized: true }, true],
  ['a comment that it doesn’t ask for', { question_comments_required: '1' } as const, blank, true],
])('a survey that requires %s', (_what, shop, answers, is_answered) => {
  expect(survey_of(shop).is_answered(answers)).toBe(is_answered);
});
