/*
 * Holds the rules that the review steps have in common: which texts they show, when a step is
 * complete and which step follows or precedes it. The answers live in CommonService and the
 * settings in the cache, so this service keeps no state of its own and reads both afresh through
 * getters. The first step loads the settings, and the later steps depend on them to know whether
 * an outside review is asked for.
 */
import { inject, Service } from '@angular/core';

import { CommonService } from '../../core/common';
import { cached_value } from '../../core/cache/cache';
import { Pages } from '../../core/pages/pages';
import { isEmail } from '../../core/text/text';
import type { ReviewFormSetting, ReviewSite } from '../actions';

/**
 * The first step stores the settings under this name and the settings getter reads them by it, so
 * both must use the same constant.
 */
export const settings_name = 'review_form_setting';

/** The form's texts depend on whether a review earns an offer. */
const offer_words = {
  title: 'Claim Offer',
  sites: 'Click on one of these review sites to write a review then return to the app to claim your offer.',
  written:
    'Before continuing to claim my offer, I confirm that I have written an authentic review on one of these review sites.',
  publish:
    'By completing a review and claiming your offer you agree to your review posting on our website and for it to be made available to other 3rd party sites for public use.',
  email: 'Where can we email your offer?',
  important:
    'IF you use an email address associated to your existing account your review offer will be sent to your email and automatically added to your account too.',
};
/**
 * The type makes the compiler demand the same keys as in offer_words, so the pages can use either
 * set.
 */
const feedback_words: typeof offer_words = {
  title: 'Rate Us',
  sites: 'Click on one of these review sites to write a review then return to the app to leave feedback.',
  written:
    'Before continuing to leave feedback, I confirm that I have written an authentic review on one of these review sites.',
  publish:
    'By completing a review you agree to your review posting on our website and for it to be made available to other 3rd party sites for public use.',
  email: 'What is your email?',
  important: 'Please use a valid email address in case you need us to reach out to you directly about your feedback.',
};

export type ReviewStep = 1 | 2 | 3 | 4 | 5;

/**
 * An answer of nothing but spaces counts as missing.
 */
const has_all = (answers: string[]) => answers.every((answer) => answer.trim());

/** What the steps of a review share: the shop's settings, and their order. */
@Service()
export class ReviewForm {
  private readonly common = inject(CommonService);
  private readonly pages = inject(Pages);

  /**
   * Reading it through a getter picks up a new draft object if the one in CommonService is
   * replaced.
   */
  get draft() {
    return this.common.reviewFormData;
  }

  /** null until the first step has loaded them. */
  get settings(): ReviewFormSetting | null {
    return cached_value<ReviewFormSetting>(settings_name).value();
  }

  get sites(): ReviewSite[] {
    return this.settings?.thirdPartyTestimonial || [];
  }

  /** The customer reviews the shop on an outside site first. */
  get two_step(): boolean {
    // The fallback to an empty object lets the destructuring work before the settings are loaded,
    // which then gives false.
    const { review_form_settings_data, thirdPartyTestimonial } = this.settings ?? {};
    // Both conditions count: with two_step_review at '1' but no sites there would be nothing to
    // choose in step 3, so the result is false.
    return review_form_settings_data?.two_step_review === '1' && !!thirdPartyTestimonial;
  }

  /**
   * Until the settings are loaded, the feedback texts are used.
   */
  get words() {
    return this.settings?.review_coupon_data?.status === '1' ? offer_words : feedback_words;
  }

  /** Whether the customer has filled in what this step requires. */
  is_filled(step: ReviewStep): boolean {
    const { draft, two_step } = this;
    const { fname, lname, post_as, review_star, review_title, review_category, review_message } = draft;
    // Step 3 counts as filled when it is skipped, so the final check in step 5 passes without a
    // site. City and state are required only together with an outside review.
    const steps = {
      1: true,
      2: has_all([fname, lname, post_as]),
      3: !two_step || has_all([draft.third_party]),
      4:
        has_all([review_star, review_title, review_category, review_message]) &&
        (!two_step || has_all([draft.city, draft.state])),
      5: isEmail(draft.email.trim()),
    };
    return steps[step];
  }

  /** Only a customer who reviewed the shop on an outside site is asked which one. */
  open_after(step: ReviewStep): Promise<boolean> {
    // Without an outside review step 2 leads to 4, and otherwise to 3.
    return this.open(step === 2 && !this.two_step ? 4 : step + 1);
  }

  /**
   * Mirrors open_after, so that going back also skips step 3: from 4 it opens 2. From step 1 it
   * leaves the form.
   */
  async open_before(step: ReviewStep): Promise<void> {
    if (step === 1) await this.leave();
    else await this.open(step === 4 && !this.two_step ? 2 : step - 1);
  }

  open(step: number): Promise<boolean> {
    // The first step overwrites the draft's repair order with its ronumber parameter, so opening
    // it without the parameter would erase the number.
    const params = step === 1 ? { ronumber: this.draft.review_ronumber } : {};
    return this.pages.go(`/review-form-step${step as ReviewStep}`, params);
  }

  /** The draft stays for the next time. */
  private async leave(): Promise<void> {
    const { back_page_url, back_page_params } = this.common;
    if (back_page_url) await this.pages.go(back_page_url, back_page_params);
    else await this.pages.go_home();
  }
}
