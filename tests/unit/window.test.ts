/*
 * Measures one skinned window for speed and for memory. Before each test a fresh stage is created
 * with the theme and skins loaded; the function returned from the hook destroys it afterwards.
 */
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { beforeEach, expect, it } from 'vitest';
import { Component } from '#platform/ui/Component';
import { theme } from '#platform/ui/skin/theme';
import { compileSkins } from '../../tools/content/skins';
import { TestStage } from '../harness/stage';
import { useTheme } from '../harness/theme';

setFlagsFromString('--expose_gc');
/**
 * A new context sees `gc` only after the flag is set, so these two lines can't be swapped.
 */
const collectGarbage = runInNewContext('gc') as () => void;

let stage: TestStage;
beforeEach(async () => {
  useTheme();
  theme.load(compileSkins('tests/harness/overview.xml').finish());
  stage = await TestStage.create();
  return () => stage.destroy();
});

/** A window with all common looks: some 120 parts. */
function openAndClose(): number {
  const start = performance.now();
  const window = stage.add(new Component('OverviewWindowSkin'));
  stage.settle();
  const time = performance.now() - start;
  window.dispose();
  stage.settle();
  return time;
}

it('opens a large window in a few milliseconds, and leaves memory where it was', () => {
  // Both runs add to this list: 30 + 100 = 130 times, so the quickest tenth ends at index 13. The
  // total must stay divisible by ten to give a whole index.
  const times: number[] = [];
  const heapAfter = (openings: number): number => {
    for (let i = 0; i < openings; i++) times.push(openAndClose());
    collectGarbage();
    return process.memoryUsage().heapUsed;
  };
  const before = heapAfter(30);
  expect(heapAfter(100) - before).toBeLessThan(1_000_000);
  // The quickest tenth: other programs on the machine must not fail the test.
  expect(times.sort((a, b) => a - b)[times.length / 10]).toBeLessThan(5);
});
