/*
 * Checks the sizes that the stage, its content and the page get on different screens, and the
 * bounds set by notch, menu button and keyboard. Settings and browser globals are stubbed, and the
 * content functions feed `calculateStageSize` as they would for a mouse or a touch screen. The
 * module under test remembers the last page size and whether insets were adapted; the cleanup
 * after a test resets neither.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { clock } from '#platform/services/Clock';
import {
  calculateStageSize,
  mouseContent,
  pageSize,
  type ScaleMode,
  sightBottom,
  touchContent,
} from './screen';

const content = { width: 1280, height: 720 };
afterEach(() => {
  clock.clear();
  vi.unstubAllGlobals();
});

test('the stage fits the screen, in whole and even sizes', () => {
  const phone = [1334, 750] as const;
  // In the first case y is 750 / 720, so the width becomes 1334 / y = 1280.64, rounded to 1281 and
  // made even: 1282. `gameWidth` caps the stage after the shown size is set, which therefore stays
  // 1334.
  const cases: [ScaleMode, readonly [number, number], settings: object, stage: number[], shown: number[]][] =
    [
      ['fixedWide', phone, {}, [1282, 720], [1334, 750]],
      ['fixedWide', phone, { gameWidth: 1200 }, [1200, 720], [1334, 750]],
      ['fixedWide', [1024, 768], { gameHeight: '800' }, [1280, 800], [1024, 768]],
      ['fixedNarrow', [1024, 768], {}, [1280, 960], [1024, 768]],
      ['showAll', [1000, 1000], {}, [1280, 720], [1000, 564]],
      ['noBorder', [1000, 1000], {}, [1280, 720], [1778, 1000]],
      ['noScale', [1001, 700], {}, [1002, 700], [1002, 700]],
    ];
  for (const [mode, [width, height], settings, stage, shown] of cases) {
    vi.stubGlobal('js_gameVars', settings);
    const size = calculateStageSize(mode, { width, height }, content);
    expect([size.stageWidth, size.stageHeight], mode).toEqual(stage);
    expect([size.displayWidth, size.displayHeight], mode).toEqual(shown);
  }
  vi.stubGlobal('js_gameVars', {});
  // A ratio with a zero divisor counts as 0, so empty content gives a width of 0 and not Infinity
  // or NaN.
  expect(
    calculateStageSize('fixedWide', { width: 100, height: 100 }, { width: 0, height: 0 }).stageWidth,
  ).toBe(0);
});

test('a screen that is wider than the settings allow shows everything larger', () => {
  vi.stubGlobal('js_gameVars', { gameWidth: 1440 });
  const sizesOn = (width: number, height: number): number[] => {
    const screen = { width, height };
    return Object.values(calculateStageSize('showAll', screen, mouseContent(screen)));
  };
  // The scale is 1920 / 1440 = 1.33, which turns 1080 into 810.
  expect(sizesOn(1920, 1080)).toEqual([1440, 810, 1920, 1080]);
  expect(sizesOn(1280, 720)).toEqual([1280, 720, 1280, 720]);
  // Here the height sets the scale: 1440 * 16 / 9 / 1440 = 1.78 keeps 810 rows, and the width may
  // pass 1440, at 1935 made even.
  expect(sizesOn(3440, 1440), 'never lower than that').toEqual([1936, 810, 3440, 1440]);
});

test('small touch screens show a lower stage, on which texts can be read', () => {
  const stageOn = (width: number, height: number): number[] => {
    const screen = { width, height };
    const { stageWidth, stageHeight } = calculateStageSize('fixedWide', screen, touchContent(screen));
    return [stageWidth, stageHeight];
  };
  // 390 / 0.7 gives 557, which is raised to 560; the width is then 844 * 560 / 390 = 1212.
  expect(stageOn(844, 390)).toEqual([1212, 560]);
  expect(stageOn(740, 360), 'never lower than a window').toEqual([1152, 560]);
  expect(stageOn(932, 430)).toEqual([1332, 614]);
  expect(stageOn(1024, 768), 'a tablet').toEqual([1280, 960]);
});

// The order of the calls matters, since `pageSize` compares with the size it returned last.
test("a phone's keyboard leaves the picture its size, a turned phone doesn't", () => {
  const heightOn = (innerWidth: number, innerHeight: number, tagName: string, coarse = true): number => {
    const page = { innerWidth, innerHeight, document: { activeElement: { tagName } } };
    for (const [name, value] of Object.entries(page)) vi.stubGlobal(name, value);
    vi.stubGlobal('matchMedia', () => ({ matches: coarse }));
    return pageSize().height;
  };
  expect(heightOn(844, 390, 'BODY')).toBe(390);
  expect(heightOn(844, 190, 'INPUT')).toBe(390);
  // Another width means that the phone was turned, so the new size counts even while somebody
  // types.
  expect(heightOn(600, 190, 'INPUT')).toBe(190);
  // Sets the remembered size back to 844 by 390, from which the next call is a lowering.
  expect(heightOn(844, 390, 'BODY')).toBe(390);
  expect(heightOn(844, 300, 'INPUT', false), 'a window made smaller').toBe(300);
});

test("the mini-game runtime's notch and menu button become stage pixels once", () => {
  const settings = { isWX: 1, adaptationBang: 30, wxSystemInfo: { screenWidth: 800 } };
  vi.stubGlobal('js_gameVars', settings);
  vi.stubGlobal('miniGame', { menuButton: () => ({ left: 700, bottom: 40 }) });
  // The scale is 360 / 720 = 0.5, so the notch of 30 becomes 60; a second conversion would make it
  // 120.
  for (let i = 0; i < 2; i++) calculateStageSize('fixedWide', { width: 800, height: 360 }, content);
  // The menu button is read 2500 ms later: (800 - 700 + 20) / 0.5 = 240, and 40 / 0.5 = 80.
  clock.advance(2600);
  expect(settings).toMatchObject({ adaptationBang: 60, adaptationMenuBtn: 240, menuBtnBottom: 80 });
});

test('a keyboard that lies over the page ends what is in sight, unless the player has zoomed', () => {
  const sightWith = (visualViewport: object | undefined): number => {
    for (const [name, value] of Object.entries({ innerHeight: 390, visualViewport }))
      vi.stubGlobal(name, value);
    return sightBottom();
  };
  expect(sightWith(undefined)).toBe(390);
  expect(sightWith({ height: 190, offsetTop: 0, scale: 1 })).toBe(190);
  expect(sightWith({ height: 190, offsetTop: 40, scale: 1 }), 'the page has been pushed up').toBe(230);
  // A scale of 2 means zoom, so the lower height says nothing about a keyboard and the whole 390
  // count.
  expect(sightWith({ height: 195, offsetTop: 0, scale: 2 })).toBe(390);
});
