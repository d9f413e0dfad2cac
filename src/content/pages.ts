/*
 * Lists the content pages with their path, class name, loader and options. Each loader imports its
 * page when it is called, so a page's code stays out of the initial bundle. The paths are also
 * used as text elsewhere, for example by ReviewForm.open, which builds the paths of the review
 * steps from a number.
 */
import { page } from '../core/pages/page-row';

/**
 * The review steps name no back page, because they register their own back handler. The const
 * assertion keeps 'open' a literal type instead of a plain string.
 */
const review_step = { access: 'open', bar: 'reviewmenu', form: true } as const;

/**
 * Renaming a review step's path here breaks the navigation in ReviewForm unless it changes too.
 */
export const pages = [
  page('faq', 'FaqPage', async () => (await import('./faq.page')).FaqPage, { access: 'open', back: 'home' }),
  page('our-team', 'OurTeamPage', async () => (await import('./our-team.page')).OurTeamPage, {
    access: 'open',
    back: 'home',
  }),
  page('our-services', 'OurServicesPage', async () => (await import('./our-services.page')).OurServicesPage, {
    access: 'open',
    back: 'home',
  }),
  page(
    'online-specials',
    'OnlineSpecialsPage',
    async () => (await import('./online-specials.page')).OnlineSpecialsPage,
    { access: 'open', bar: 'specialmenu', back: 'home' },
  ),
  page(
    'review-form-step1',
    'ReviewFormStep1Page',
    async () => (await import('./reviews/review-sites.page')).ReviewFormStep1Page,
    review_step,
  ),
  page(
    'review-form-step2',
    'ReviewFormStep2Page',
    async () => (await import('./reviews/review-name.page')).ReviewFormStep2Page,
    review_step,
  ),
  page(
    'review-form-step3',
    'ReviewFormStep3Page',
    async () => (await import('./reviews/review-site.page')).ReviewFormStep3Page,
    review_step,
  ),
  page(
    'review-form-step4',
    'ReviewFormStep4Page',
    async () => (await import('./reviews/review-rating.page')).ReviewFormStep4Page,
    review_step,
  ),
  page(
    'review-form-step5',
    'ReviewFormStep5Page',
    async () => (await import('./reviews/review-email.page')).ReviewFormStep5Page,
    review_step,
  ),
  page('reviews', 'ReviewsPage', async () => (await import('./reviews/reviews.page')).ReviewsPage, {
    access: 'open',
    bar: 'reviewmenu',
    back: 'home',
  }),
];
