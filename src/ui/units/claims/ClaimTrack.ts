import type { Claim } from '#data/shapes/claims';
import { Component } from '#platform/ui/Component';
import { RowLayout } from '#platform/ui/layout/LinearLayout';
import { skinned } from '#platform/ui/skin/skinned';
import { ScrollerButton } from '#ui/framework/scrolling/ScrollerButton';

/** Pixels of a cell, and the least room between two. */
const CELL = 72;
const GAP = 6;

/**
 * Claims at even distances over a bar, which reaches a cell when its target is reached. A full bar stays full; cells
 * without room scroll.
 */
export class ClaimTrack extends skinned(Component, 'ClaimTrackSkin') {
  private readonly arrows = new ScrollerButton(
    this.scroller,
    this.btn_prev,
    this.btn_next,
    (CELL + GAP) * 2,
    undefined,
    true,
  );

  constructor() {
    super();
    this.bar.labelFunction = () => '';
    this.bar.maximum = 1;
  }

  show(claims: readonly Claim[]): void {
    const { bar, list, width } = this;
    const step = Math.max(CELL + GAP, Math.floor((width - CELL / 2) / Math.max(1, claims.length)));
    bar.width = step * claims.length;
    bar.value = partReached(claims);
    list.layout = new RowLayout({ gap: step - CELL });
    list.x = step - CELL / 2;
    list.show(claims);
    this.arrows.updatebtn();
  }
}

/** How much of the way to the last of several targets lies behind, each part of it as long as the others. */
export function partReached(claims: readonly Claim[]): number {
  const now = Math.max(0, ...claims.map((claim) => claim.now ?? 0));
  let from = 0;
  for (const [place, { target = 0 }] of claims.entries()) {
    if (now < target) return (place + (now - from) / (target - from)) / claims.length;
    from = target;
  }
  return claims.length > 0 ? 1 : 0;
}
