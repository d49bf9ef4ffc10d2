/*
 * Shows one recipe with its needs and its product, and has it made after the player has agreed to
 * what is lost. The getter `recipe` settles which one it is at each drawing, `make` puts the
 * questions before the request, and `update` plays the outcome. A success opens the result window
 * with the id of the item, which flies to the bag when that window closes.
 */
import type { RowOf } from '#config/tables';
import { GridFactory } from '#logic/items/GridFactory';
import { Notif } from '#data/Notif';
import { nameOf } from '#logic/items';
import { itemCounts } from '#logic/text/items';
import { entries, numberAt } from '#logic/text/joined';
import { CompoundModel } from '#net/models/CompoundModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, uim } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { UIData } from '#ui/framework/UIData';
import { flyToBag } from '#ui/units/common/flyToBag';
import { partWith } from '#ui/units/picks/partWith';
import { needOf } from '#ui/units/recipes/NeedCell';
import { askWorn, raisedAmong, wornAmong } from './materials';

const RESULT = 1301;

/**
 * Somebody makes one exclusive piece out of others: `new UIData(npc, recipe)`. Pieces that the hero wears count as material.
 * Without a recipe the one that the NPC's `function` names is made.
 */
export class ZhuanshuUpPop extends skinned(PopUpBase<RowOf<'npc'>>, 'MiJiUpSkin') {
  protected override subjects = () => [gd.worn, gd.bag, gd.player, gd.insure];

  private get recipe() {
    const { args, data } = this.opd;
    // `make|0#95001` is split at the bar, and the second number of `0#95001` is the recipe: 95001.
    const told = numberAt(entries(data?.function, '|')[1], 1);
    // An argument that is missing, 0 or no number falls back to the NPC's recipe. An unknown id
    // gives undefined, for which `draw` hides the panel.
    return cm.compound_id[Number(args[0]) || told];
  }

  protected override draw(): void {
    const { recipe } = this;
    this.txt_title.text = this.opd.data?.little || '神兵合成';
    this.panel.visible = !!recipe;
    if (!recipe) return;
    this.panel.show({
      name: nameOf(numberAt(recipe.product, 0)),
      needs: itemCounts(recipe.itemid1).map((one) => needOf(one)),
      gives: [{ item: GridFactory.createItemGridVo(numberAt(recipe.product, 0), null, 1) }],
      deal: { caption: '合 成', run: () => this.make(recipe) },
    });
  }

  private make({ id, product, itemid1 }: RowOf<'compound_id'>): void {
    const materials = itemCounts(itemid1);
    const send = () => CompoundModel.ins().send3(id, 1, 0);
    // Looked up at the tap, before any question is shown.
    const worn = wornAmong(materials);
    // The questions come one after the other: `partWith` runs its callback first, and only then is
    // the player asked about worn pieces. `send` must stay the last step, or materials would go
    // without consent.
    partWith(raisedAmong(materials), '合成', () => {
      if (worn) askWorn(nameOf(numberAt(product, 0)), worn, send);
      else send();
    });
  }

  override update(id: number, data?: unknown): void {
    if (id !== Notif.CRAFTED) return;
    const { succedCound, itemId } = data as { succedCound: number; itemId: number };
    // A count of 0 is a failure: it plays the other clip and opens no result.
    this.panel.tell(succedCound > 0 ? 'succeed/hecheng' : 'fail/hecheng');
    if (succedCound > 0) uim.show(RESULT, new UIData(itemId));
  }
}

/** The piece that was made, for a look before it goes into the bag. */
export class ExclusiveMadePop extends skinned(PopUpBase<number>, 'CompoundResultSkin') {
  override readonly showsGains = true;

  protected override myCreated(): void {
    onTap(this.btn_ok, () => this.closeUI());
  }

  protected override createBlackRect(): void {
    this.addBackdrop(0.35);
  }

  protected override draw(): void {
    const itemId = this.opd.data ?? 0;
    this.txt_title.text = '合成成功';
    this.item.data = itemId ? GridFactory.createItemGridVo(itemId, null, 1) : null;
    this.txt_item.text = itemId ? nameOf(itemId) : '';
  }

  protected override closed(): void {
    // Tied to closing rather than to the tap on the button; without an item nothing flies.
    if (this.opd.data) flyToBag(`${this.opd.data}#1`, this.item);
  }
}
