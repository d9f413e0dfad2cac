/*
 * Checks through the rendered chooser that picking the same list item twice stores it once and
 * shows one notice.
 */
import { TestBed } from '@angular/core/testing';

import { CommonService } from '../../core/common';
import { UiService } from '../../core/popups/ui';
import { TagChooser } from './tag-chooser';

it('a reason from the list is added with all its fields, and only once', async () => {
  const say = vi.spyOn(TestBed.inject(UiService), 'show_alert').mockResolvedValue(undefined);
  // Status '0' puts the tag in the drop-down instead of among the buttons. Its symptom_id, '7',
  // has to come out as tag_id.
  const rattle = { id: '12', symptom_id: '7', name: 'Rattle: front left', common_status: '0' } as const;
  TestBed.inject(CommonService).appData = { shop_info: { symptoms_list: [rattle] } };
  const chooser = TestBed.createComponent(TagChooser);
  for (const [name, value] of Object.entries({ kind: 'reasons', chosen: [], notes: '', tells_repeats: true })) {
    chooser.componentRef.setInput(name, value);
  }
  await chooser.whenStable();
  const select = (chooser.nativeElement as HTMLElement).querySelector('ion-select')!;
  // The value is set before the event because the handler reads it from the event's target. It is
  // set anew on each call, so the second pick is a real repeat.
  const choose = () => {
    select.value = '12';
    select.dispatchEvent(new CustomEvent('ionChange'));
  };
  choose();
  choose();
  expect(chooser.componentInstance.chosen()).toEqual([
    { id: '12', tag_id: '7', name: 'Rattle: front left', type: 'selected_more' },
  ]);
  expect(say).toHaveBeenCalledExactlyOnceWith('This item is already selected');
});
