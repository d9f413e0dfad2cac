/*
 * Holds the contents of the explaining dialogs as plain data, keyed by dialog name.
 * ExplainerDialog looks up an entry and renders the parts it finds. Whatever depends on the shop
 * or on events is a function that receives them as an argument, because the table is built once,
 * when the module loads, and has no access to services of its own.
 */
import type { ShopInfo } from '../core/server/records';
import { birthday_offer, Offer, referral_offer } from './shared/program-offers';

export interface Step {
  title: string;
  text?: string;
}

/**
 * Only the title is required; a part left out is not rendered. An icon shows beside the heading,
 * so it has no effect in an entry without one.
 */
interface Explainer {
  title: string;
  icon?: string;
  heading?: string;
  text?: string;
  /**
   * Called with the shop's data when the dialog is drawn. Entries with fixed steps ignore the
   * argument.
   */
  steps?: (shop: ShopInfo) => readonly Step[];
  /**
   * Pairs of an icon name and the text next to it.
   */
  features?: readonly (readonly [icon: string, text: string])[];
  /**
   * Either written out in the entry or taken from the shared offers. The referral entry spreads
   * the shared one into a new object to set always, which leaves the original unchanged for its
   * other users.
   */
  offer?: Offer;
}

/**
 * The number of stars comes from the shop: 50 gives "Earn 50 stars and you'll be rewarded, cha
 * ching!". If the shop has no reward data, an empty string takes its place instead of the word
 * "undefined".
 */
export const reward_steps = (shop: ShopInfo): readonly Step[] => [
  { title: 'Enroll Today', text: "It's free and easy, why not?" },
  { title: 'Earn Stars', text: 'Collect stars as you tour the app' },
  {
    title: 'Get Rewarded',
    text: `Earn ${shop.reward_coupon_data?.stars ?? ''} stars and you'll be rewarded, cha ching!`,
  },
];

const about_the_app =
  'We provide this free application so you can manage your vehicles online and fully enjoy your vehicle ownership experience.';
/**
 * Shared by both highlights dialogs. The const assertion keeps each row a pair; without it the
 * rows would be plain string arrays, which the Explainer type rejects.
 */
const features = [
  ['wrench', 'Connect To Service History'],
  ['envelope-simple', 'Get Recalls, Alerts & Notices'],
  ['gauge', 'View Maintenance Schedules'],
  ['calendar-blank', 'Get Appointment Reminders'],
  ['gift', 'Get Birthday & Signup Offers'],
  ['star', 'Earn Rewards For Visits'],
  ['tag', 'Get Coupons & Extra Savings'],
  ['users-three', 'Refer Friends & Family'],
] as const;

/** By the dialog's name in the table of dialogs. */
export const explainers: Record<string, Explainer> = {
  AppQuestionPage: { title: 'Application Highlights!', text: about_the_app, features },
  QuickinfoPage: {
    title: 'Online Garage Highlights!',
    text: about_the_app,
    features,
    offer: {
      program: (shop) => shop.signup_coupon_data,
      icon: 'user-circle',
      // Publishes an event rather than opening the terms itself, so the table needs no import of
      // that dialog.
      open_terms: (events) => events.publish('OPEN_MODEL:signup_terms'),
    },
  },
  HowBirthdayClubWorkPage: {
    title: 'How Birthday Club Works?',
    icon: 'gift',
    heading: 'Birthday Club.',
    text: "We'd love to make your birthday a special day!",
    steps: () => [
      { title: 'Enter Your Birthday', text: "Don't worry, we don't ask the year you were born" },
      { title: 'Open Your Gift', text: "We'll email you a gift on your birthday" },
      { title: 'Enjoy', text: 'Thanks for letting us be a part of your special day' },
    ],
    offer: birthday_offer,
  },
  HowTextClubWorkPage: {
    title: 'How Text Club Works?',
    icon: 'chats',
    heading: 'Text Club & Live Chat Feature.',
    text: 'Follow these easy steps to join our text club!',
    steps: () => [
      { title: 'Enter Your Cell Phone Number', text: 'This must be a valid cell that accepts text messages.' },
      { title: 'Verify Your Cell to Opt-in', text: 'This verification step ensures this is you.' },
      { title: 'Enjoy Live Chat & The Latest Offers', text: 'You can opt-out anytime, simply reply STOP' },
    ],
    offer: {
      // This offer names the fields it uses and, unlike the sign-up, reward and review offers, has
      // no terms to open.
      program: (shop) => shop.smstext_coupon_data,
      icon: 'chats',
      fields: ['title', 'sub_title', 'description'],
    },
  },
  HowRewardWorkPage: {
    title: 'How Rewards Works?',
    icon: 'star',
    heading: 'Reward Program',
    text: 'We love to reward our fiercely loyal clients!',
    steps: reward_steps,
    offer: {
      program: (shop) => shop.reward_coupon_data,
      icon: 'star',
      open_terms: (events) => events.publish('OPEN_MODEL:reward_terms_conditions', { type: 'terms' }),
    },
  },
  HowReferralsWorksPage: {
    title: 'How Referrals Work?',
    icon: 'users-three',
    heading: 'Referral Program',
    text: 'We love referrals from our supportive clients!',
    steps: () => [
      { title: 'Ask Us For Gift Certificates', text: "We'll assign gift codes to your account" },
      { title: 'Share Gift Codes With Friends', text: "We'll let you know when they activate your gift codes" },
      { title: 'Get Rewarded', text: "When your friends visit we'll send YOU this reward!" },
    ],
    offer: { ...referral_offer, always: true },
  },
  HowReviewWorksPage: {
    title: 'How Reviews Work',
    icon: 'chats',
    heading: 'You Talk! We Listen.',
    text: 'Thanks for your feedback!',
    // The only steps in the table besides the reward steps that read the shop's data. The last
    // title promises an offer only while the review coupon's status is "1"; any other status, or
    // no coupon at all, gives "Rate Us Too!".
    steps: (shop) => [
      {
        title: "Don't Worry It's Easy",
        text: "Click on a review site and you'll be directed to our profile",
      },
      { title: 'Locate Review Section', text: 'Signin to that 3rd party site and write your brief review' },
      {
        title: shop.review_coupon_data?.status === '1' ? 'Claim Instant Offer' : 'Rate Us Too!',
        text: 'After writing a review return to our app to complete steps',
      },
    ],
    offer: {
      program: (shop) => shop.review_coupon_data,
      icon: 'star',
      open_terms: (events) => events.publish('OPEN_MODEL:review_terms'),
    },
  },
  VinQuestionsPage: {
    title: 'VIN Questions',
    // With neither text nor offer, this dialog consists of its title and these two steps.
    steps: () => [
      { title: "What's your VIN?", text: 'Vehicle Identification Number' },
      { title: 'Looking for your VIN?', text: 'Check your insurance card or locate it on your vehicle.' },
    ],
  },
};
