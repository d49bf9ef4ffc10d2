/*
 * Offers recipes with a random outcome, some of which first need a piece of gear to be placed. The
 * picker passes the chosen item to `put`, which keeps the unique id of one copy in `placed`;
 * `draw` shows it ahead of the materials, and `make` sends it along. Each result opens its own
 * window and empties the place again. Beside this, recipes with a box show how far their blessing
 * has come.
 */
import type { RowOf } from '#config/tables';
import { BoxUtil } from '#logic/items/BoxUtil';
import { checkCondition } from '#logic/conditions/check';
import { checkXiaLvShouShiCompound, cloneItem } from '#logic/gear/equipment';
import { GridFactory } from '#logic/items/GridFactory';
import { Html } from '#logic/Html';
import { isWorkedOn } from '#logic/items/traits';
import { usableCount, usablePieces } from '#logic/items/usable';
import { nameOf } from '#logic/items';
import { inOrder } from '#logic/rows';
import { itemCounts } from '#logic/text/items';
import { numberAt } from '#logic/text/joined';
import { CompoundModel } from '#net/models/CompoundModel';
import type { Long } from '#platform/Long';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm, uim } from '#registry';
import { itemPicture } from '#ui/framework/pictures';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import { showSource } from '#ui/units/common/Act';
import { rules } from '#ui/units/common/rules';
import type { GearLine } from '#ui/units/gear/GearRow';
import { partWith } from '#ui/units/picks/partWith';
import { needOf } from '#ui/units/recipes/NeedCell';

type Recipe = RowOf<'compound2'>;

const PAGE = 2002;
const RULES = 2665;
const RESULT = 743;
/** Ingots, free and bound. */
const INGOTS = [20, 41];
/**
 * The notice that brings the outcome of a try; `RESULT` above is the window that shows it.
 */
const Told = { RESULT: 552 } as const;

/**
 * Conditions are checked at each call, so a recipe can join or leave the tabs from one draw to the
 * next.
 */
const recipes = (): Recipe[] =>
  inOrder(cm.compound2).filter(({ type, condition }) => type === PAGE && checkCondition(condition));
/** Trying one's luck is no advice: only a full blessing is. */
const asksFor = (recipe: Recipe): boolean => gd.crafting.checkBlessHint(recipe.id);
/**
 * Serves as the dot of the tab in the surrounding window, so it must work without an open panel.
 */
export const luckAsks = (): boolean => recipes().some(asksFor);

/** Recipes whose outcome is luck; every try blesses them until their box opens. */
export class CompoundRandomPanel extends skinned(UIBase, 'CompoundRandomSkin') {
  /** The piece that goes in, by its unique id. */
  private placed: Long | undefined;

  protected override subjects = () => [gd.bag, gd.crafting, gd.insure];

  protected override myCreated(): void {
    rules(this.btn_desc, RULES);
    // A piece placed for one recipe needn't fit the next, so the place is emptied before anything
    // is asked for the new one.
    this.tabs.onChoose(() => {
      this.empty();
      this.askBlessing();
    });
    this.panel.needs.onItemTap(({ itemIndex }) => {
      // The piece stands before the materials.
      if (this.recipe?.itemid2 && itemIndex === 0) this.choose(this.recipe);
    });
    onTap(this.img_box, () => this.recipe && CompoundModel.ins().send13(this.recipe.id));
  }

  override refr(): void {
    CompoundModel.ins().send17();
    this.placed = undefined;
    this.picker.close();
  }

  private get recipe(): Recipe | undefined {
    return cm.compound2[this.tabs.chosen ?? 0];
  }

  private askBlessing(): void {
    // Recipes without a box have no blessing to show, so nothing is requested for them.
    if (this.recipe?.boxreward) CompoundModel.ins().send14(this.recipe.id);
  }

  private empty(): void {
    this.placed = undefined;
    this.picker.close();
    this.draw();
  }

  /** What is held often enough can go in. */
  private choose(recipe: Recipe): void {
    const fits = itemCounts(recipe.itemid2);
    // A function and not a list, so the lines can be counted anew from the bag. An item that needs
    // 2 and is held 3 times reads 3/2; held once, it is left out.
    const lines = (): GearLine[] =>
      fits.flatMap(({ itemId, count }) => {
        const held = usableCount(itemId);
        const item = GridFactory.createItemGridVo(itemId, null, 1);
        return held >= count ? [{ item, note: `${held}/${count}` }] : [];
      });
    this.picker.ask({ fits, lines, take: ({ item }) => this.put(item.itemId) });
  }

