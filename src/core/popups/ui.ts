import { inject, Injector, Service, signal, Type } from '@angular/core';
import type { ActionSheetButton, AlertButton } from '@ionic/angular';
import { IonicSafeString } from '@ionic/core/components';

import { CommonService } from '../common';
import { ConstantService } from '../shop/constant';
import { copy } from '../device/clipboard';
import { EventsService } from '../events';
import { follow_link, tapped_link } from '../markup/server-links';
import { Pages } from '../pages/pages';
import { escape_html } from '../text/text';

export const connection_lost = "We've lost your connection.Please check your device internet connection and try again.";

/** When the device is offline, the shell says so on the page, where an open dialog hides it. */
export const sees_offline = ({ is_internet_available }: CommonService): boolean =>
  !is_internet_available && !document.querySelector('ion-modal');

export interface Notice {
  message: string;
  status: 'success' | 'error';
  position?: 'top' | 'bottom';
}

export interface Question {
  title?: string;
  /** Plain texts, each a paragraph. */
  lines?: string[];
  /** A text of the server, which may contain simple markup. It comes before the lines. */
  markup?: string;
  /** Only a button closes it. */
  stay?: boolean;
}

interface YesOrNo extends Question {
  /** "Yes" can't be undone. */
  destructive?: boolean;
}

export interface Choice<T> {
  text: string;
  value: T;
  /** Deletes or ends something. */
  destructive?: boolean;
  /** What the action sheet is about; at most one. */
  main?: boolean;
}

interface ChooseOptions {
  /** A text below the header. */
  text?: string;
  /** The label of the cancel button. */
  cancel?: string;
  /** Only a button closes it. */
  stay?: boolean;
}

type OpenQuestion = HTMLIonAlertElement | HTMLIonActionSheetElement;

interface QuestionOnScreen {
  element?: OpenQuestion;
  /** An alert with nothing but "Ok". */
  only_tells?: boolean;
}

/** Notices, questions and the loading overlay. Each part of the framework is loaded when it is first needed. */
@Service()
export class UiService {
  private readonly common = inject(CommonService);
  private readonly constant = inject(ConstantService);
  private readonly events = inject(EventsService);
  private readonly injector = inject(Injector);
  private readonly pages = inject(Pages);

  /** The text of a notice whose code failed to load. The shell shows it without the framework. */
  readonly plain_notice = signal('');

  /** The questions that are open or loading. */
  private readonly questions = new Map<string, QuestionOnScreen>();
  private overlay?: HTMLIonLoadingElement;
  private plain_notice_end?: ReturnType<typeof setTimeout>;
  private last_error?: HTMLIonToastElement;
  private last_notice?: { message: string; toast: HTMLIonToastElement };
  private overlay_wanted = false;
  private overlay_settled: Promise<void> = Promise.resolve();

  async show_toast_success_error_msg({ message, status, position = 'top' }: Notice): Promise<void> {
    if (!message) return;
    const duration = Number(this.common.shop_info.shopsite_app_msg_fade_time) || 2000;
    const load = async () => (await import('@ionic/angular/toast-controller')).ToastController;
    const toasts = await this.controller(load).catch(() => null);
    if (!toasts) {
      clearTimeout(this.plain_notice_end);
      this.plain_notice.set(message);
      this.plain_notice_end = setTimeout(() => this.plain_notice.set(''), duration);
      return;
    }
    // Most saves open another page. The notice then appears there, and doesn't move with the header.
    await this.pages.arrived();
    const toast = await toasts.create({
      message: new IonicSafeString(await this.cleaned(message)),
      position,
      cssClass: status,
      duration,
      buttons: [{ icon: 'x-circle', role: 'cancel', htmlAttributes: { 'aria-label': 'Close' } }],
    });
    this.follow_links(toast);
    // The same notice again would lie exactly over the first one.
    if (this.last_notice?.message === message) this.last_notice.toast.remove();
    this.last_notice = { message, toast };
    if (status === 'error') this.last_error = toast;
    await toast.present();
  }

