import { computed, inject, Signal } from '@angular/core';

import { CommonService } from '../../core/common';
import type { StepEdit } from '../../core/drafts';

/** A step of a request, as it stands with what has been entered so far. */
export interface Step<Name extends string, Draft> {
  question?: string;
  /** What was entered is enough to go on. */
  ready?: boolean;
  /** The step that follows. Without one there is no button for it: the content leads on. */
  next?: Name | undefined;
  /** The step before. Without one the way back leads out of the wizard. */
  back?: Name | undefined;
  /** Settles what was entered, as the customer goes on. */
  settle?: () => void;
  /** What "Cancel" puts back when the step was opened from the review. Notes stay as they were typed. */
  edits?: readonly (keyof Draft)[];
}

interface Config<Name extends string, Draft> {
  title: string;
  draft: Draft;
  steps: Record<Name, Step<Name, Draft>>;
  /** The step on screen. */
  step: Name;
  /** The last step: it opens earlier ones again, and sends the request. */
  review: Name;
  open: (step: Name) => unknown;
  leave: () => unknown;
  send: () => Promise<unknown>;
}

export interface RequestWizard<Name extends string> {
  /** What the frame of the step on screen shows. */
  readonly frame: Signal<{
    title: string;
    question: string;
    back: string;
    next: (() => Promise<unknown>) | undefined;
    next_label: string;
    ready: boolean;
    is_review: boolean;
  }>;
  readonly go_back: () => unknown;
  /** Puts back what was changed since a step was opened from the review. False when none is open. */
  readonly cancel_edit: () => boolean;
  /** Opens a step from the review. From there both ways lead back to it. */
  edit(step: Name): unknown;
}

/** The ways through a request to the shop, for the page that is being built: its steps are a table. */
export function request_wizard<Name extends string, Draft extends { from_last_step: StepEdit | null }>(
  of: () => Config<Name, Draft>,
): RequestWizard<Name> {
  const common = inject(CommonService);
  const config = computed(of);
  const shown = computed(() => config().steps[config().step]);

  const cancel_edit = (): boolean => {
    const { draft } = config();
    const edit = draft.from_last_step;
    if (edit) Object.assign(draft, edit.before, { from_last_step: null });
    return !!edit;
  };

  const go_back = (): unknown => {
    const { review, open, leave } = config();
    const { back } = shown();
    if (cancel_edit()) return open(review);
    return back ? open(back) : leave();
  };

  const go_on = async (): Promise<void> => {
    const { draft, review, open } = config();
    const { next, settle } = shown();
    settle?.();
    const target = draft.from_last_step ? review : next!;
    draft.from_last_step = null;
    await open(target);
  };

  return {
    frame: computed(() => {
      const { title, draft, step, review, send } = config();
      const { question = '', ready = true, next, back } = shown();
      const edits = !!draft.from_last_step;
      const is_review = step === review;
      return {
        title,
        question,
        back: edits || (!back && common.back_page_url) ? 'Cancel' : back ? 'Back' : '',
        next: is_review ? send : next && go_on,
        next_label: is_review ? 'Send' : edits ? 'Done' : 'Next',
        ready,
        is_review,
      };
    }),
    go_back,
    cancel_edit,
    edit(step) {
      const { draft, steps, open } = config();
      const held = steps[step].edits?.map((name) => [name, draft[name]]) ?? [];
      draft.from_last_step = { step, before: Object.fromEntries(held) as object };
      return open(step);
    },
  };
}
