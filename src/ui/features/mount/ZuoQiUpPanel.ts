/*
 * Shows the mount with its stars and gains, and sells the next star. `stepOf` describes the
 * upgrade and its price for the growth page, while `drawKey` paints the mount; both start from the
 * held `row`. They share `ahead`: the arrows set it, `drawKey` drops it when there is no higher
 * level, and `stepOf` offers no deal while it is set.
 */
import { ItemColumn } from '#config/rows/item';
import type { RowOf } from '#config/tables';
import type { GridData } from '#logic/items/GridData';
import { getModleBySex } from '#logic/gear/looks';
import { checkCostItems } from '#logic/items/costs';
import { inOrder } from '#logic/rows';
import { getAttr } from '#logic/text/attributeText';
import { numbers } from '#logic/text/joined';
import { SectionToChinese } from '#logic/text/texts';
import { ZuoqiModel } from '#net/models/ZuoqiModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, uim } from '#registry';
import { DirectionType } from '#scene/DirectionType';
import { EquipItemRender } from '#ui/framework/cells/EquipItemRender';
import { celebrate } from '#ui/units/common/celebrate';
import type { Step } from '#ui/units/growth/Gains';
import { GrowthPage } from '#ui/units/growth/GrowthPage';

const PRIVILEGE = 643;
/** The row of who has no mount yet. */
const ON_FOOT = 1;
const GEAR = [780, 781, 782, 783];
/** Where the player's client keeps that he has seen the page. */
const SEEN = 4;
const PACE = 500;

/**
 * `refr` writes this key on the first visit; the tab of the window reads it for its news mark.
 */
export const isSeen = (): boolean => gd.kept.getClientStringDataExt(SEEN) !== '';

/** A piece that the mount wears, with its grade. */
class MountGearCell extends EquipItemRender {
  protected override countText({ itemId }: GridData): string {
    const grade = cm.item[itemId]?.[ItemColumn.grade];
    return grade ? `${grade}阶` : '';
  }
}

/** The look that comes with a level makes the hero stronger, too. */
function lookText(id: number): string {
  const look = cm.title[id];
  return look ? `获得坐骑${look.name}：\n${getAttr(look.attribute)}` : '';
}

/** The mount is raised star by star; the player can look one level ahead. */
export class ZuoQiUpPanel extends skinned(GrowthPage, 'ZuoQiUpSkin') {
  protected override subjects = () => [gd.zuoqi, gd.player, gd.kept, gd.bag];
  /** He looks at the next level. */
  private ahead = false;
  /**
   * Keeps the answer from before `refr` marks the page as seen. Asking `isSeen` while drawing
   * would come too late, and the mark on the privilege button would never show.
   */
  private isFirstVisit = false;

  protected override myCreated(): void {
    super.myCreated();
    this.worn.itemRenderer = MountGearCell;
    this.worn.slots = GEAR;
    this.step.deal.pace = PACE;
    this.mount.facing = DirectionType.DOWN_RIGHT;
    onTap(this.btn_l, () => this.look(false));
    onTap(this.btn_r, () => this.look(true));
    const openPower = (): void => {
      this.isFirstVisit = false;
      this.draw();
      uim.show(PRIVILEGE);
    };
    for (const part of [this.btn_privilege, this.txt_power, this.txt_privilege]) onTap(part, openPower);
  }

  override refr(): void {
    this.isFirstVisit = !isSeen();
    if (this.isFirstVisit) gd.kept.setClientStringDataExt(SEEN, '1');
  }

  protected override closed(): void {
    uim.hide(PRIVILEGE);
  }

  private look(ahead: boolean): void {
    this.ahead = ahead;
    this.draw();
  }

  /**
   * An unknown id is logged and gives undefined, which callers must bear: `stepOf` then offers no
   * step and `drawKey` paints nothing.
   */
  private get row(): RowOf<'zuoqi'> | undefined {
    const { cfgId } = gd.zuoqi.zuoqiInfo;
    if (!cm.zuoqi[cfgId]) console.error(`zuoqi表中无id=${cfgId}的配置`);
    return cm.zuoqi[cfgId];
  }

