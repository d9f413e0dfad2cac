import { PlaceChoice } from './place-choice';

/** A choice between places whose hours load when the test calls `answer`. */
function choice() {
  const answers = new Map<string, (hours: string | null) => void>();
  const place = new PlaceChoice<string>((id) => new Promise((resolve) => answers.set(id, resolve)));
  const answer = async (id: string, hours: string | null) => {
    answers.get(id)!(hours);
    await Promise.resolve();
  };
  return { place, answer };
}

test('a late reply never shows one place’s hours under another’s name', async () => {
  const { place, answer } = choice();
  void place.choose('station');
  void place.choose('airport');
  await answer('airport', 'always');
  await answer('station', 'mornings');
  expect([place.id(), place.shown()]).toEqual(['airport', 'always']);
});

test('if a place’s hours fail to load, the previous place stays chosen', async () => {
  const { place, answer } = choice();
  void place.choose('station');
  await answer('station', 'mornings');
  void place.choose('airport');
  expect(place.loading()).toBe(true);
  await answer('airport', null);
  expect([place.id(), place.shown(), place.loading()]).toEqual(['station', 'mornings', false]);
});
