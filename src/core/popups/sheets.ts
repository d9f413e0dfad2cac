import { inject, Injector, InputSignal, Service, Type } from '@angular/core';
import type { ModalOptions } from '@ionic/angular';

import { close_menu } from '../pages/close-menu';
import { CommonService } from '../common';
import { first_heading, heading_text } from '../views/heading';

/**
 * The layout of a dialog. "fixed" closes only through its own buttons; "lasting" does so too, and stays when the page
 * changes. A "question" is as high as its content. A second sheet is lower, so that the first one's edge shows.
 */
export type Layout = 'sheet' | 'fixed' | 'lasting' | 'perk' | 'question' | 'full' | 'zoom' | 'popover';

/**
 * A style class limits the height of a sheet, and not a lower breakpoint: with that every swipe down would move the
 * sheet, and scrolling back in a long text would close it.
 *
 * The handle isn't a button, as there is no second breakpoint to move to. A button would also fight for the focus,
 * without end, with a second sheet that opens while this one is still moving up.
 */
const stops: Partial<ModalOptions> = { breakpoints: [0, 1], initialBreakpoint: 1, handleBehavior: 'none' };
const first_layer = { ...stops, cssClass: 'small-top-space', backdropBreakpoint: 0.04 };
const second_layer = { ...stops, cssClass: 'top-space', backdropBreakpoint: 0.08 };

const fixed: Partial<ModalOptions> = {
  ...first_layer,
  handle: false,
  canDismiss: (_data, role) => Promise.resolve(role !== 'gesture'),
};
const layouts: Record<Exclude<Layout, 'sheet' | 'popover'>, Partial<ModalOptions>> = {
  fixed,
  lasting: fixed,
  perk: { breakpoints: [0, 0.4, 0.8, 1], initialBreakpoint: 0.4, backdropDismiss: true },
  question: { cssClass: 'question-card', backdropDismiss: true },
  full: {},
  zoom: { cssClass: 'zoom' },
};

/** Names a dialog for screen readers. The framework reads a name only when it creates the sheet, before the heading. */
function name_by_heading(element: HTMLElement): void {
  const heading = first_heading(element);
  const dialog = element.shadowRoot?.querySelector('[role="dialog"]') ?? element;
  if (heading) dialog.setAttribute('aria-label', heading_text(heading));
}

/** The sheet that contains a dialog. */
export class OpenSheet {
  element?: HTMLIonModalElement | HTMLIonPopoverElement;

  /** From now on it covers what is below it. */
  get is_shown(): boolean {
    return !!this.element && !this.element.classList.contains('overlay-hidden');
  }
}

/**
 * Closes the dialog with its answer. As a dialog's member `close` it also gives `Sheets.open` the type of the answer.
 */
export type Close<D = void> = (answer?: D) => void;
export function closes<D = void>(): Close<D> {
  const sheet = inject(OpenSheet);
  return (answer) => void sheet.element?.dismiss(answer);
}

type InputsOf<C> = {
  [K in keyof C as C[K] extends InputSignal<unknown> ? K : never]?: C[K] extends InputSignal<infer V> ? V : never;
};
type AnswerOf<C> = C extends { close: Close<infer D> } ? D : void;

@Service()
export class Sheets {
  private readonly common = inject(CommonService);
  private readonly injector = inject(Injector);
  private openModelArray: { sheet: OpenSheet; layout: Layout; component: Type<unknown> }[] = [];

  /** Opens a dialog over the page and waits for its answer; undefined when the user closed it without one. */
  async open<C>(
    load: () => Promise<Type<C>>,
    inputs: InputsOf<C> = {},
    layout: Layout = 'sheet',
  ): Promise<AnswerOf<C> | undefined> {
    try {
      return await this.present(load, inputs, layout);
    } catch (error) {
      // The dialog's code failed to load. The page stays usable.
      reportError(error);
      return undefined;
    }
  }

  private async present<C>(
    load: () => Promise<Type<C>>,
    inputs: InputsOf<C>,
    layout: Layout,
  ): Promise<AnswerOf<C> | undefined> {
    const page = this.common.page_number;
    const shown = this.openModelArray.filter(({ sheet }) => sheet.is_shown);
    const component = await load();
    if (layout !== 'lasting' && page !== this.common.page_number) return undefined;
    // A second tap, before the dialog has covered the button.
    if (this.openModelArray.some((open) => open.component === component && !shown.includes(open))) return undefined;

    const sheet = new OpenSheet();
    const injector = Injector.create({ providers: [{ provide: OpenSheet, useValue: sheet }], parent: this.injector });
    const entry = { sheet, layout, component };
    const over_a_sheet = this.openModelArray.some((open) => open.layout === 'sheet' || open.layout === 'fixed');
    if (layout !== 'lasting') this.openModelArray.push(entry);
    try {
      const element =
        layout === 'popover'
          ? await (
              await this.popovers()
            ).create({ component, componentProps: inputs, injector, htmlAttributes: { role: 'dialog' } })
          : await (
              await this.modals()
            ).create({
              component,
              componentProps: inputs,
              injector,
              backdropDismiss: false,
              ...(layout === 'sheet' ? (over_a_sheet ? second_layer : first_layer) : layouts[layout]),
            });
      sheet.element = element;
      close_menu();
      // All dialogs were closed while this one was loading.
      if (layout !== 'lasting' && !this.openModelArray.includes(entry)) {
        element.remove();
        return undefined;
      }
      for (const event of ['ionModalWillPresent', 'ionPopoverWillPresent']) {
        element.addEventListener(event, () => name_by_heading(element));
      }
      if (layout === 'sheet') {
        element.addEventListener('keydown', ({ key }: KeyboardEvent) => key === 'Escape' && void element.dismiss());
      }
      await element.present();
      return (await element.onDidDismiss<AnswerOf<C>>()).data;
    } finally {
      this.openModelArray = this.openModelArray.filter((open) => open !== entry);
    }
  }

  get any_open(): boolean {
    return this.openModelArray.length > 0;
  }

  /** Closes every dialog. Returns whether there was any. */
  hide_open_model(): boolean {
    const open = this.openModelArray;
    this.openModelArray = [];
    for (const { sheet } of open.reverse()) void sheet.element?.dismiss();
    return open.length > 0;
  }

  private async modals() {
    return (await import('./dialog-controllers')).modals(this.injector);
  }

  private async popovers() {
    return (await import('./dialog-controllers')).popovers(this.injector);
  }
}
