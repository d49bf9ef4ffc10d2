/*
 * Runs the page of the passes: a list of layers, entry into the next one, sweeps, and boxes that
 * fill with progress. What the player has reached comes from `gd.tianguanData`, and `current`
 * turns it into a place in the list, on which nearly everything else depends. `refr` asks for
 * fresh data, `draw` moves the choice to the next layer, and `drawBoss` fills the buttons and
 * hints for the chosen one. Entering, sweeping and claiming go out through `TianguanModel`; the
 * result of a sweep comes back through `update`.
 */
import type { RowOf } from '#config/tables';
import type { Claim } from '#data/shapes/claims';
import { goalState } from '#data/shapes/goals';
import { Global } from '#logic/globals';
import { checkCostItems } from '#logic/items/costs';
import { nameOf } from '#logic/items';
import { leave } from '#logic/links';
import { present } from '#logic/lists';
import { quickGetItem } from '#logic/items/quickGet';
import { inOrder } from '#logic/rows';
import { itemCounts } from '#logic/text/items';
import { numberAt } from '#logic/text/joined';
import { TianguanModel } from '#net/models/TianguanModel';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm } from '#registry';
import type { Allowance } from '#ui/units/bosses/AllowanceBar';
import type { Boss } from '#ui/units/bosses/Boss';
import { BossPage } from '#ui/units/bosses/BossPage';
import type { Act, Deal } from '#ui/units/common/Act';
import { rewardCells } from '#ui/units/rewardCells';
import { leavesFirst } from '#ui/framework/manager/innerParts';
import { YongChuangTianGuanWishPanel } from './YongChuangTianGuanWishPanel';

type Layer = RowOf<'tianguan'>[number];

const LAND = 1000;
const RULES = 2811;
/** The setting with what a visit or a sweep costs. */
const PRICE = 43228;
const SWEPT = 735;

const layers = (): readonly Layer[] => cm.tianguan[LAND] ?? [];
/**
 * Follows the instance to its first wave and from there to the monster; a gap on the way gives 0.
 */
const monsterOf = ({ duplicate }: Layer): number =>
  cm.monsterWave[numberAt(cm.duplicate[duplicate]?.mWaveid, 0)]?.mid ?? 0;
/** Nobody goes from one instance into another. */
const isOutside = (): boolean => {
  // The player is inside when the current map belongs to any instance. The message is shown here,
  // so callers just stop when this is false.
  const isFree = !Object.values(cm.duplicate).some(({ mapId }) => mapId === gd.map.curMapId);
  if (!isFree) ncm.err('请先退出副本后再进入');
  return isFree;
};

/** The heavenly passes, layer by layer. Each fills the boxes of blessings; those of yesterday can be swept. */
export class YongChuangTianGuanPanel extends skinned(BossPage, 'YongChuangTianGuanPanelSkin') {
  protected override subjects = () => [gd.tianguanData, gd.bag];
  private shownLayer = -1;
  readonly wishes = this.addChild(new YongChuangTianGuanWishPanel());

  private get info() {
    return gd.tianguanData.getTianguanInfo(LAND);
  }

  /** The place of the layer that is next. */
  private get current(): number {
    // Layers beaten, read as a place that counts from 0: 3 of 10 gives place 3, the fourth layer,
    // and 10 of 10 wraps round to the first. The check keeps an empty table from giving NaN.
    const count = layers().length;
    return count > 0 ? (this.info?.layer ?? 0) % count : 0;
  }

  protected override myCreated(): void {
    super.myCreated();
    // The number belongs to the sweeps above it, the price to the button below.
    this.allowance.parent?.addChildAt(this.allowance, 0);
    // Sweeps can't be bought: without a button the line leaves room for the price.
    this.allowance.height = 24;
    Object.assign(this.wishes, { horizontalCenter: 0, verticalCenter: 0 });
    this.bar.labelFunction = (value, most) => `进度奖励 ${value}/${most}`;
    // The same button opens and closes. Closing goes through `doClose`, which asks first if the
    // choice was changed, and opening waits until there is data.
    onTap(this.btn_wishList, () => {
      if (this.wishes.visible) this.wishes.doClose();
      else if (this.info) this.wishes.init(this.info);
    });
    onTap(this.btn_boxes, () => (this.grp_boxes.visible = true));
    onTap(this.img_shade, () => (this.grp_boxes.visible = false));
    leavesFirst(this.grp_boxes);
  }

  override refr(): void {
    super.refr();
    this.grp_boxes.visible = this.wishes.visible = false;
    // No layer has the place -1, so the next `draw` is sure to choose the current one.
    this.shownLayer = -1;
    TianguanModel.ins().send2();
  }

  protected override bosses(): readonly Boss[] {
    return layers().map((layer, key) => {
      const monster = monsterOf(layer);
      const price = itemCounts(cm.duplicate[layer.duplicate]?.needitems);
      const cost = price.map(({ itemId, count }) => `${count}${nameOf(itemId)}`).join('、');
      // Only the next layer shows its cost. Layers before it are marked as passed, and those after
      // it carry no mark.
      const isNext = key === this.current;
      return {
        key,
        name: `第${layer.layer}层`,
        monster,
        living: key < this.current ? '已通关' : isNext ? '挑战中' : '',
        need:
          isNext && cost ? { text: `消耗：${cost}`, met: checkCostItems(priceOf(layer), true) } : undefined,
        drops: () => rewardCells(layer.showReward.replaceAll('|', '&')),
      };
    });
  }

