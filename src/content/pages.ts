import { page, PageRow, unbuilt } from '../core/page-row';

export const pages: readonly PageRow[] = [
  page('faq', 'FaqPage', unbuilt, { access: 'open', back: 'home' }),
  page('our-team', 'OurTeamPage', unbuilt, { access: 'open', back: 'home' }),
  page('our-services', 'OurServicesPage', unbuilt, { access: 'open', back: 'home' }),
  page('online-specials', 'OnlineSpecialsPage', unbuilt, { access: 'open', bar: 'specialmenu', back: 'home' }),
  page('review-form-step1', 'ReviewFormStep1Page', unbuilt, { access: 'open', form: true }),
  page('review-form-step2', 'ReviewFormStep2Page', unbuilt, { access: 'open', form: true }),
  page('review-form-step3', 'ReviewFormStep3Page', unbuilt, { access: 'open', form: true }),
  page('review-form-step4', 'ReviewFormStep4Page', unbuilt, { access: 'open', form: true }),
  page('review-form-step5', 'ReviewFormStep5Page', unbuilt, { access: 'open', form: true }),
  page('reviews', 'ReviewsPage', unbuilt, { access: 'open', bar: 'reviewmenu', back: 'home' }),
];
