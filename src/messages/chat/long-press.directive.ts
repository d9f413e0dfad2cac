/*
 * Emits `press` once a pointer has stayed down on the host for `delay` milliseconds. Lifting,
 * leaving, cancelling or moving too far clears the one timer that pointerdown starts.
 */
import { Directive, input, output } from '@angular/core';

/** The pixels that a finger may move during a long press. */
const unsteadiness = 15;

@Directive({
  selector: '[long-press]',
  host: {
    '(pointerdown)': 'start($event)',
    '(pointermove)': 'move($event)',
    '(pointerup)': 'end()',
    '(pointercancel)': 'end()',
    '(pointerleave)': 'end()',
  },
})
export class LongPressDirective {
  /** In milliseconds. */
  readonly delay = input(300);
  readonly press = output();

  private from = { x: 0, y: 0 };
  private timer?: ReturnType<typeof setTimeout>;

  protected start({ x, y }: PointerEvent): void {
    // A second pointer may come down before the first is lifted. Its timer would replace the
    // stored one, which could then no longer be cleared.
    this.end();
    this.from = { x, y };
    this.timer = setTimeout(() => this.press.emit(), this.delay());
  }

  protected move({ x, y }: PointerEvent): void {
    // Each axis counts by itself from the starting point: 15 pixels right and 15 down still pass,
    // 16 in one direction don't.
    if (Math.max(Math.abs(x - this.from.x), Math.abs(y - this.from.y)) > unsteadiness) this.end();
  }

  protected end(): void {
    clearTimeout(this.timer);
  }
}
