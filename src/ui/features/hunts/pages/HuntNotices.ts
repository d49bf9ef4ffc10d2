/*
 * Shows what hunts out in the world may bring and sends the hero to them. The abstract
 * `HuntNotice` does the common work: `draw()` lays out the cells from `prizes()` in a grid whose
 * width comes from `columns()`, and the button calls `go()`; the three pages override some of
 * these steps. Their `refr()` asks the server for counts where needed and, except on some weekend
 * pages, leaves the current hunt in the shared `gd.digMap.xunbaoWaAct`. `ownProgress()` works out
 * the hero's bar on the weekend's page from the number of hunts and the targets.
 */
import type { Observable } from '#ui/framework/Bindings';
import { HuntTarget } from '#config/rows/fortreasures';
import { BoxUtil } from '#logic/items/BoxUtil';
import { checkCondition } from '#logic/conditions/check';
import { isRunning } from '#logic/activities/running';
import { follow, travel } from '#logic/links';
import { Html } from '#logic/Html';
import { Lang } from '#logic/Lang';
import { inOrder, rowsWith } from '#logic/rows';
import { fields, numberAt, numbers } from '#logic/text/joined';
import { itemCount } from '#logic/text/items';
import type { GridData } from '#logic/items/GridData';
import { GridFactory } from '#logic/items/GridFactory';
import { ItemColumn } from '#config/rows/item';
import { HuntModel } from '#net/models/HuntModel';
import { TileLayout } from '#platform/ui/layout/TileLayout';
import { Picture } from '#platform/ui/Picture';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, ncm, uim } from '#registry';
import { ActivityPage } from '#ui/activity/ActivityPage';
import { BagEquipRender } from '#ui/framework/cells/BagEquipRender';
import { UIData } from '#ui/framework/UIData';
import { goHunting } from '../hunting';
import { BeadCell, beadClaims } from '../beads';

const RULES = 2657;
const STAGES = 867;
/** The wish store. */
const STORE = '520#0#7';
/** Whoever holds it, or its title, starts from a better place. */
const PASS = 30000924;
const HELD = 2;
const BOX = 2;
const Page = { MAP: 12, WEAPON: 15 } as const;
/** A great find of the hero's own comes after so many hunts, from the first great one on. */
const STEP = 4888;

const hasPass = (): boolean =>
  gd.bag.getCount(PASS, true) > 0 ||
  Object.keys(gd.fame.titleDic).some((id) => {
    const title = cm.title[id];
    return title?.type === HELD && title.needItem === PASS;
  });

/** The prizes of a hunt that is made somewhere in the world. */
abstract class HuntNotice extends skinned(ActivityPage, 'HuntNoticeSkin') {
  protected override subjects = (): readonly Observable[] => [gd.activity];

  protected override myCreated(): void {
    super.myCreated();
    this.list_hz_reward.itemRenderer = BagEquipRender;
    onTap(this.btn_go, () => this.go());
  }

  protected go(): void {
    goHunting(this.row);
  }

  /**
   * Takes the rows of show group 1 whose conditions hold now, by `showId`. A row whose item text
   * yields no id adds no cell, and a missing count means 1.
   */
  protected prizes(): GridData[] {
    return inOrder(cm.treasuryReward[this.row.id])
      .filter(({ showGroup, conditions }) => showGroup === 1 && checkCondition(conditions))
      .sort((a, b) => a.showId - b.showId)
      .flatMap(({ itemId }) => {
        const { itemId: id, count } = itemCount(itemId) ?? {};
        return id ? GridFactory.createItemGridVo(id, null, count ?? 1) : [];
      });
  }

  protected columns(count: number): number {
    // Two rows as long as five columns suffice: 7 prizes take 4 columns, 10 take 5, and 12 take 5
    // in three rows.
    return Math.min(5, Math.ceil(count / 2));
  }

  protected override draw(): void {
    const prizes = this.prizes();
    // No prizes would give 0 columns, so at least one is kept.
    const columns = Math.max(1, this.columns(prizes.length));
    this.list_hz_reward.layout = new TileLayout({ columns, horizontalGap: 18, verticalGap: 16 });
    this.list_hz_reward.show(prizes);
  }
}

/** How much of the way to the hero's next great find lies behind: the first half of a step fills two thirds of the bar. */
export function ownProgress(hunts: number, targets: readonly number[]): number {
  // Expects the targets in rising order, as `find` takes the first that fits. Those up to 4000 are
  // passed over, and with none left `next` is `hunts`, which fills the bar.
  const next = targets.find((num) => num > 4000 && num > hunts) ?? hunts;
  const left = next - hunts;
  // A full bar is one and a half steps, 7332. With 2444 hunts left, 2 * 2444 = 4888 is two thirds;
  // with 1222 left, 4888 - 1222 + 2444 = 6110 is five sixths. Both branches meet at the middle of
  // the step, so the bar doesn't jump there.
  const done = left >= STEP / 2 ? 2 * (STEP - left) : STEP - left + STEP / 2;
  // A target more than a step away would give less than 0, hence the clamp: 0 hunts before a
  // target of 9888 shows an empty bar.
  return Math.max(0, Math.min(1, done / (STEP * 1.5)));
}

/** Slots of divine weapons, and the picture in the corner of their cells. */
const BADGES: Readonly<Record<number, string | undefined>> = { 701: 'bg_sjsjjd_5', 702: 'bg_sjsjjd_4' };

class WeaponCell extends BagEquipRender {
  private readonly badge = this.mainGroup.addChild(new Picture());

  protected override dataChanged(): void {
    super.dataChanged();
    // The base draws before its own fields are there.
    if (this.badge) this.badge.source = BADGES[this.item?.config?.[ItemColumn.slot] ?? 0];
  }
}