  /** The plainest copy goes in; one that was worked on only if the player agrees. */
  private put(itemId: number): void {
    const [copy] = usablePieces(itemId);
    // A copy that was worked on is the one thing to be asked about; otherwise the list of losses
    // is empty.
    const missed = copy && isWorkedOn(copy) ? [cloneItem(copy)] : [];
    partWith(missed, '合成', () => {
      this.placed = copy?.lid ?? undefined;
      this.draw();
    });
  }

  protected override draw(): void {
    // Taken before `show`, which may choose a tab itself. Undefined marks the first draw, where
    // the blessing has to be asked for here.
    const before = this.tabs.chosen;
    this.tabs.show(recipes().map((row) => ({ key: row.id, name: row.name2, dot: asksFor(row) })));
    if (before === undefined) this.askBlessing();
    const { recipe } = this;
    this.panel.visible = !!recipe;
    this.grp_box.visible = !!recipe?.boxreward;
    this.picker.draw();
    if (!recipe) return;
    this.drawRecipe(recipe);
    this.drawBox(recipe);
  }

  private drawRecipe(recipe: Recipe): void {
    const materials = itemCounts(recipe.itemid1);
    // The price has room for one kind of ingot, so the last one listed is taken; both kinds are
    // kept out of the needs below.
    const ingots = materials.findLast(({ itemId }) => INGOTS.includes(itemId));
    const piece = this.placed && gd.bag.getItemDataByLid(this.placed);
    // The piece may have left the bag since it was placed. Forgetting it here empties the place
    // and makes `make` ask for a new one.
    if (!piece) this.placed = undefined;
    // Without an item the cell shows the hint. This entry has to stay first, since the tap handler
    // knows it by index 0.
    const input = {
      item: piece ? GridFactory.createItemGridVo(piece.itemId, piece.lid, 1) : undefined,
      hint: '放入装备',
    };
    const goods = materials.filter(({ itemId }) => !INGOTS.includes(itemId)).map((one) => needOf(one, false));
    this.panel.show({
      name: recipe.name2,
      needs: recipe.itemid2 ? [input, ...goods] : goods,
      gives: BoxUtil.getItem(recipe.product1).map((item) => ({ item })),
      text: '可能得到其中一样',
      deal: {
        caption: '合 成',
        ...(ingots && { price: `${ingots.itemId}#${ingots.count}` }),
        dot: false,
        run: () => this.make(recipe),
      },
    });
  }

  private make(recipe: Recipe): boolean {
    // A missing piece is reported before missing materials and opens no hint on sources, because
    // the player may simply not have placed it yet.
    const lacksPiece = !!recipe.itemid2 && !this.placed;
    const refusal = lacksPiece
      ? '请放入装备'
      : checkXiaLvShouShiCompound(recipe)
        ? undefined
        : '所需材料不足';
    if (refusal) ncm.err(refusal);
    if (refusal && !lacksPiece) showSource({ price: recipe.itemid1 });
    if (!refusal) CompoundModel.ins().send10(recipe.id, this.placed ? [this.placed] : []);
    // True means that the order was sent.
    return !refusal;
  }

  private drawBox({ id, bless, timesreward, boxreward, keytext }: Recipe): void {
    // Entries are joined numbers: the recipe's id first, its progress second.
    const entry = gd.crafting.blessStrArr.find((blessing) => numberAt(blessing, 0) === id);
    const progress = numberAt(entry, 1);
    const reward = numberAt(boxreward, 0);
    // Tries still to go, rounded up: 100 wanted, 35 reached and 10 for each try leave 6.5, so 7.
    // The divisor is at least 1, and progress beyond the goal gives 0.
    const left = Math.max(0, Math.ceil((bless - progress) / Math.max(timesreward, 1)));
    this.img_box.source = itemPicture(reward);
    this.txt_name.text = nameOf(reward);
    this.txt_desc.textFlow = Html.toEle(keytext);
    this.txt_num.text = `祝福值：${progress}/${bless}`;
    this.txt_num1.text = `继续合成${left}次可领取`;
    // At least 1, so the bar doesn't end up with an empty range when no blessing is set.
    this.img_progress.maximum = Math.max(bless, 1);
    this.img_progress.value = Math.min(progress, bless);
    this.updateHint(this.img_box, gd.crafting.checkBlessHint(id));
  }

  override update(id: number, data?: unknown): void {
    if (id !== Told.RESULT) return;
    // A notice without data opens no window, but the place is emptied all the same.
    if (data) uim.show(RESULT, new UIData(data));
    this.empty();
  }
}
