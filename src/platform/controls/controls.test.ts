/*
 * Runs the bar, slider, tabs and web frame on a small test stage, with skins made of plain
 * rectangles and labels. The theme is loaded once for all tests, while each test gets its own
 * stage of 400 by 200 and destroys it afterwards. Input goes through the stage as drags and taps,
 * and the checks read back values, places and what listeners heard. The expected pixels follow
 * from the sizes in these skins, so a change there changes the numbers below.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { clock } from '#platform/services/Clock';
import { Label } from '#platform/ui/Label';
import { Rect } from '#platform/ui/Rect';
import { theme } from '#platform/ui/skin/theme';
import { TestStage } from '../../../tests/harness/stage';
import { ProgressBar } from './ProgressBar';
import { HSlider } from './HSlider';
import { TabBar } from './TabBar';
import { WebFrame } from './WebFrame';

/**
 * The name is how a control finds its part: the tests read the same parts back as view.thumb and
 * view.labelDisplay.
 */
const bar = (set: Record<string, unknown>, name: string) => ({ type: 'TestRect', name, set });
/**
 * Ties a part to all four sides, so it takes its size from the control.
 */
const fill = { left: 0, right: 0, top: 0, bottom: 0 };
theme.defineElements({ TestRect: Rect, TestLabel: Label } as never);
theme.load({
  textStyles: {},
  skins: {
    ProgressBarSkin: {
      children: [
        bar({ ...fill, fill: 0x333333 }, 'track'),
        bar({ ...fill, fill: 0xcc3333 }, 'thumb'),
        { type: 'TestLabel', name: 'labelDisplay' },
      ],
    },
    HSliderSkin: { children: [bar({ ...fill }, 'track'), bar({ width: 20, height: 20 }, 'thumb')] },
    TabButtonSkin: {
      width: 80,
      height: 30,
      children: [{ type: 'TestLabel', name: 'labelDisplay', states: { selected: { textColor: 0xff0000 } } }],
    },
  },
});

let stage: TestStage;
beforeEach(async () => {
  stage = await TestStage.create(400, 200);
});
afterEach(() => {
  stage.destroy();
  clock.clear();
});

it('shows a part of the bar in each direction', () => {
  const view = stage.add(new ProgressBar());
  view.setSize(100, 20);
  view.value = 25;
  // 25 of 100 is a quarter: 25 of the 100 pixels across, or 5 of the 20 down. Left and up start
  // from the far edge, at 100 - 25 = 75 and 20 - 5 = 15.
  const shown = { right: [0, 0, 25, 20], left: [75, 0, 25, 20], down: [0, 0, 100, 5], up: [0, 15, 100, 5] };
  for (const [direction, expected] of Object.entries(shown)) {
    view.direction = direction as keyof typeof shown;
    stage.settle();
    const { x, y, width, height } = view.thumb?.getBounds() ?? { x: 0, y: 0, width: 0, height: 0 };
    expect([direction, x, y, width, height]).toEqual([direction, ...expected]);
  }
  expect(view.labelDisplay?.text).toBe('25/100');
  view.moveTo(500, 100);
  stage.step(200);
  // The goal of 500 lies beyond the maximum, so the value stops at 100.
  expect(view.value).toBe(100);
  view.value = 0;
  expect(view.thumb?.visible).toBe(false);
});

it('slides in steps, and tells only what the hand does', () => {
  const view = stage.add(new HSlider());
  Object.assign(view, { width: 220, height: 20, minimum: 1, maximum: 11, snapInterval: 2 });
  const heard = vi.fn();
  view.onChange(heard);
  view.value = 8;
  // Steps count from the minimum: 1, 3, 5, 7, 9, 11. 8 lies halfway and goes up to 9. The thumb
  // can travel 220 - 20 = 200 pixels, and (9 - 1) / 10 of that is 160.
  expect([view.value, view.thumb?.x]).toEqual([9, 160]);
  // The press hits the thumb, which spans 160 to 180, and moves it 80 to the left: 80 / 200 * 10 +
  // 1 = 5. That the hand leaves the slider downwards does not matter.
  stage.drag({ x: 165, y: 10 }, { x: 85, y: 50 });
  expect([view.value, view.thumb?.x, heard.mock.lastCall]).toEqual([5, 80, [5]]);
  stage.tap({ x: 215, y: 10 });
  expect(view.value).toBe(11);
});

it('selects tabs by tap, and tells that once', () => {
  const tabs = stage.add(new TabBar<string>());
  tabs.dataProvider = ['装备', '技能', '属性'];
  tabs.selectedIndex = 0;
  const heard = vi.fn();
  tabs.onChange(({ itemIndex }) => heard(itemIndex));
  stage.tap({ x: 100, y: 10 });
  stage.tap({ x: 100, y: 10 });
  tabs.selectedIndex = 2;
  // Only the first tap is heard: the second changes nothing, and the choice of 2 comes from code.
  expect([heard.mock.calls, tabs.rowOf(1)?.currentState, tabs.rowOf(2)?.currentState]).toEqual([
    [[1]],
    'up',
    'selected',
  ]);
});

it('lays a web page over its place while it shows, and takes web addresses only', () => {
  const page = { src: '', style: {} as CSSStyleDeclaration, remove: vi.fn() };
  const append = vi.fn();
  // The copy inherits from the real document, so only createElement and body are replaced.
  vi.stubGlobal(
    'document',
    Object.assign(Object.create(document), { createElement: () => page, body: { append } }),
  );
  const view = stage.add(new WebFrame());
  Object.assign(view, { x: 20, width: 100, height: 50, url: 'javascript:alert(1)' });
  // An address that is not of the web does not even bring an element into the page.
  expect(append).not.toHaveBeenCalled();
  view.url = 'https://pay.example/1';
  stage.step();
  expect([view.url, page.style]).toMatchObject([
    'https://pay.example/1',
    { visibility: 'visible', left: '20px', width: '100px' },
  ]);
  view.visible = false;
  stage.step();
  expect(page.style.visibility).toBe('hidden');
  view.dispose();
  expect(page.remove).toHaveBeenCalledOnce();
  vi.unstubAllGlobals();
});
