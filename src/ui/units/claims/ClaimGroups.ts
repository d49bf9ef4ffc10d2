import { type Claim, isReady } from '#data/shapes/claims';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import type { Choice } from '../common/ChoiceTabs';

export interface ClaimGroup extends Omit<Choice, 'dot'> {
  claims: readonly Claim[];
}

/** Tabs with red dots, and the claims of the chosen one. It opens on the first that has something to take. */
export class ClaimGroups extends skinned(Component, 'ClaimGroupsSkin') {
  private groups: readonly ClaimGroup[] = [];

  constructor() {
    super();
    this.tabs.onChoose(() => {
      this.list.turned();
      this.showChosen();
    });
  }

  /** The key of the chosen group. */
  get chosen(): number | undefined {
    return this.tabs.chosen;
  }

  show(groups: readonly ClaimGroup[]): void {
    this.groups = groups;
    const tabs = groups.map(({ claims, ...tab }) => ({ ...tab, dot: claims.some(isReady) }));
    this.tabs.chosen ??= tabs.find(({ dot, closed }) => dot && !closed)?.key;
    this.tabs.show(tabs);
    this.showChosen();
  }

  private showChosen(): void {
    this.list.show(this.groups.find(({ key }) => key === this.chosen)?.claims ?? []);
  }
}
