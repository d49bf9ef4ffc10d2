/*
 * Lets the player choose gear from the bag and smelt it for a price, beside a display of what may
 * come out. The pieces the furnace accepts feed the pick, the boxes tick whole categories, and the
 * picked pieces become a deal with summed costs and one request. The panel gets the boxes and the
 * deal as callbacks, so both are worked out when it asks. The automatic switch is a setting sent
 * to the server, and its box is drawn from gd.recycling.
 */
import { mayRecycle, missedOf } from '#data/bag/RecyclePick';
import type { RowOf } from '#config/tables';
import { ItemColumn } from '#config/rows/item';
import { RecycleKind, recycleRow } from '#data/bag/RecyclingData';
import { checkCondition } from '#logic/conditions/check';
import { getDiscontentCondition } from '#logic/conditions/show';
import { cloneItem } from '#logic/gear/equipment';
import { GridFactory } from '#logic/items/GridFactory';
import type { GridData } from '#logic/items/GridData';
import { HandPick } from '#logic/items/HandPick';
import { quickGetItem } from '#logic/items/quickGet';
import { inOrder } from '#logic/rows';
import { sendSetting } from '#logic/settings';
import { type ItemCount, itemCounts, sumCounts } from '#logic/text/items';
import { fields, numbers } from '#logic/text/joined';
import { BagModel } from '#net/models/BagModel';
import { Ease } from '#platform/services/ease';
import { Tween } from '#platform/services/Tween';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm } from '#registry';
import { BagEquipRender40 } from '#ui/framework/cells/variants';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';
import { UIBase } from '#ui/framework/UIBase';
import type { Deal } from '#ui/units/common/Act';
import { rules } from '#ui/units/common/rules';
import { partWith } from '#ui/units/picks/partWith';
import type { Tick } from '#ui/units/picks/TickRow';

const SMELT = RecycleKind.SMELT;
const RULES = 2043;
const AUTO = 2006;
/** Rows of `global`: what may come out, how often its best turns round, and who may smelt by itself. */
const Setting = { FINDS: 33701, PAUSE: 33702, AUTO_OPEN: 43224 } as const;
/** How large a find shows, by its level. */
const SCALES: Readonly<Record<number, number>> = { 1: 1, 2: 0.75, 3: 0.6 };
const TURN = 400;

/** What the furnace may bring; the best of it turns round now and then. */
class FindCell extends skinned(ItemRendererBase<RowOf<'ronglianshow'>>, 'FindCellSkin') {
  protected override toInitDataBase({ item, level }: RowOf<'ronglianshow'>): void {
    // A level outside 1 to 3 is drawn at full size.
    const scale = SCALES[level] ?? 1;
    this.item.data = GridFactory.createItemGridVo(item, null, 1);
    this.stand.scale.set(scale);
    // A cell may be given new data while its old loop still runs. Without this, a cell that held a
    // level 1 find would keep turning for a lesser one, or run two loops at once.
    Tween.removeTweens(this.stand.scale);
    if (level !== 1) return;
    // The setting is in seconds. If it is missing, zero or not a number, 5 is used, which makes
    // 5000 milliseconds.
    const pause = (Number(cm.global[Setting.PAUSE]?.value) || 5) * 1000;
    // Taking x to its negative mirrors the picture and bringing it back restores it, which looks
    // like a turn; y keeps its scale.
    Tween.get(this.stand.scale, { owner: this, loop: true })
      .wait(pause)
      .to({ x: -scale }, TURN, Ease.sineInOut)
      .to({ x: scale }, TURN, Ease.sineInOut);
  }
}

/** The furnace: old gear goes in, materials come out. */
export class CloudTraderPanel extends skinned(UIBase, 'CloudTraderPanelSkin') {
  protected override subjects = () => [gd.recycling, gd.bag, gd.player, gd.setting];
  /**
   * Pieces are passed as a function so that each reading sees the present bag. The second function
   * picks by preset: the kind must be ticked for smelting and mayRecycle must agree, judged
   * against all pieces on offer.
   */
  private readonly pick = new HandPick(
    () => this.pieces(),
    (piece) => gd.recycling.isTicked(piece.itemId, SMELT) && mayRecycle(piece, this.pieces()),
  );

