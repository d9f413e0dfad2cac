/*
 * Shows one piece of good news and reports what the member chose. The opener passes in the content
 * and, where more stars are on offer, a function that claims them. After the first rendering a
 * balance counts up from its old value to the new one, and an answer closes the dialog and travels
 * back to the opener.
 */
import { afterNextRender, Component, ElementRef, input, viewChild } from '@angular/core';
import { IonAvatar } from '@ionic/angular/ion-avatar';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import coins from '@phosphor-icons/core/regular/coins.svg';
import smiley from '@phosphor-icons/core/regular/smiley.svg';
import star from '@phosphor-icons/core/regular/star.svg';
import thumbsUp from '@phosphor-icons/core/regular/thumbs-up.svg';
import { CountUp } from 'countup.js';

import { dollars, written } from '../text/format';
import { use_icons } from '../look/icons';
import { closes } from './sheets';
import { AppSheet } from '../views/app-sheet';
import { Run } from '../views/run.directive';
import { StarScale } from '../views/star-scale';
import { GoodNews, PopupAnswer } from './good-news';

/** Congratulates a member on stars, a coupon or a program. All that differs between them is in `news`. */
@Component({
  selector: 'app-good-news',
  imports: [AppSheet, IonAvatar, IonButton, IonIcon, IonItem, IonLabel, Run, StarScale],
  templateUrl: './good-news.dialog.html',
  host: { '[class]': 'news().name' },
})
export class GoodNewsDialog {
  readonly news = input.required<GoodNews>();
  /** Claims the extra stars that `news` offers. The dialog closes when this returns an answer. */
  readonly claim = input<() => Promise<PopupAnswer | undefined>>();
  readonly close = closes<PopupAnswer>();

  /**
   * A template reaches only members of its class, so the imported functions are kept as fields.
   */
  protected readonly dollars = dollars;
  protected readonly written = written;
  /**
   * Undefined when the template has rendered no such element, in which case nothing counts.
   */
  private readonly figure = viewChild<ElementRef<HTMLElement>>('figure');

  constructor() {
    use_icons({ coins, smiley, star, 'thumbs-up': thumbsUp });
    // The element and the inputs aren't there yet while the constructor runs. This callback runs
    // once, so later changes to `news` don't start the count again.
    afterNextRender(() => {
      const element = this.figure()?.nativeElement;
      const { balance, money } = this.news();
      // The functions that build the news set at most one of the two.
      const count = balance ?? money;
      // Without `money` this is undefined and spreads to nothing, so stars count as plain whole
      // numbers, such as 10 to 12, while a rebate runs in dollars and cents.
      const form = money && { prefix: '$', decimalPlaces: 2 };
      if (element && count) new CountUp(element, count.to, { startVal: count.from, duration: 3, ...form }).start();
    });
  }

  protected async claim_stars(): Promise<void> {
    // Without a `claim` function, or when it returns nothing, the dialog stays open.
    const answer = await this.claim()?.();
    if (answer) this.close(answer);
  }
}
