/*
 * Runs `AttrComponent` and `ScrollerLabel` on a real stage of the test harness, where time passes
 * by `step`. A fresh game is started before each test, and the function returned from the setup
 * ends it.
 */
import { beforeEach, expect, test } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { Label } from '#platform/ui/Label';
import { Rect } from '#platform/ui/Rect';
import { AttrComponent } from './AttrComponent';
import { ScrollerLabel } from './ScrollerLabel';

const textstyle = { 4013: { textColor: '01f801' } };

let game: Game;
beforeEach(async () => {
  game = await startGame({ tables: { textstyle } });
  return () => game.end();
});

test('attribute names of three characters take the room of four', () => {
  const block = game.stage.add(new AttrComponent({ size: 20 }));
  // The middle character gives way to two wide spaces and is drawn by a label of its own. The
  // third line stands at 56, so a line is 28 high; the name of five characters stays whole.
  block.setInfo('<font color="#ff0000">生命值</font>：100<br>生命值上限：5<br>攻魔道：3');
  expect(block.nameTxt.text).toBe('生\u3000\u3000值：100\n生命值上限：5\n攻\u3000\u3000道：3');
  expect(block.middles.map(({ text, textColor, x, y }) => [text, textColor, x, y])).toEqual([
    ['命', 0xff0000, 31, 0],
    ['魔', expect.any(Number), 31, 56],
  ]);
  const plain = game.stage.add(new AttrComponent({ colour: 0x123456 }));
  plain.setInfo('<font color="#ff0000">魔法值</font>：8');
  expect(plain.middles[0]?.textColor).toBe(0x123456);
  expect(plain.nameTxt.textFlow.every(({ style }) => style?.textColor === 0x123456)).toBe(true);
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
  // Of these 1800 ms the text waits 500 and then runs for 1300 of its 2500, about half the way.
  game.stage.step(600 + 1200);
  expect(long.label.x).toBeLessThan(-20);
  expect([short.label.x, !!short.label.mask]).toEqual([0, false]);
  long.runs.text = '短';
  game.stage.step(1000);
  expect([long.label.x, !!long.label.mask]).toEqual([0, false]);
  long.runs.dispose();
  long.runs.text = '晚了';
  expect([long.label.text, ScrollerLabel.allLabelMap.get(1)?.size]).toEqual(['短', 1]);
  // The end of the label ends its runner too, and the last one takes the key out of the map.
  short.label.dispose();
  expect(ScrollerLabel.allLabelMap.has(1)).toBe(false);
});
