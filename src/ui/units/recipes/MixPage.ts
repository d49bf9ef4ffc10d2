import { GridFactory } from '#logic/items/GridFactory';
import { nameOf } from '#logic/items';
import type { ItemCount } from '#logic/text/items';
import { skinned } from '#platform/ui/skin/skinned';
import { gd, ncm } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { showSource } from '../common/Act';
import type { Choice } from '../common/ChoiceTabs';
import { rules } from '../common/rules';
import type { GearLine } from '../gear/GearRow';
import { type Need, needOf } from './NeedCell';

/** A recipe for which the player chooses some of the materials himself. */
export interface Mix extends Choice {
  /** What each place takes: one of these. */
  places: readonly (readonly ItemCount[])[];
  fixed: readonly ItemCount[];
  price: string;
  gives: readonly ItemCount[];
  text?: string;
}

/** Recipes with places that the player fills from his bag. */
export abstract class MixPage extends skinned(UIBase, 'MixPageSkin') {
  protected abstract readonly rulesText: number;
  /** The news of what has been made. */
  protected abstract readonly done: number;
  protected abstract recipes(): Mix[];
  /** Asks the server, with what lies in the places. */
  protected abstract make(recipe: Mix, chosen: readonly number[]): void;
  /** What an empty place says, what is told when it still is, and the button's name. */
  protected readonly words: { place: string; empty: string; make?: string } = {
    place: '放入材料',
    empty: '请先放入材料',
  };

  /** The items in the places; 0 for an empty one. */
  protected chosen: number[] = [];

  protected override myCreated(): void {
    rules(this.btn_help, () => this.rulesText);
    this.tabs.onChoose(() => this.empty());
    this.panel.needs.onItemTap(({ itemIndex }) => this.choose(itemIndex));
  }

  override refr(): void {
    this.chosen = [];
    this.picker.close();
  }

  protected empty(): void {
    this.chosen = [];
    this.picker.close();
    this.draw();
  }

  protected get recipe(): Mix | undefined {
    return this.recipes().find(({ key }) => key === this.tabs.chosen);
  }

  /** How many of an item are left for a place: what lies in the others is taken. */
  private leftOf(itemId: number, place: number): number {
    const taken = this.chosen.filter((other, i) => i !== place && other === itemId).length;
    return gd.bag.getCount(itemId, true) - taken;
  }

  private choose(place: number): void {
    const choices = this.recipe?.places[place];
    if (!choices) return;
    const lines = () =>
      choices.flatMap(({ itemId, count }) => {
        const left = this.leftOf(itemId, place);
        const item = GridFactory.createItemGridVo(itemId, null, 1);
        return left > 0 ? [{ item, note: `${left}/${count}` }] : [];
      });
    const take = ({ item }: GearLine): void => {
      this.chosen[place] = item.itemId;
      this.draw();
    };
    this.picker.ask({ fits: choices, lines, take });
  }

  protected override draw(): void {
    const recipes = this.recipes();
    this.tabs.show(recipes);
    this.picker.draw();
    const { recipe } = this;
    this.panel.visible = !!recipe;
    if (!recipe) return;
    // What is no longer held has left its place.
    this.chosen = recipe.places.map((_, place) => {
      const itemId = this.chosen[place] ?? 0;
      return itemId && this.leftOf(itemId, place) > 0 ? itemId : 0;
    });
    const places = recipe.places.map((choices, place): Need => {
      const choice = choices.find(({ itemId }) => itemId === this.chosen[place]);
      return choice ? needOf(choice, false) : { hint: this.words.place, dot: !!recipe.dot };
    });
    this.panel.show({
      name: recipe.name,
      needs: [...places, ...recipe.fixed.map((one) => needOf(one, false))],
      gives: recipe.gives.map(({ itemId, count }) => ({
        item: GridFactory.createItemGridVo(itemId, null, count),
      })),
      text: recipe.text,
      deal: {
        caption: this.words.make ?? '合 成',
        price: recipe.price,
        dot: !!recipe.dot && this.refusal(recipe) === undefined,
        run: () => this.try(recipe),
      },
    });
  }

  /** What keeps it from being made. */
  protected refusal(recipe: Mix): string | undefined {
    if (this.chosen.includes(0)) return this.words.empty;
    const used = recipe.places.flatMap((choices, i) =>
      choices.filter(({ itemId }) => itemId === this.chosen[i]),
    );
    const lack = [...used, ...recipe.fixed].find(
      ({ itemId, count }) => gd.bag.getCount(itemId, true) < count,
    );
    return lack && `${nameOf(lack.itemId)}不足`;
  }

  private try(recipe: Mix): boolean {
    const refusal = this.refusal(recipe);
    if (!refusal) this.make(recipe, this.chosen);
    else {
      ncm.err(refusal);
      const price = recipe.fixed.map(({ itemId, count }) => `${itemId}#${count}`).join('&');
      if (!this.chosen.includes(0)) showSource({ price });
    }
    return !refusal;
  }

  override update(id: number): void {
    if (id !== this.done) return;
    this.picker.close();
    this.panel.tell('succeed/hecheng');
  }
}
