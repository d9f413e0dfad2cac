import { computed, inject, Signal } from '@angular/core';

import { CommonService } from '../../core/common';
import type { StepEdit } from '../../core/drafts';

/** A step of a request, computed from what has been entered. */
export interface Step<Name extends string, Draft> {
  question?: string;
  /** The customer has entered enough to go on. */
  ready?: boolean;
  /** The next step. Without one there is no next button: the step's content opens the next step. */
  next?: Name | undefined;
  /** The previous step. Without one the back button leaves the wizard. */
  back?: Name | undefined;
  /** Runs before the next step opens. */
  settle?: () => void;
  /** The fields that "Cancel" restores when the step was opened from the review. Notes aren't restored. */
  edits?: readonly (keyof Draft)[];
}

interface Config<Name extends string, Draft> {
  title: string;
  draft: Draft;
  steps: Record<Name, Step<Name, Draft>>;
  /** The step on screen. */
  step: Name;
  /** The last step: it sends the request, and opens earlier steps to edit them. */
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
  /** Restores the fields of a step that was opened from the review. Returns false if none was. */
  readonly cancel_edit: () => boolean;
  /** Opens a step from the review. "Cancel" and "Done" return to the review. */
  edit(step: Name): unknown;
}

/** Navigates between the steps of a request to the shop. */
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
      const is_edit = !!draft.from_last_step;
      const is_review = step === review;
      return {
        title,
        question,
        back: is_edit || (!back && common.back_page_url) ? 'Cancel' : back ? 'Back' : '',
        next: is_review ? send : next && go_on,
        next_label: is_review ? 'Send' : is_edit ? 'Done' : 'Next',
        ready,
        is_review,
      };
    }),
    go_back,
    cancel_edit,
    edit(step) {
      const { draft, steps, open } = config();
      const before = steps[step].edits?.map((name) => [name, draft[name]]) ?? [];
      draft.from_last_step = { step, before: Object.fromEntries(before) as object };
      return open(step);
    },
  };
}