/** The weekend's hunts: on a map with great finds for the hero and for all, or for weapons. */
export class WeekendHunt extends skinned(HuntNotice, 'WeekendHuntSkin') {
  static readonly showTypes = [12, 15, 9999];
  protected override subjects = () => [gd.digMap, gd.xunbao];
  protected override readonly rulesId = RULES;

  private get hunt() {
    // Undefined if the link's first number is no activity's id; whoever uses it must allow for
    // that.
    return cm.activitys[numberAt(this.row.link, 0)];
  }

  protected override myCreated(): void {
    super.myCreated();
    const { showType, link } = this.row;
    this.list_hz_reward.itemRenderer = WeaponCell;
    if (showType === Page.WEAPON) this.glow.light = 'xunbaobg_eff';
    this.look.effect = Number(this.row.interfaceEffects) || 0;
    this.currentState = showType === Page.MAP ? 'map' : showType === Page.WEAPON ? 'weapon' : 'links';
    onTap(this.btn_go0, () => follow(link));
    onTap(this.btn_go1, () => goHunting(this.row, 3));
    this.btn_go1.visible = fields(link).length > 3;
    // A link to a window names no place to travel to.
    this.btn_go0.visible = this.currentState === 'links' && uim.has(numberAt(link, 0));
    this.btn_go.visible = !this.btn_go0.visible;
  }

  override refr(): void {
    super.refr();
    const { hunt, row } = this;
    if (row.showType === Page.MAP) {
      // Written even when undefined, so that an earlier page's hunt doesn't linger.
      gd.digMap.xunbaoWaAct = hunt;
      HuntModel.ins().send35(row.id);
      if (!hunt) return;
      HuntModel.ins().send33(hunt.id);
      HuntModel.ins().send13(hunt.id);
    } else if (row.showType !== Page.WEAPON && hunt?.showType === Page.MAP) HuntModel.ins().send35(hunt.id);
  }

  protected override columns(count: number): number {
    return this.row.showType === Page.MAP ? 4 : super.columns(count);
  }

  protected override go(): void {
    // 2 is passed only if the link has a third field and the hero has the pass; otherwise it is 1.
    goHunting(this.row, fields(this.row.link).length > 2 && hasPass() ? 2 : 1);
  }

  protected override prizes(): GridData[] {
    const { param, showType } = this.row;
    // Weapon and link pages name their items in `param`, one of each; without it they show the
    // reward rows as the map does.
    if (!param || showType === Page.MAP) return super.prizes();
    return numbers(param).map((id) => GridFactory.createItemGridVo(id, null, 1));
  }

  protected override draw(): void {
    super.draw();
    const { shenjiaData } = gd.digMap;
    const { Xunbao8888Info } = gd.xunbao;
    const treasures = rowsWith(cm.fortreasures, 'activityId', this.hunt?.id ?? 0);
    const targets = (request: number) =>
      treasures.filter((row) => row.request === request).map(({ num }) => num);
    // The first source that has a count wins, even when that count is 0.
    const all = shenjiaData[2]?.summaryCount ?? Xunbao8888Info?.summaryCount ?? 0;
    // Without targets for the whole server the maximum stays 1.
    this.bar_all.maximum = Math.max(1, ...targets(HuntTarget.SERVER));
    this.bar_all.value = all;
    this.bar_own.maximum = 1;
    this.bar_own.value = ownProgress(shenjiaData[1]?.personCount ?? 0, targets(HuntTarget.HERO));
    for (const bar of [this.bar_all, this.bar_own]) bar.labelFunction = () => '';
  }
}

/** What the holiday's hunts may bring, with what lies in their boxes. */
export class HolidayNotice extends skinned(HuntNotice, 'HolidayNoticeSkin') {
  static readonly showTypes = [16];

  override refr(): void {
    super.refr();
    gd.digMap.xunbaoWaAct = this.row;
    this.txt_desc1.textFlow = Html.toEle(Lang.getId(2784));
    this.txt_desc2.textFlow = Html.toEle(Lang.getId(2785));
  }

  protected override go(): void {
    if (isRunning(this.row)) super.go();
    else ncm.err('活动暂未开启！');
  }

  protected override prizes(): GridData[] {
    return super.prizes().flatMap((cell) => {
      // A box marked for show gives way to its contents; other items stay as they are.
      const opens = cell.config?.[ItemColumn.useKind] === BOX && cm.box[cell.itemId]?.isShow;
      return opens ? BoxUtil.getAllBox(cell.itemId) : cell;
    });
  }
}

/** Beads that fill with the number of hunts, and bring a reward each. */
export class BeadHunt extends skinned(HuntNotice, 'BeadHuntSkin') {
  static readonly showTypes = [13];
  protected override subjects = () => [gd.digs, gd.huntCounts];
  protected override readonly rulesId = RULES;

  protected override columns = () => 8;

  /** The map's panel leads back to the beads. */
  protected override go(): void {
    gd.digMap.beadHunt = this.row;
    // Places count from 0, so the link's second number is where to go.
    travel(numberAt(this.row.link, 1));
  }

  protected override myCreated(): void {
    super.myCreated();
    this.lists.itemRenderer = BeadCell;
    onTap(this.btn_reward, () => uim.showOrHide(STAGES, new UIData({ id: this.row.id })));
    onTap(this.btn_store, () => follow(STORE));
  }

  override refr(): void {
    super.refr();
    gd.digMap.xunbaoWaAct = this.row;
    HuntModel.ins().send33(this.row.id);
  }

  protected override draw(): void {
    super.draw();
    this.lists.show(beadClaims(this.row.id));
  }
}