  /**
   * `shownLayer` remembers the place last chosen here, so a redraw without progress leaves alone a
   * layer that the player has picked. The choice is made before the base class draws.
   */
  protected override draw(): void {
    // After each victory the next layer comes into sight.
    if (this.shownLayer !== this.current) this.list.chosen = this.shownLayer = this.current;
    super.draw();
  }

  protected override helpOf = (): number => RULES;

  protected override turned(): void {
    this.wishes.visible = false;
  }

  /**
   * Sweeps left are shown beside the next layer alone, just as `actOf` offers the entry only
   * there.
   */
  protected override allowanceOf({ key }: Boss): Allowance | undefined {
    const left = this.info?.saoDang ?? 0;
    return key === this.current ? { name: '剩余扫荡', left } : undefined;
  }

  protected override actOf({ key }: Boss): Act | undefined {
    return key === this.current ? { caption: '进 入', run: () => this.enter() } : undefined;
  }

  /**
   * The checks go from place to price, and only then is the request sent and the page left. If the
   * price can't be paid, the way to get its first item is opened instead.
   */
  private enter(): void {
    if (!isOutside()) return;
    const price = cm.global[PRICE]?.value;
    if (!checkCostItems(price, true)) return quickGetItem(itemCounts(price)[0]?.itemId ?? 0);
    TianguanModel.ins().send3(LAND);
    leave();
  }

  protected override drawBoss(boss: Boss | undefined): void {
    const { info, current } = this;
    const isNext = boss?.key === current;
    // Sweeps count only while the next layer is chosen; for another layer this is 0 and both
    // buttons go.
    const sweeps = (isNext && info?.saoDang) || 0;
    // For the last one alone nobody pays the price of all.
    const quick = sweeps > 1 ? sweepDeal('一键扫荡', Global.QUICK_SWEEP, 1) : undefined;
    // With two sweeps or more both buttons appear and only the quick one may carry the dot. With
    // exactly one, the single sweep stands alone and may carry it itself.
    this.sweep.show(sweeps > 0 ? sweepDeal('扫荡', PRICE, 0, !quick) : undefined);
    this.quick.show(quick);
    this.quick.includeInLayout = !!quick;
    // A later layer asks for the one before it, but only when no sweeps are left. In the other
    // cases the hint leads to the next layer, with 1 added because places count from 0: place 4 is
    // named as layer 5.
    const isAhead = !!boss && boss.key > current && !info?.saoDang;
    this.txt_hint.text = !boss || isNext ? '' : isAhead ? '请先通关上一层' : `请前往第${current + 1}层`;
    const { progress, maxValue, canGet } = gd.tianguanData.getBoxRewardInfo(LAND);
    // At least 1, so that the bar keeps a range when nothing is configured.
    this.bar.maximum = Math.max(1, maxValue);
    this.bar.value = progress;
    this.updateHint(this.btn_boxes, canGet);
    this.drawBoxes();
  }

  private drawBoxes(): void {
    const { boxProgress = 0, boxReward = [] } = this.info ?? {};
    // The text above takes its points from the last row, so it relies on this order.
    const rows = inOrder(cm.tianguanbaoxiang);
    this.txt_exp.text = `每通关1层可获得${rows.at(-1)?.exp ?? 0}点祝福值`;
    this.boxes.show(
      rows.map(({ id, expUp, expTxt, reward }): Claim => {
        return {
          key: `pass box ${id} ${boxProgress}`,
          title: expTxt,
          reward,
          now: boxProgress,
          target: expUp,
          state: goalState(boxProgress >= expUp, boxReward.includes(id)),
          claim: () => TianguanModel.ins().send7(LAND, id),
          word: boxProgress < expUp ? '未达成' : undefined,
          refusal: '祝福值未达到领取条件',
        };
      }),
    );
  }

  /**
   * Handles the news of a sweep alone. Entries may be null and are dropped first; then items 5 and
   * 7 with counts 3 and 1 become `5#3&7#1`. An empty haul shows nothing.
   */
  override update(id: number, data?: unknown): void {
    if (id !== SWEPT) return;
    const won = present(data as ({ key: number; value: number } | null)[]);
    if (won.length > 0) this.won.show(won.map(({ key, value }) => `${key}#${value}`).join('&'));
  }
}

/**
 * A constant below the class that uses it: this works because it is called from methods, after the
 * module has loaded.
 */
const priceOf = ({ duplicate }: Layer): string => cm.duplicate[duplicate]?.needitems ?? '';

/**
 * `price` is the id of a row in `global`, not an amount. `quick` goes to the server as it is, 1
 * for all sweeps and 0 for one.
 */
function sweepDeal(caption: string, price: number, quick: number, isLit = true): Deal {
  return {
    caption,
    price: cm.global[price]?.value,
    dot: isLit && gd.tianguanData.checkCanSweep(),
    // The place is checked at the tap, since the player may have entered an instance after the
    // drawing.
    run: () => {
      if (isOutside()) TianguanModel.ins().send5(LAND, quick);
    },
  };
}
