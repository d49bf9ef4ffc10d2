/*
 * Compares the places that the list layouts give their cells, written as one string of "x,y" pairs
 * in child order. `places` builds a group with the layout, fills it with equal cells and reads
 * their coordinates back.
 */
import '../../../tests/harness/pixiNode';
import { expect, it } from 'vitest';
import { FrameQueue } from '#platform/ui/FrameQueue';
import { Group } from '#platform/ui/Group';
import type { Layout } from '#platform/ui/layout/Layout';
import { View } from '#platform/ui/View';
import * as uilayout from './uilayout';

function places(count: number, layout: Layout): string {
  const group = new Group(layout);
  // Less a cell of 10, this leaves 100 on either axis: the ring gets its centre at 50,50 and radii
  // of 50.
  group.setSize(110, 110);
  for (let i = 0; i < count; i++) {
    const cell = group.addChild(new View());
    cell.setSize(10, 10);
  }
  FrameQueue.instance.flush();
  return group.children.map(({ x, y }) => `${x},${y}`).join(' ');
}

// The funnel splits 7 into 5 and 2 with a step of 25, so its second row stands at 37.5 and 62.5,
// rounded up to 38 and 63.
it.each<[string, number, Layout, string]>([
  ['a ring, clockwise from the top', 4, new uilayout.RingLayout(), '50,0 100,50 50,100 0,50'],
  ['a wheel, in the middle of the sectors', 4, new uilayout.BigWheelRingLayout(), '85,15 85,85 15,85 15,15'],
  ['an ellipse of its own size', 4, new uilayout.ElipseLayout(40, 20, 0, 5), '50,35 90,55 50,75 10,55'],
  ['the border of a square', 6, new uilayout.NineGridLayout(), '0,0 50,0 100,0 100,50 100,100 50,100'],
  ['rows that grow shorter', 7, new uilayout.FunnelLayout(), '0,0 25,0 50,0 75,0 100,0 38,100 63,100'],
  ['given points', 2, new uilayout.EquipRingLayout([[6, 2], { x: 66, y: 2 }]), '6,2 66,2'],
])('places cells on %s', (_, count, layout, expected) => {
  expect(places(count, layout)).toBe(expected);
});