  protected override myCreated(): void {
    rules(this.btn_help, RULES);
    this.shown.itemRenderer = FindCell;
    this.finds.itemRenderer = BagEquipRender40;
    this.shown.show(inOrder(cm.ronglianshow));
    // Only the first group of the setting is shown, and its numbers are item ids.
    const [first] = fields(cm.global[Setting.FINDS]?.value, '&');
    this.finds.show(numbers(first).map((itemId) => GridFactory.createItemGridVo(itemId, null, 1)));
    this.cb_auto.onChange((on) => this.switchAuto(on));
  }

  private pieces(): GridData[] {
    const takes = (itemId: number): boolean => {
      const row = recycleRow(itemId, SMELT);
      return !!cm.item[itemId] && !!row && checkCondition(row.condition);
    };
    // Insured gear is dropped here, before the pick sees it, so it can't end up in a request by
    // way of the list.
    return gd.bag.equipList
      .filter(({ itemId, lid }) => takes(itemId) && !gd.insure.isInsured(lid))
      .map(cloneItem);
  }

  /** Boxes for whole kinds. The first item of a row names its category. */
  private ticks(): Tick[] {
    return inOrder(cm.ronglianconfig).flatMap(({ name, item, condition }) => {
      // The same first item also tells whether the box is on, standing in for its whole category,
      // while set changes the category.
      const [first = 0] = numbers(item, '|');
      const category = recycleRow(first, SMELT)?.type1;
      // Compared with undefined rather than tested for truth, so a category of 0 would still get a
      // box. An empty array makes flatMap leave the row out.
      if (category === undefined || !checkCondition(condition)) return [];
      const set = (on: boolean) => gd.recycling.tickCategory(category, on, SMELT);
      return [{ name, on: gd.recycling.isTicked(first, SMELT), set }];
    });
  }

  protected override draw(): void {
    this.cb_auto.selected = gd.recycling.autoRonglianBoo;
    this.panel.show({
      title: '可以熔炼的装备',
      none: '背包里没有熔炉收的装备（二十级起）',
      pick: this.pick,
      ticks: () => this.ticks(),
      act: (picked) => this.dealOf(picked),
    });
  }

  private dealOf(picked: readonly GridData[]): Deal {
    // With nothing picked the deal carries only a hint, with neither a price nor anything to run.
    if (picked.length === 0) return { caption: '熔 炼', hint: '请先放入装备到熔炉' };
    // Costs are added up by item id, so two pieces that take 3 and 5 of the same item show one
    // price of 8.
    const fees = picked.flatMap(({ itemId }) => itemCounts(cm.item[itemId]?.[ItemColumn.smeltingCost]));
    const costs = [...sumCounts(fees)].map(([itemId, count]): ItemCount => ({ itemId, count }));
    // A piece whose lid is null or undefined flattens to nothing and is left out of the request.
    const lids = picked.flatMap(({ lid }) => lid ?? []);
    return {
      caption: '熔 炼',
      price: costs.map(({ itemId, count }) => `${itemId}#${count}`).join('&'),
      dot: false,
      // Costs and lids were fixed when the deal was built, but the bag is counted at the moment of
      // the tap.
      run: () => {
        const lack = costs.find(({ itemId, count }) => gd.bag.getCount(itemId, true) < count);
        // Only the first cost that falls short is brought up. The comma expression calls
        // quickGetItem and then returns false, so nothing is sent.
        if (lack) return (quickGetItem(lack.itemId), false);
        return partWith(missedOf(this.pick), '熔炼', () => BagModel.ins().send63(lids));
      },
    };
  }

  /** The box follows the server. */
  private switchAuto(on: boolean): void {
    const rule = cm.global[Setting.AUTO_OPEN]?.value;
    // The tap has already flipped the box, so it is put back to the stored state first; draw flips
    // it once gd.recycling has changed.
    this.cb_auto.selected = gd.recycling.autoRonglianBoo;
    // The rule guards switching on only; switching off is sent regardless.
    if (on && !checkCondition(rule)) return ncm.err(getDiscontentCondition(rule));
    sendSetting(AUTO, { state: on });
    // Only what is ticked there goes by itself.
    if (on && this.ticks().every((tick) => !tick.on)) ncm.err('请在预选设置里勾选要熔炼的装备');
  }
}
