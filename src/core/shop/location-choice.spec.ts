import { TestBed } from '@angular/core/testing';

import { ApiService } from '../server/api';
import { ApplicationStorageService } from '../device/application-storage';
import { CommonService } from '../common';
import { LocationChoice } from './location-choice';

const stores = [{ location_id: '11' }, { location_id: '12' }];
const chain = {
  is_multi_location: true,
  location_count: '2',
  first_location_id: '11',
  location_list_data_array: stores,
};

describe('the store in use', () => {
  const asked: string[] = [];
  let common: CommonService;
  let locations: LocationChoice;
  let next_reply: object;

  beforeEach(() => {
    localStorage.clear();
    asked.length = 0;
    const ask = async (action: string): Promise<object> => {
      asked.push(action);
      return { ok: true, ...next_reply };
    };
    TestBed.configureTestingModule({ providers: [{ provide: ApiService, useValue: { ask } }] });
    common = TestBed.inject(CommonService);
    locations = TestBed.inject(LocationChoice);
  });

  /** Dana has been at this store. */
  function was_at(store: string): void {
    if (store) locations.choose(store);
    Object.assign(common, { token: 'token-dana', appData: { shop_info: { shop_name: 'Before' } } });
  }

  it.each([
    ['stays', '11', chain, 'chosen', '11'],
    ['is still to be chosen', '', chain, 'choose', ''],
    ['has closed', '13', chain, 'choose', ''],
    ['is the only one of a chain', '', { ...chain, location_count: '1' }, 'chosen', '11'],
    ['is that of a shop without others', '', { is_multi_location: false }, 'chosen', '0'],
    ['is that of a chain whose list is empty', '', { ...chain, location_list_data_array: [] }, 'chosen', '0'],
    ['stays when the list is missing', '12', { ...chain, location_list_data_array: null }, 'chosen', '12'],
  ])('%s', async (_what, before, reply, outcome, after) => {
    was_at(before);
    next_reply = reply;
    expect(await locations.locate()).toBe(outcome);
    expect(common.location_id).toBe(after);
  });

  it('keeps its member signed in when it closes, and the device removes its details', async () => {
    was_at('13');
    next_reply = { ...chain, location_count: '1' };
    await locations.locate();
    expect(common).toMatchObject({ location_id: '11', signed_in: true });
    expect(asked).toEqual(['get_location_list']);
    expect(await TestBed.inject(ApplicationStorageService).get('APP_DATA_KEY')).toBeNull();
  });
});
