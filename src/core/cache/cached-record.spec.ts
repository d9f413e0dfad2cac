import { Component, input, signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';

import { ApiService } from '../server/api';
import { cached_record } from './cached-record';
import { entries } from './entries';
import { cached_value } from './cache';
import { clear_cache } from './session-cache';
import { RecordOf } from '../views/record.directive';

interface Coupon {
  coupon_title: string;
  sub_title: string;
}

@Component({
  selector: 'coupon-form',
  imports: [RecordOf],
  template: `<p *record="let coupon of record">{{ coupon.coupon_title }}: {{ form.coupon_title }}</p>`,
})
class CouponForm {
  readonly coupon_id = input.required<string>();
  readonly token = signal('');
  readonly row = input<Coupon>();
  readonly record = cached_record(() => ({
    cache: `coupon ${this.coupon_id()}`,
    action: 'get_single_coupon_details',
    send: { coupon_id: this.coupon_id(), token: this.token() },
    read: (reply): Coupon => reply.single_coupon_data,
    row: this.row(),
    also_shows: ['sub_title'],
  }));
  readonly form = entries({ coupon_title: '', sub_title: 'None' }, this.record.value, this.coupon_id);
}

describe('a form over a record', () => {
  const replies: ((title: string | null) => Promise<void>)[] = [];
  let page: ComponentFixture<CouponForm>;
  const text = () => (page.nativeElement as HTMLElement).textContent.trim();
  const show = async (coupon_id: string) => {
    page.componentRef.setInput('coupon_id', coupon_id);
    await page.whenStable();
  };

  beforeEach(async () => {
    clear_cache();
    replies.length = 0;
    const ask = () =>
      new Promise((resolve) =>
        replies.push(async (coupon_title) => {
          resolve(coupon_title === null ? { status: 'lost' } : { ok: true, single_coupon_data: { coupon_title } });
          await new Promise((resolve) => setTimeout(resolve));
          await page.whenStable();
        }),
      );
    TestBed.configureTestingModule({ providers: [{ provide: ApiService, useValue: { ask } }] });
    page = TestBed.createComponent(CouponForm);
    await show('1');
  });

  it('shows that the record is loading, has failed, is loading again, and then the record', async () => {
    expect(text()).toContain('Loading');
    await replies[0]!(null);
    expect(text()).toContain('This didn’t load');
    void page.componentInstance.record.reload();
    await page.whenStable();
    expect(text()).toContain('Loading');
    await replies[1]!('Oil');
    expect(text()).toBe('Oil: Oil');
  });

  it.each([
    ['shows the tapped row until the reply', '2', { coupon_title: 'Oil', sub_title: '' }, 'Oil: Oil'],
    ['waits for the reply if the row lacks a field', '2', { coupon_title: 'Oil' } as Coupon, 'Loading'],
    ['prefers the cached record to the row', '1', { coupon_title: 'Old row', sub_title: '' }, 'Cached: Cached'],
  ])('%s', async (_what, coupon_id, row, shown) => {
    await replies[0]!('Cached');
    page.destroy();
    page = TestBed.createComponent(CouponForm);
    page.componentRef.setInput('row', row);
    await show(coupon_id);
    expect(text()).toContain(shown);
  });

  it('stays when a reload fails, and follows a reloaded record except where the customer has changed it', async () => {
    await replies[0]!('Oil');
    void page.componentInstance.record.reload();
    await replies[1]!(null);
    expect(text()).toBe('Oil: Oil');
    page.componentInstance.form.coupon_title = '';
    void page.componentInstance.record.reload();
    await replies[2]!('Brakes');
    expect(text()).toBe('Brakes:');
  });

  it('reloads by itself when it is invalidated, and then never shows the old record', async () => {
    const cached = cached_value<Coupon>('coupon 1');
    void cached.invalidate();
    await replies[0]!('Oil');
    expect(text()).toContain('Loading');
    await replies[1]!('Brakes');
    expect(text()).toBe('Brakes: Brakes');
  });

  it.each([
    ['stays on screen', 'keep', 'Oil: Oil'],
    ['is hidden if it may be wrong', 'empty', 'This didn’t load'],
  ] as const)('%s when it is invalidated and the reload gets no reply', async (_what, without_reply, shown) => {
    await replies[0]!('Oil');
    const reloaded = cached_value<Coupon>('coupon 1').invalidate(without_reply);
    await vi.waitFor(() => expect(replies).toHaveLength(2));
    await replies[1]!(null);
    expect(text()).toContain(shown);
    expect(await reloaded).toBe(false);
  });

  it('appears again, with edits, when a page opened after a change and got no reply', async () => {
    await replies[0]!('Oil');
    const cached = cached_value<Coupon>('coupon 1');
    page.destroy();
    void cached.invalidate();
    page = TestBed.createComponent(CouponForm);
    await show('1');
    expect(text()).toContain('Loading');
    cached.change((coupon) => ({ ...coupon, coupon_title: 'Used oil' }));
    await replies[1]!(null);
    expect(text()).toBe('Used oil: Used oil');
  });

  it('isn’t requested again when only the token to send has changed', async () => {
    page.componentInstance.token.set('new');
    await page.whenStable();
    expect(replies).toHaveLength(1);
  });

  it('reloads once when a change ends with a navigation to another page that shows it', async () => {
    await replies[0]!('Oil');
    const reloaded = cached_value<Coupon>('coupon 1').invalidate();
    page.destroy();
    page = TestBed.createComponent(CouponForm);
    await show('1');
    await reloaded;
    expect(text()).toContain('Loading');
    expect(replies).toHaveLength(2);
  });

  it('switches to another record without the entries for the first, or a late reply for it', async () => {
    await replies[0]!('Oil');
    void page.componentInstance.record.reload();
    page.componentInstance.form.coupon_title = 'Mine';
    await show('2');
    expect(text()).toContain('Loading');
    await replies[1]!('Late oil');
    expect(text()).toContain('Loading');
    await replies[2]!('Tires');
    expect(text()).toBe('Tires: Tires');
    await show('1');
    expect(text()).toBe('Late oil: Late oil');
  });
});
