import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { Rect } from '#platform/ui/Rect';
import { gd } from '#registry';
import { UIBase } from '../UIBase';
import { AttrComponent } from './AttrComponent';
import { CostComponent } from './CostComponent';
import { ScrollerLabel } from './ScrollerLabel';
import { UseConsumption, type UseConsumptionRender } from './UseConsumption';
import { UseConsumptionOb } from './UseConsumptionOb';

const item = { 101: { 1: 3, 2: '止血散', 19: 'a' }, 102: { 1: 3, 2: '养气散', 19: 'b' } };
const textstyle = { 4007: { textColor: 'e8d9b8' }, 4013: { textColor: '01f801' } };
const ENOUGH = 0x01f801;
const LACKING = 0xff3b30;

let game: Game;
beforeEach(async () => {
  game = await startGame({ tables: { item, textstyle }, windows: { 9000: class extends UIBase {} } });
  gd.bag.itemCount[101] = 150;
  return () => game.end();
});
afterEach(() => vi.restoreAllMocks());

test('attribute names of three characters take the room of four', () => {
  const block = game.stage.add(new AttrComponent(20));
  block.setInfo('<font color="#ff0000">生命值</font>：100<br>生命值上限：5<br>攻魔道：3');
  expect(block.nameTxt.text).toBe('生\u3000\u3000值：100\n生命值上限：5\n攻\u3000\u3000道：3');
  expect(block.txtArr.map(({ text, textColor, x, y }) => [text, textColor, x, y])).toEqual([
    ['命', 0xff0000, 31, 0],
    ['魔', expect.any(Number), 31, 56],
  ]);
  block._color = 0x123456;
  block.setInfo('<font color="#ff0000">魔法值</font>：8', 1);
  expect([block.txtArr[0]?.textColor, block.imgArr.length]).toEqual([0x123456, 1]);
  expect(block.nameTxt.textFlow.every(({ style }) => style?.textColor === 0x123456)).toBe(true);
});

test('a cost line tells whether all of it is held', () => {
  const tell = vi.spyOn(console, 'error').mockImplementation(() => {});
  const group = game.stage.add(new Group());
  const line = new CostComponent(group);
  const texts = () => group.children.filter((child) => child instanceof Label).map(({ text }) => text);
  expect([line.setCost(''), texts()]).toEqual([true, ['消耗：无']]);
  expect([line.setCost('101#100&102#0'), texts()]).toEqual([false, ['消耗：', '100', '0']]);
  expect([line.setCost('101#100&999#5'), texts()]).toEqual([true, ['消耗：', '100']]);
  expect(tell).toHaveBeenCalledWith('error：item配置表中没有id:999的配置');
  expect(line.getWidth()).toBe(group.width);
});

test('a window keeps one cost display for each of its places', () => {
  const window = game.open(9000);
  const displays = (): UseConsumption[] =>
    window.children.filter((child) => child instanceof UseConsumption && child.visible) as UseConsumption[];
  window.addUseConsumption(new UseConsumptionOb('101#100&102#5', '费用：'), 300, 40);
  const [display] = displays();
  const rows = display?.grp.children as UseConsumptionRender[];
  expect(rows.map(({ detail }) => [detail.text, detail.textFlow[0]?.style?.textColor])).toEqual([
    ['100', ENOUGH],
    ['5', LACKING],
  ]);
  game.stage.settle();
  const { x } = display!.grp.toGlobal({ x: 0, y: 0 });
  expect(Math.abs(x + display!.grp.width / 2 - 300)).toBeLessThan(1);

  window.addUseConsumption(new UseConsumptionOb('101#1'), 10, 10);
  window.addUseConsumption2(new UseConsumptionOb('101#2'), 10, 10);
  expect(displays().length).toBe(2);
  window.addUseConsumption2(null, 0, 0);
  expect(displays()).toEqual([display]);
  window.clearUseConsumption();
  expect(displays()).toEqual([]);
});

test('a text that is too long runs through its frame, with the others of its key', () => {
  const frame = game.stage.add(new Rect());
  frame.setSize(60, 20);
  const make = () => {
    const label = game.stage.add(new Label());
    return { label, runs: new ScrollerLabel(label, frame, 1) };
  };
  const [long, short] = [make(), make()];
  long.runs.text = '一个长得放不下的名字';
  short.runs.text = '短';
  game.stage.step(600 + 1200);
  expect(long.label.x).toBeLessThan(-20);
  expect([short.label.x, !!short.label.mask]).toEqual([0, false]);
  long.runs.text = '短';
  game.stage.step(1000);
  expect([long.label.x, !!long.label.mask]).toEqual([0, false]);
  long.runs.dispose();
  long.runs.text = '晚了';
  expect([long.label.text, ScrollerLabel.allLabelMap.get(1)?.size]).toEqual(['短', 1]);
  short.label.dispose();
  expect(ScrollerLabel.allLabelMap.has(1)).toBe(false);
});
