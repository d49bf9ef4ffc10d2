/*
 * Types into a TextInput through its TypedField, the field that has the keyboard, and compares the
 * text, the focus and the calls of listeners. A small skin registered at load time supplies the
 * text and prompt parts, so it must be in the theme before the first input is made. Each test gets
 * a new stage, input and list of heard changes.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { clock } from '#platform/services/Clock';
import { Label } from '#platform/ui/Label';
import { theme } from '#platform/ui/skin/theme';
import { TestStage } from '../../../tests/harness/stage';
import { EditableText, isTypingOn } from './text/EditableText';
import { TypedField } from './text/TypedField';
import { TextInput } from './TextInput';

/**
 * Insets of 5 in a skin of 200 by 30 let the text start at x = 5, which is why taps at 5 and 190
 * hit its two ends.
 */
const inside = { left: 5, right: 5, top: 5, bottom: 5 };
theme.defineElements({ TestEditableText: EditableText, TestPrompt: Label } as never);
// TextInput looks for this skin name by default. Without a `textDisplay` part its constructor
// would add a bare EditableText, and there would be no prompt to check.
theme.load({
  textStyles: {},
  skins: {
    TextInputSkin: {
      width: 200,
      height: 30,
      children: [
        { type: 'TestPrompt', name: 'promptDisplay', set: inside },
        { type: 'TestEditableText', name: 'textDisplay', set: inside },
      ],
    },
  },
});

let stage: TestStage;
let input: TextInput;
let heard: string[];
beforeEach(async () => {
  stage = await TestStage.create(400, 200);
  input = stage.add(new TextInput());
  heard = [];
  // Hears only what the player types; a text set by code, as most tests do first, leaves the list
  // empty.
  input.onChange((text) => heard.push(text));
});
afterEach(() => {
  stage.destroy();
  clock.clear();
});

/**
 * Looked up anew at every use, because taps, tabs and disposal change which field is current.
 */
const field = (): TypedField => {
  if (!TypedField.current) throw new Error('no field has the keyboard');
  return TypedField.current;
};

it('takes the keyboard at a tap, puts the caret there, and gives it back at a tap elsewhere', () => {
  input.text = 'abcdef';
  const gone = vi.fn();
  input.onBlur(gone);
  stage.tap({ x: 5, y: 15 });
  field().type('0');
  stage.tap({ x: 190, y: 15 });
  field().type('9');
  // Each change reports the whole text, and 'abcdef' is missing because code set it.
  expect([input.text, heard]).toEqual(['0abcdef9', ['0abcdef', '0abcdef9']]);
  stage.tap({ x: 300, y: 100 });
  expect([TypedField.current, gone.mock.calls.length]).toEqual([undefined, 1]);
});

it('types another number in place of the old one, and into it after a second tap', () => {
  input.restrict = '0-9';
  input.text = '10';
  stage.tap({ x: 190, y: 15 });
  // The first tap on a number leaves it to be replaced as a whole, unlike the letters in the test
  // above. The second tap, with the field already open, sets the caret behind the 2.
  field().type('2');
  expect(input.text).toBe('2');
  stage.tap({ x: 190, y: 15 });
  field().type('5');
  expect(input.text).toBe('25');
});

it('opens at the end of a touch, since the touch may turn out to scroll', () => {
  const finger = { pointerType: 'touch' } as const;
  stage.press({ x: 50, y: 15 }, finger);
  expect(TypedField.current).toBeUndefined();
  stage.release({ x: 50, y: 15 }, finger);
  expect(TypedField.current).toBeDefined();
});

it('shows a word while it is put together, and limits it only when it is done', () => {
  input.maxChars = 2;
  input.focus();
  // Brackets mark what is shown, plain entries what `onChange` reports, so one list proves the
  // order of both. The limit of 2 cuts the three characters only after the last step, and the
  // change is heard once, with the final text.
  input.textDisplay.onTextShown(() => heard.push(`(${input.text})`));
  field().compose('ni', 'nihao', '你好吗');
  expect(heard).toEqual(['(ni)', '(nihao)', '(你好吗)', '(你好)', '你好']);
});

it('keeps forbidden characters and what is too long out, also in the middle and from the clipboard', () => {
  input.restrict = '0-9';
  input.maxChars = 5;
  input.text = '1289';
  input.focus();
  field().select(2, 2);
  // The x and the line break are dropped, leaving 345. Four of five places are taken, so only the
  // 3 fits, and the caret moves from 2 to 3.
  field().type('x3\n45');
  expect([input.text, field().selectionEnd]).toEqual(['12389', 3]);
  field().press('Backspace');
  expect(input.text).toBe('1289');
});

it('goes to the next field at a tabulator, and ends with its window', () => {
  const next = stage.add(new TextInput());
  next.y = 50;
  input.focus();
  field().press('Tab');
  expect([input.textDisplay.focused, next.textDisplay.focused]).toEqual([false, true]);
  next.visible = false;
  // Hiding a field takes a step of the stage to end the typing, whereas `dispose` below ends it at
  // once.
  stage.step();
  expect(TypedField.current).toBeUndefined();
  next.visible = true;
  next.focus();
  next.dispose();
  expect(TypedField.current).toBeUndefined();
});

it('keeps what is typed on from the game for a moment when its window closes under the player, and only then', () => {
  // 2100 milliseconds outlast the moment, as the end of this test shows, so none is running at the
  // first check.
  stage.step(2100);
  stage.tap({ x: 50, y: 15 });
  stage.tap({ x: 300, y: 100 });
  expect(isTypingOn()).toBe(false);
  stage.tap({ x: 50, y: 15 });
  // The field still has the keyboard here. Before, a tap elsewhere had ended the typing, which
  // starts no such moment.
  input.dispose();
  expect(isTypingOn()).toBe(true);
  stage.step(2100);
  expect(isTypingOn()).toBe(false);
});

it('says what to type while it is empty, and hides passwords', () => {
  input.prompt = '请输入名字';
  expect(input.promptDisplay).toMatchObject({ text: '请输入名字', visible: true });
  input.password = true;
  input.text = 'secret';
  stage.settle();
  expect(input.promptDisplay?.visible).toBe(false);
  // Reads the labels that are drawn, not `input.text`: six bullets stand for the six letters.
  const texts = input.textDisplay.children.filter((child) => child instanceof Label).map(({ text }) => text);
  expect(texts).toEqual(['••••••']);
});
