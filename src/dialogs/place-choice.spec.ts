import { PlaceChoice } from './place-choice';

/** A choice between places whose hours load when the test calls `respond`. */
function choice() {
  const requests = new Map<string, (hours: string | null) => void>();
  const place = new PlaceChoice<string>((id) => new Promise((resolve) => requests.set(id, resolve)));
  const respond = async (id: string, hours: string | null) => {
    requests.get(id)!(hours);
    await Promise.resolve();
  };
  return { place, respond };
}

test('a late reply never shows one place’s hours under another’s name', async () => {
  const { place, respond } = choice();
  void place.choose('station');
  void place.choose('airport');
  await respond('airport', 'always');
  await respond('station', 'mornings');
  expect([place.id(), place.shown()]).toEqual(['airport', 'always']);
});

test('if a place’s hours fail to load, the previous place stays chosen', async () => {
  const { place, respond } = choice();
  void place.choose('station');
  await respond('station', 'mornings');
  void place.choose('airport');
  expect(place.loading()).toBe(true);
  await respond('airport', null);
  expect([place.id(), place.shown(), place.loading()]).toEqual(['station', 'mornings', false]);
});
