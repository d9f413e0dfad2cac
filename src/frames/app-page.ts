import { Component, computed, ElementRef, inject, input, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';

import { CommonService } from '../core/common';
import { Pages } from '../core/pages/pages';
import { Frame } from '../core/views/frame';
import { Refresh } from '../core/views/refresh.directive';
import { PrivateBottomBar } from './bars/private-bottom-bar';
import { PrivateHeaderTopBar } from './bars/private-header-top-bar';
import { PublicBottomBar } from './bars/public-bottom-bar';
import { PublicHeaderTopBar } from './bars/public-header-top-bar';
import { Subject, SubjectBar } from './bars/subject-bar';

/**
 * The frame of a page: the bars for a member or a guest, the title, the content and a footer. Elements with these
 * attributes go elsewhere than into the content: `header` (below the title), `title-end`, `about-end` (beside the name
 * of the page's subject) and `footer` (above the tabs).
 */
@Component({
  selector: 'app-page',
  imports: [
    IonContent,
    IonFooter,
    IonHeader,
    IonRefresher,
    IonRefresherContent,
    IonTitle,
    IonToolbar,
    PrivateBottomBar,
    PrivateHeaderTopBar,
    PublicBottomBar,
    PublicHeaderTopBar,
    Refresh,
    SubjectBar,
  ],
  templateUrl: './app-page.html',
  host: { class: 'ion-page' },
  providers: [{ provide: Frame, useExisting: AppPage }],
})
export class AppPage implements Frame {
  readonly title = input('');
  /** The page's subject. Its name replaces the member's header; a tap on it opens the subject's own page. */
  readonly about = input<Subject>();
  /** Style classes of the content, such as "on-cover". */
  readonly look = input('');
  /** "own": the page has a header of its own. "none": it has neither header nor tabs. */
  readonly bars = input<'all' | 'own' | 'none'>('all');
  /** Shows the tabs below the page. The steps of a sign-up have none. */
  readonly tabs = input(true);
  /** Reloads the page's data when the user pulls it down. Without a function they can't pull. */
  readonly refresh = input<() => Promise<unknown>>();
  /** What the user reads while they pull. */
  readonly refresh_text = input<string>();

  private readonly common = inject(CommonService);
  private readonly pages = inject(Pages);
  /** Most sign-ins and sign-outs open another page. Until that is open, this one keeps its bars. */
  protected readonly for_member = computed(() => {
    this.pages.sign_ins_here();
    return untracked(() => this.common.signed_in);
  });
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly with_header = computed(() => this.bars() === 'all');

  /** Tells the shop's styles whether the end of the page is in sight. */
  protected async mark_scroll(): Promise<void> {
    const { scrollTop, scrollHeight, clientHeight } = await this.element
      .querySelector('ion-content')!
      .getScrollElement();
    const range = scrollHeight - clientHeight;
    const at_end = scrollTop > 0 && range > 21 && scrollTop + 20 >= range;
    document.body.classList.toggle('fab-buttons-scroll-fade-in', at_end);
    document.body.classList.toggle('fab-buttons-scroll-fade-out', !at_end);
  }
}
