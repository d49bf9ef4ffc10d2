/** Half of the data comes when the hero stands in the world already. */
import { expect, test, vi } from 'vitest';
import { laterTable } from '#data/laterTable';
import { anotherGame, PlayedGame } from '../harness/played';

const [BAG, TARGET] = [541, 199];

/** The fields of later objects that the server, or play, has filled. */
function filled({ rooms }: PlayedGame): string[] {
  // JSON would write a Map or a Set as an empty object, whatever it holds. Spreading them into
  // arrays makes their contents count.
  const plain = (_: string, value: unknown): unknown =>
    value instanceof Map || value instanceof Set ? [...value] : value;
  const gd = rooms.gd as unknown as Record<string, Record<string, unknown>>;
  return Object.entries(laterTable).flatMap(([name, Type]) => {
    // A newly built object is the yardstick for what is unfilled; its observers and asked are left
    // out, here and in the filter below.
    const { observers: _, asked: _asked, ...fresh } = new Type() as unknown as Record<string, unknown>;
    const isFilled = (field: string): boolean =>
      JSON.stringify(fresh[field], plain) !== JSON.stringify(gd[name]![field], plain);
    return Object.keys(gd[name]!)
      .filter((field) => !['observers', 'asked'].includes(field) && isFilled(field))
      .map((field) => `${name}.${field}`);
  });
}

// Plays two games side by side, one whose features are held back and one that has them from the
// start. Both lose the connection and come back, so that they differ in the time of arrival; in
// the end the same fields must be filled in both.
test('what comes later is as if it had always been there', async () => {
  const failed = vi.spyOn(console, 'error');
  let arrive = (): void => {};
  // Keeps the resolver outside the promise, so the test itself decides when the features arrive.
  const features = new Promise<void>((done) => (arrive = done));
  const late = await PlayedGame.start('mobile', { features, veterans: true });
  const early = await anotherGame(late, 'mobile', { username: 'bob' });
  await late.pass(10_000);
  const isThere = (game: PlayedGame): boolean => 'activityDots' in game.rooms.gd;
  expect([isThere(late), isThere(early)]).toEqual([false, true]);
  // The line fails meanwhile, and the player wants to see his bag.
  for (const game of [late, early]) {
    game.cut();
    await game.press('重连');
  }
  await late.pass(3000);
  await late.press('背包');
  const { emIns, uim } = late.rooms;
  emIns.selectEntity(
    emIns.getEntities().find((entity) => entity.playerObject && entity !== emIns.firstPlayer)!.uid,
  );
  // Both requests came before the features, so neither window is open yet. They have to open after
  // the arrival without a second tap.
  expect([uim.getUI(BAG), uim.getUI(TARGET)]).toEqual([null, null]);
  arrive();
  await late.pass(40_000);
  expect([uim.getUI(BAG), uim.getUI(TARGET)]).not.toContain(null);
  expect(failed).not.toHaveBeenCalled();
  // This compares the names of the filled fields, not their values, as the two heroes are
  // different players.
  expect(filled(late)).toEqual(filled(early));
}, 300_000);
