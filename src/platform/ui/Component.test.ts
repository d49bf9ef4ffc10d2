/*
 * Builds components from two small skins on a test stage and drives them with simulated touches.
 * The skins name their element types as text, so the classes are registered with the theme before
 * anything is created. `Window` stands for a typical view: the skin's named parts appear as its
 * fields.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { TestStage } from '../../../tests/harness/stage';
import { Button } from './Button';
import { Component } from './Component';
import { Label } from './Label';
import { RadioButton } from './RadioButton';
import { RadioButtonGroup } from './RadioButtonGroup';
import { theme } from './skin/theme';
import { ToggleButton } from './ToggleButton';
import { onTap } from './touch';

const classes = { Button, Component, Label, RadioButton, RadioButtonGroup };
let stage: TestStage;
beforeEach(async () => {
  stage = await TestStage.create(300, 200);
  theme.defineElements(classes);
  theme.load({
    textStyles: {},
    skins: {
      TestButton: {
        width: 80,
        height: 30,
        children: [
          {
            type: 'Label',
            name: 'labelDisplay',
            set: { size: 16 },
            states: { down: { size: 15 }, disabled: { alpha: 0.5 } },
          },
        ],
      },
      TestWindow: {
        width: 200,
        height: 100,
        children: [
          { type: 'Button', name: 'btn_ok', skin: 'TestButton', set: { right: 10, label: '确定' } },
          ...[0, 1].map((value) => ({
            type: 'RadioButton',
            name: `tab${value}`,
            skin: 'TestButton',
            set: { value, x: 90 * value, y: 50 },
            refs: { group: 'tabs' },
          })),
          { type: 'RadioButtonGroup', name: 'tabs' },
        ],
      },
    },
  });
  // Vitest runs a function returned from `beforeEach` as the clean-up after the test.
  return () => stage.destroy();
});

class Window extends Component {
  declare btn_ok: Button;
  declare tab0: RadioButton;
  declare tab1: RadioButton;
  declare tabs: RadioButtonGroup;
  readonly created: string[] = [];
  constructor() {
    super('TestWindow');
  }
  protected override childrenCreated(): void {
    this.created.push(this.btn_ok.label);
  }
}

it('has its parts at once, in place, and tells once that it stands', () => {
  const window = new Window();
  // The button's place follows from its right margin: 200 - 80 - 10 = 110.
  expect([window.width, window.btn_ok.x, window.btn_ok.labelDisplay?.text]).toEqual([200, 110, '确定']);
  expect(window.created).toEqual([]);
  stage.add(window);
  // Added a second time to show that `childrenCreated` doesn't run again.
  stage.add(window);
  expect(window.created).toEqual(['确定']);
});

it('shows its state, and keeps what code has set besides', () => {
  const { btn_ok } = stage.add(new Window());
  const label = btn_ok.labelDisplay as Label;
  // The state "down" sets only the size, so this value must survive the press.
  label.alpha = 0.9;
  const tapped = vi.fn();
  onTap(btn_ok, tapped);
  stage.press(btn_ok);
  expect([label.size, label.alpha]).toEqual([15, 0.9]);
  stage.release(btn_ok);
  expect(label.size).toBe(16);
  btn_ok.enabled = false;
  stage.tap(btn_ok);
  // One call, from the press and release above; the tap on the disabled button adds none.
  expect([label.alpha, tapped.mock.calls.length]).toEqual([0.5, 1]);
  btn_ok.enabled = true;
  // Leaving "disabled" brings back the value that code had set, not the default of 1.
  expect(label.alpha).toBe(0.9);
  // Set by code, "down" becomes the resting state, so the button returns to it after the tap
  // instead of to "up".
  btn_ok.currentState = 'down';
  stage.tap(btn_ok);
  expect(label.size).toBe(15);
});

it('chooses one radio button of a group, and tells only of taps', () => {
  const { tab0, tab1, tabs } = stage.add(new Window());
  const chosen = vi.fn();
  tabs.onChange(chosen);
  // 0 is a real value here and must not be taken for no choice.
  tabs.selectedValue = 0;
  expect([tab0.selected, chosen.mock.calls.length]).toEqual([true, 0]);
  stage.tap(tab1);
  // The button is chosen already, so this tap changes nothing and isn't told.
  stage.tap(tab1);
  expect([tab0.selected, tab1.selected, chosen.mock.calls]).toEqual([false, true, [[1]]]);
});

it('toggles by taps', () => {
  const button = stage.add(new ToggleButton('TestButton'));
  const changed = vi.fn();
  button.onChange(changed);
  stage.tap(button);
  // A change by code isn't told; it only makes the next tap select again, hence true twice.
  button.selected = false;
  stage.tap(button);
  expect(changed.mock.calls).toEqual([[true], [true]]);
});
