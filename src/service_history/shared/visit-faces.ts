/*
 * Asks for a rating by means of three faces, and gives other views the matching icon name through
 * `face_of`. The choice travels through the two-way `rating` model, which the parent must bind and
 * which may be empty.
 */
import { Component, model } from '@angular/core';
import smiley from '@phosphor-icons/core/regular/smiley.svg';
import smileyMeh from '@phosphor-icons/core/regular/smiley-meh.svg';
import smileySad from '@phosphor-icons/core/regular/smiley-sad.svg';

import { use_icons } from '../../core/look/icons';
import { ChoiceButtons } from '../../core/views/choice-buttons';
import type { CheckoutRating } from '../actions';

const faces = { below: 'smiley-sad', met: 'smiley-meh', exceeded: 'smiley' } as const;

/** The icon of a rating; empty for one that the app doesn't know. */
export function face_of(rating: CheckoutRating | ''): string {
  // Registered on each call, so a view that only needs the name doesn't have to register the icons
  // itself.
  use_icons({ smiley, 'smiley-meh': smileyMeh, 'smiley-sad': smileySad });
  // `Object.hasOwn` ignores inherited keys: 'met' gives 'smiley-meh', but a value like 'toString'
  // gives an empty name and not a function.
  return rating && Object.hasOwn(faces, rating) ? faces[rating] : '';
}

/** Asks how the visit was. */
@Component({
  selector: 'visit-faces',
  imports: [ChoiceButtons],
  template: `
    <h2 class="question">How was your experience today?</h2>
    <choice-buttons label="Rating" [choices]="choices" [(value)]="rating" />
  `,
  host: { class: 'form' },
})
export class VisitFaces {
  readonly rating = model.required<CheckoutRating | ''>();

  protected readonly choices = [
    ['below', 'Below my expectations', face_of('below')],
    ['met', 'Met my expectations', face_of('met')],
    ['exceeded', 'Exceeded my expectations', face_of('exceeded')],
  ] as const;
}
