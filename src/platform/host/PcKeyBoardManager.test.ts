/*
 * Sends made-up key events to the window and compares what a PcKeyBoardManager tells its handlers,
 * logged with + for down and - for up.
 */
import { expect, test } from 'vitest';
import { PcKeyBoardEvent, PcKeyBoardManager, PcKeyCode } from './PcKeyBoardManager';

const happen = (type: string, code = '', more: object = {}): Event => {
  // Without `cancelable`, `preventDefault` would do nothing and `defaultPrevented` stay false.
  const event = Object.assign(new Event(type, { cancelable: true }), { code, ...more });
  dispatchEvent(event);
  return event;
};

test('keys are told once, by their place, and count as let go when the window loses the keyboard', () => {
  const keys = new PcKeyBoardManager();
  const heard: string[] = [];
  const stops = [
    keys.on(PcKeyBoardEvent.PCKeyDown, ({ keyCode }) => heard.push(`+${keyCode}`)),
    keys.on(PcKeyBoardEvent.PCKeyUp, ({ keyCode }) => heard.push(`-${keyCode}`)),
  ];
  happen('keydown', 'KeyW', { key: 'Process' });
  happen('keydown', 'KeyW', { repeat: true });
  happen('keydown', 'KeyR', { ctrlKey: true });
  expect(happen('keydown', 'F5').defaultPrevented).toBe(true);
  happen('keyup', 'F5');
  // W is still held here, so the blur tells its release; the keyup that follows finds nothing held
  // and adds no second one.
  happen('blur');
  happen('keyup', 'KeyW');
  expect(heard).toEqual([`+${PcKeyCode.W}`, '+F5', '-F5', '-W']);
  for (const stop of stops) stop();
  // The listeners stay, but without a keydown handler F5 keeps its usual action.
  expect(happen('keydown', 'F5').defaultPrevented).toBe(false);
  expect(heard).toHaveLength(4);
});
