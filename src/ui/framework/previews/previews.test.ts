/*
 * Runs figures, effects and the look panel in a started game with small made-up tables, and checks
 * which models are asked for, what stands in the group and what is left at the end. Model numbers
 * differ from item to item, so a number in an expected list tells which row it came from. Loading
 * is asynchronous: tests that need a loaded animation wait for its `bodyHeight` before they go on.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { versions } from '#config/GameVersionController';
import { Capability } from '#logic/Capability';
import { Group } from '#platform/ui/Group';
import { cm, gd, uim } from '#registry';
import { AnimationPlayer } from '#scene/animation/AnimationPlayer';
import { Part } from '#scene/animation/Part';
import { LookPanel } from '../tips/LookPanel';
import { screenEffects } from './screenEffects';
import { UIPlayerAnimation } from './UIPlayerAnimation';
import { UISceneEffectAnimation } from './UISceneEffectAnimation';

const SWORD = 1;
const COAT = 2;
const SHIELD = 3;
const WING = 4;
const STRANGE_COAT = 5;
const DRESS_BOX = 6;
const tables = {
  item: {
    [SWORD]: { 17: '2101' },
    [COAT]: { 17: '1111#1112', 18: '77' },
    [SHIELD]: { 17: '3101' },
    [WING]: { 17: '4101' },
    [STRANGE_COAT]: { 17: '1500' },
    [DRESS_BOX]: { 17: '1700', 22: '7' },
  },
  title: {
    7: { id: 7, type: 1, model: '1700#1701' },
    8: { model: '1700#1701', showWeapon: 1, showDun: 1 },
    9: { model: '1800', roles: 2 },
  },
  global: { 42855: { value: `${STRANGE_COAT}` } },
  effect: { 60: { model: 9101, show: 80, blendmode: 'add' } },
};

let game: Game;
let group: Group;
beforeEach(async () => {
  // Each test gets a fresh game and group; vitest runs the returned function after the test, which
  // ends the game.
  game = await startGame({ tables });
  group = game.stage.add(new Group());
  return () => game.end();
});

test('a figure wears what a player wears, as far as the look lets it show', () => {
  const put = vi.spyOn(AnimationPlayer.prototype, 'addType');
  const figure = new UIPlayerAnimation(group);
  const partsOf = (...looks: [clothes: number, fashion: number]): [number[], boolean] => {
    put.mockClear();
    const [clothes, fashion] = looks;
    figure.wear({ sex: 2, weapon: SWORD, clothes, shield: SHIELD, wing: WING, fashionId: fashion });
    // The bare figure behind the clothes goes through the same spied method, so its calls are
    // recorded too; parts with model 0 and model 9002 are left out of the comparison.
    const shown = put.mock.calls.filter(([, model]) => model > 0 && model !== 9002);
    return [shown.map(([, model]) => model), figure.uiSkinsBg !== null];
  };
  // Sex 2 takes the second model of '1111#1112', and 77 comes from column 18 of the coat.
  expect(partsOf(COAT, 0)).toEqual([[1112, 77, 5102, 4101, 2101, 3101], true]);
  // Look 8 has showWeapon and showDun at 1, and here sword 2101 and shield 3101 are missing; look
  // 9 has neither field and keeps both.
  expect(partsOf(COAT, 8)).toEqual([[1701, 5102, 4101], true]);
  expect(partsOf(COAT, 9)).toEqual([[1800, 2101, 3101], false]);
  // This coat is the one named in global row 42855; neither headgear 5102 nor a bare figure is
  // expected with it.
  expect(partsOf(STRANGE_COAT, 0)).toEqual([[1500, 4101, 2101, 3101], false]);
  figure.x = 40;
  // One child after four outfits: every `wear` drops the former figure and its base first.
  expect([figure.animal?.x, group.children.length]).toEqual([40, 1]);
  // The window's end is the figure's.
  group.dispose();
  expect(figure.animal).toBeNull();
});

test('who tries on a dress beside its tooltip keeps her hair', () => {
  gd.player.sex = 2;
  const put = vi.spyOn(AnimationPlayer.prototype, 'addType');
  expect(LookPanel.within(group).draw(cm.item[DRESS_BOX]!, { ofTitle: true })).toBe(true);
  // The box's own column 17 says 1700; 1701 is the second model of title row 7, the number in its
  // column 22.
  expect(put.mock.calls).toEqual(
    expect.arrayContaining([
      [Part.BODY, 1701],
      [Part.HEADGEAR, 5102],
    ]),
  );
});

test('a figure comes at once, also when the world waits for the same clothes behind a window', async () => {
  Capability.onBack = true;
  const inWorld = AnimationPlayer.create();
  inWorld.addType(Part.BODY, 1931);
  const figure = new UIPlayerAnimation(group);
  figure.showModels({ body: 1931 });
  // The figure has no height until its clothes are loaded, so 90 means they have come although
  // `onBack` is still set.
  await vi.waitFor(() => expect(figure.animal?.bodyHeight).toBe(90));
  Capability.onBack = false;
});

test('what the world shows stands in for the large figure of a window, which is as high', async () => {
  const inWorld = AnimationPlayer.create();
  inWorld.addType(Part.BODY, 1932);
  await vi.waitFor(() => expect(inWorld.bodyHeight).toBe(90));
  vi.spyOn(versions, 'stored').mockReturnValue({ v: '', s: 1 });
  // With `fine` 3 the frame's numbers count a third: top -270 / 3 = -90, and a height of 6 / 3 = 2
  // puts the bottom at -88.
  const sheet = {
    image: '1.png',
    fine: 3,
    frames: [[0, 0, 8, 6, -12, -270]],
    actions: { 1: { directions: { 4: [0] } } },
  };
  vi.mocked(fetch).mockResolvedValueOnce(Response.json(sheet));
  const figure = new UIPlayerAnimation(group);
  figure.showModels({ body: 1932 });
  const reach = () => figure.animal?.reach;
  // Read without waiting, so this is still the world's picture with its bottom at -82; the
  // figure's own sheet follows below.
  expect(reach()).toMatchObject({ top: -90, bottom: -82 });
  await vi.waitFor(() => expect(reach()).toMatchObject({ top: -90, bottom: -88 }));
});

test('an effect plays as its row tells, and goes at its end', async () => {
  const tell = vi.spyOn(console, 'error').mockImplementation(() => {});
  const effect = new UISceneEffectAnimation();
  effect.init(group, 61);
  // Row 61 isn't in the tables: `init` reports it and returns before anything is added.
  expect([tell.mock.calls, group.children.length]).toEqual([[['effect配置中没有61']], 0]);
  effect.init(group, 60, 0, undefined, 1);
  // Percent 0 falls back to the row's `show`, 80, hence 0.8.
  expect([effect.animal?.scale.x, effect.animal?.blendMode]).toEqual([0.8, 'add']);
  await vi.waitFor(() => expect(effect.animal?.bodyHeight).toBe(90));
  game.stage.step(1000);
  expect([effect.animal, group.children.length]).toEqual([null, 0]);
});

test('effects play once over everything, and leave nothing behind', async () => {
  const layer = uim.layer(2000);
  screenEffects.playOnce(60, 2000, { x: 10, y: -20, centred: true });
  screenEffects.playOnce('resource/assets/eff/none', 2000, { x: 0, y: 0 });
  // Centred on a stage of 1280 by 720: 640 + 10 and 360 - 20.
  expect(layer.children[0]?.position).toMatchObject({ x: 650, y: 340 });
  await vi.waitFor(() => expect((layer.children[0] as AnimationPlayer).bodyHeight).toBe(90));
  // Goes past the 10000 that a clip without frames is given before it is disposed.
  game.stage.step(11_000);
  expect(layer.children).toEqual([]);
});