  /** Call it when the user tries again: the last error is out of date. */
  dismiss_last_error(): void {
    void this.last_error?.dismiss();
    this.last_error = undefined;
  }

  show_error(message: string): void {
    void this.show_toast_success_error_msg({ message, status: 'error' });
  }

  show_success(message: string): void {
    void this.show_toast_success_error_msg({ message, status: 'success' });
  }

  async copy_content(text: string): Promise<void> {
    try {
      await copy(text);
      this.show_success('Copied');
    } catch {
      this.show_error('Error while copy.');
    }
  }

  show_alert(message: string | Question): Promise<unknown> {
    return this.ask(message, [{ text: 'Ok', value: true }]);
  }

  /**
   * Asks before something is done: true for yes, false for no. undefined when the user taps beside the question, uses
   * the phone's back button or navigates.
   */
  confirm(question: string | YesOrNo, yes = 'Yes', no = 'Cancel'): Promise<boolean | undefined> {
    const destructive = typeof question !== 'string' && !!question.destructive;
    return this.open_alert<boolean>(question, [{ text: yes, value: true, destructive }], { text: no, value: false });
  }

  /** Asks a question with buttons; undefined when the user chose none. */
  ask<T>(question: string | Question, choices: Choice<T>[], cancel?: string): Promise<T | undefined> {
    return this.open_alert<T | undefined>(question, choices, cancel ? { text: cancel, value: undefined } : undefined);
  }

  private open_alert<T>(question: string | Question, choices: Choice<T>[], cancel?: Choice<T>): Promise<T | undefined> {
    const {
      title = '',
      lines = [],
      markup = '',
      stay,
    } = typeof question === 'string' ? { lines: [question] } : question;
    const text = lines.length === 1 && !markup ? escape_html(lines[0]!) : lines.map(paragraph).join('');
    const only_tells = choices.length === 1 && !cancel;
    const name = title + text + markup;
    return this.open_question<T>({ name, only_tells }, async (choose) => {
      const load = async () => (await import('@ionic/angular/alert-controller')).AlertController;
      const alerts = await this.controller(load);
      const words = (await this.cleaned(markup)) + text;
      // The shops' own style sheets use the classes of this title and of the buttons.
      const head = `<h2 class="coupon-popup-head">${escape_html(title)}</h2>`;
      const buttons: AlertButton[] = choices.map(({ text, value, destructive }, at) => ({
        text,
        role: destructive ? 'destructive' : 'answer',
        cssClass: at ? 'black-btn' : 'activate-btn',
        handler: () => choose(value),
      }));
      const no: AlertButton[] = cancel
        ? [
            {
              text: cancel.text,
              role: 'cancel',
              cssClass: stay ? 'black-btn' : 'button-cancel',
              handler: () => choose(cancel.value),
            },
          ]
        : [];
      return alerts.create({
        ...(title && { htmlAttributes: { 'aria-label': title } }),
        message: new IonicSafeString(title ? `<div class="coupon-popup-tag">${head}${words}</div>` : words),
        backdropDismiss: !stay,
        // With one choice its button is last; with more, the cancel button is.
        buttons: choices.length > 1 ? [...buttons, ...no] : [...no, ...buttons],
      });
    });
  }

  /** Offers actions from the bottom of the screen; undefined when the user chose none. */
  choose<T>(
    choices: (Choice<T> | false)[],
    header?: string,
    { text: subHeader, cancel: cancel_text = 'Cancel', stay = false }: ChooseOptions = {},
  ): Promise<T | undefined> {
    const offered = choices.filter((choice) => choice !== false);
    return this.open_question<T>({ name: 'actions' }, async (choose) => {
      const load = async () => (await import('./action-sheets')).ActionSheetController;
      const sheets = await this.controller(load);
      const buttons: ActionSheetButton[] = offered.map(({ text, value, destructive, main }) => ({
        text,
        ...(destructive && { role: 'destructive' }),
        ...(main && { cssClass: 'main-choice' }),
        handler: () => choose(value),
      }));
      const cancel = { text: cancel_text, role: 'cancel', cssClass: 'button-cancel' };
      return sheets.create({
        ...(header && { header }),
        ...(subHeader && { subHeader }),
        backdropDismiss: !stay,
        buttons: [...buttons, cancel],
      });
    });
  }