  /** The first star of the next level. */
  private get nextLevel(): RowOf<'zuoqi'> | undefined {
    const level = this.row?.level ?? 0;
    // From level 3 this takes the first row above 3 in the table's order, so the stars of a level
    // must be listed from the lowest up.
    return inOrder(cm.zuoqi).find((row) => row.level > level);
  }

  protected override stepOf(): Step | undefined {
    const { row } = this;
    if (!row) return undefined;
    const isOnFoot = row.id === ON_FOOT;
    this.step.auto = isOnFoot ? '' : '自动升星';
    // The message goes out only if the cost check passes, and the deal gets the same answer back.
    const run = (): boolean => {
      const isPaid = checkCostItems(row.cost, true, true);
      if (isPaid) ZuoqiModel.ins().send1(1);
      return isPaid;
    };
    const next = cm.zuoqi[row.nextId];
    const deal = { caption: isOnFoot ? '激活' : '升星', price: row.cost, lack: '材料不足', run };
    // A look is announced when the next row wears another one. The first row already names a look
    // that the player doesn't have, so being on foot counts as well.
    const isNewLook = isOnFoot || next?.fashion !== row.fashion;
    return {
      now: { attribute: row.attr },
      next: next && { attribute: next.attr, ...(isNewLook && { extra: lookText(next.fashion) }) },
      ...(row.cost && !this.ahead && { deal }),
    };
  }

  protected override drawKey(): void {
    const { row: held, nextLevel } = this;
    // This comes before the row is chosen: if the level just gained was the last, the held row
    // must be shown again.
    this.ahead &&= !!nextLevel;
    const row = this.ahead ? nextLevel : held;
    if (!row || !held) return;
    const look = cm.title[row.fashion];
    this.txt_name.text = look?.name ?? '';
    // He has no mount yet, though its first row says so.
    const state = row.id === ON_FOOT ? '（未激活）' : '';
    this.txt_stage.text = `${SectionToChinese(row.level)}阶${state}`;
    // The highest star among the rows of this level is the number of places: stars 1 to 10 give
    // 10. The shown row comes from the same table, so the list is never empty.
    const stars = Math.max(
      ...inOrder(cm.zuoqi).flatMap(({ level, star }) => (level === row.level ? star : [])),
    );
    this.stars.show(this.ahead ? 0 : held.star, stars);
    this.mount.model = getModleBySex(gd.player.sex, look?.model);
    // The row shifts the mount from its base point, and missing numbers count as 0: a shift of 10
    // and -5 puts it at 184, 231.
    const [x = 0, y = 0] = numbers(row.position);
    this.mount.position.set(174 + x, 236 + y);
    // The row's scale is a percentage, doubled on screen: 80 gives 1.6.
    this.mount.scale.set((row.scale / 100) * 2);
    // A mount that the player doesn't have yet is half transparent.
    this.mount.alpha = this.ahead || held.id === ON_FOOT ? 0.5 : 1;
    this.btn_l.visible = this.ahead;
    this.btn_r.visible = !this.ahead && !!nextLevel;
    this.txt_privilege.text = gd.zuoqi.isActiveTongLingZhiLi() ? '已开通' : '未开通';
    this.txt_privilege.textStyle = gd.zuoqi.isActiveTongLingZhiLi() ? 'good' : 'small';
    this.updateMark(this.btn_privilege, false, this.isFirstVisit);
  }

  protected override grown(): void {
    // Star 0 or 1 counts as the start of a level and gets its own effect; a missing row is treated
    // as star 0.
    const isNewLevel = (this.row?.star ?? 0) <= 1;
    celebrate(this.grp_scene, isNewLevel ? 'lianti/lianti_tupo' : 'succeed/shengji');
  }
}
