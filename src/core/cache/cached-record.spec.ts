import { Component, input } from '@angular/core';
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
  readonly record = cached_record(() => ({
    cache: `coupon ${this.coupon_id()}`,
    action: 'get_single_coupon_details',
    send: { coupon_id: this.coupon_id() },
    read: (reply): Coupon => reply.single_coupon_data,
  }));
  readonly form = entries({ coupon_title: '', sub_title: 'None' }, this.record.value, this.coupon_id);
}

describe('a form over a record', () => {
  const answers: ((title: string | null) => Promise<void>)[] = [];
  let page: ComponentFixture<CouponForm>;
  const text = () => (page.nativeElement as HTMLElement).textContent.trim();
  const show = async (coupon_id: string) => {
    page.componentRef.setInput('coupon_id', coupon_id);
    await page.whenStable();
  };

  beforeEach(async () => {
    clear_cache();
    answers.length = 0;
    const ask = () =>
      new Promise((resolve) =>
        answers.push(async (coupon_title) => {
          resolve(coupon_title === null ? { status: 'lost' } : { ok: true, single_coupon_data: { coupon_title } });
          await new Promise((resolve) => setTimeout(resolve));
          await page.whenStable();
        }),
      );
    TestBed.configureTestingModule({ providers: [{ provide: ApiService, useValue: { ask } }] });
    page = TestBed.createComponent(CouponForm);
    await show('1');
  });

  it('is on its way, then failed, on its way again, and there', async () => {
    expect(text()).toContain('Loading');
    await answers[0]!(null);
    expect(text()).toContain('This didn’t load');
    void page.componentInstance.record.reload();
    await page.whenStable();
    expect(text()).toContain('Loading');
    await answers[1]!('Oil');
    expect(text()).toBe('Oil: Oil');
  });

  it('stays when a reload fails, and follows one that comes but for what the customer has changed', async () => {
    await answers[0]!('Oil');
    void page.componentInstance.record.reload();
    await answers[1]!(null);
    expect(text()).toBe('Oil: Oil');
    page.componentInstance.form.coupon_title = '';
    void page.componentInstance.record.reload();
    await answers[2]!('Brakes');
    expect(text()).toBe('Brakes:');
  });

  it('loads anew by itself when a change may have made it wrong, and never shows the old one as true', async () => {
    const kept = cached_value<Coupon>('coupon 1');
    void kept.invalidate();
    await answers[0]!('Oil');
    expect(text()).toContain('Loading');
    await answers[1]!('Brakes');
    expect(text()).toBe('Brakes: Brakes');
    const reloaded = kept.invalidate();
    await vi.waitFor(() => expect(answers).toHaveLength(3));
    await answers[2]!(null);
    expect(text()).toContain('This didn’t load');
    expect(await reloaded).toBe(false);
  });

  it('asks once when a change leads to another page that shows it too', async () => {
    await answers[0]!('Oil');
    const reloaded = cached_value<Coupon>('coupon 1').invalidate();
    page.destroy();
    page = TestBed.createComponent(CouponForm);
    await show('1');
    await reloaded;
    expect(text()).toContain('Loading');
    expect(answers).toHaveLength(2);
  });

  it('goes over to another record, whose answer alone counts, without what was entered for the first', async () => {
    await answers[0]!('Oil');
    void page.componentInstance.record.reload();
    page.componentInstance.form.coupon_title = 'Mine';
    await show('2');
    expect(text()).toContain('Loading');
    await answers[1]!('Late oil');
    expect(text()).toContain('Loading');
    await answers[2]!('Tires');
    expect(text()).toBe('Tires: Tires');
    await show('1');
    expect(text()).toBe('Late oil: Late oil');
  });
});