  /**
   * Opens the question that `create` returns, and waits for the choice. Does nothing after a second tap: while the same
   * question, or any action sheet, is open.
   */
  private async open_question<T>(
    { name, only_tells = false }: { name: string; only_tells?: boolean },
    create: (choose: (value: T) => void) => Promise<OpenQuestion>,
  ): Promise<T | undefined> {
    if (this.questions.has(name)) return undefined;
    const question: QuestionOnScreen = { only_tells };
    this.questions.set(name, question);
    let answer: T | undefined;
    try {
      const element = await create((value) => void (answer = value));
      // A navigation closed the question while it was loading.
      if (this.questions.get(name) !== question) {
        element.remove();
        return undefined;
      }
      question.element = element;
      this.follow_links(element);
      await element.present();
      const { role } = await element.onDidDismiss();
      // The framework treats a tap beside the question as a tap on the cancel button.
      return role === 'backdrop' ? undefined : answer;
    } catch (error) {
      // The question's code failed to load, so nothing was chosen.
      reportError(error);
      return undefined;
    } finally {
      if (this.questions.get(name) === question) this.questions.delete(name);
    }
  }

  /**
   * A question belongs to its page, and closes with it, as does the list of a select, which the framework opens. An
   * alert that only informs stays until the user has read it.
   */
  close_questions({ and_alerts = false } = {}): void {
    for (const [name, { element, only_tells }] of this.questions) {
      if (only_tells && !and_alerts) continue;
      this.questions.delete(name);
      void element?.dismiss();
    }
    for (const list of document.querySelectorAll<HTMLIonAlertElement>('ion-alert.select-alert')) void list.dismiss();
  }

  showLoading(): Promise<void> {
    this.overlay_wanted = true;
    return this.settle_overlay();
  }

  hideLoading(): Promise<void> {
    this.overlay_wanted = false;
    return this.settle_overlay();
  }

  get is_loading(): boolean {
    return this.overlay_wanted;
  }

  /** The last call wins, even if the overlay is still loading. */
  private settle_overlay(): Promise<void> {
    this.overlay_settled = this.overlay_settled.then(() => this.show_or_hide()).catch(console.warn);
    return this.overlay_settled;
  }

  private async show_or_hide(): Promise<void> {
    if (this.overlay_wanted === !!this.overlay) return;
    if (!this.overlay_wanted) {
      await this.overlay?.dismiss();
      this.overlay = undefined;
      return;
    }
    const loads = await this.controller(
      async () => (await import('@ionic/angular/loading-controller')).LoadingController,
    );
    const overlay = await loads.create();
    // The reply was faster than the overlay, which would now only hide what the customer has waited for.
    if (!this.is_loading) {
      overlay.remove();
      return;
    }
    this.overlay = overlay;
    await overlay.present();
  }

  /** Removes what could run or load by itself. A plain text needn't wait for the cleaner's code. */
  private async cleaned(html: string): Promise<string> {
    if (!/[<&]/.test(html)) return html;
    try {
      return (await import('../markup/clean-html')).clean(html, {
        shop_domain: this.constant.DOMAIN_NAME,
        without_pictures: true,
      });
    } catch {
      return escape_html(new DOMParser().parseFromString(html, 'text/html').body.textContent);
    }
  }

  private follow_links(element: HTMLElement): void {
    element.addEventListener('click', (event) => {
      const link = tapped_link(event);
      if (link) follow_link(link, this.events);
    });
  }

  private async controller<T>(load: () => Promise<Type<T>>): Promise<T> {
    return this.injector.get(await load());
  }
}

function paragraph(text: string): string {
  return `<p>${escape_html(text)}</p>`;
}
