import { Html } from '#logic/Html';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import type { Deal } from '../common/Act';
import { celebrate } from '../common/celebrate';
import { type Need, NeedCell } from './NeedCell';

/** What a recipe takes, what comes out, and what it costs. */
export interface Making {
  name?: string;
  needs: readonly Need[];
  gives: readonly Need[];
  /** Chances and the like, as marked-up text. */
  text?: string | undefined;
  deal?: Deal | undefined;
}

/** A recipe over its cauldron: what goes in above, what comes out below, price and button under it. */
export class RecipePanel extends skinned(Component, 'RecipePanelSkin') {
  constructor() {
    super();
    this.needs.itemRenderer = this.gives.itemRenderer = NeedCell;
    // A tap asks something; nothing is chosen by it.
    this.needs.onItemTap(() => void (this.needs.selectedIndex = -1));
  }

  show({ name = '', needs, gives, text, deal }: Making): void {
    this.txt_name.text = name;
    this.needs.show(needs);
    this.gives.show(gives);
    this.arrow.visible = needs.length > 0 && gives.length > 0;
    this.txt_text.textFlow = Html.toEle(text);
    this.deal.show(deal);
  }

  /** Shows over the cauldron that it has worked, or hasn't. */
  tell(clip: string): void {
    celebrate(this, clip);
  }
}
