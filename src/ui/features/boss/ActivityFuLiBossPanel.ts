/*
 * Lists the welfare bosses with their drops, the daily allowance and two ticks, one to pin a boss
 * and one to be reminded of it. The getter rows decides what is listed and in which order; wanted
 * and bosses both build on it, so the first choice is always a listed boss. Pins are kept by type
 * in gd.xuanShang, reminders and counts come from gd.hostGifts. The ticks send or store a change,
 * and drawBoss sets them again from that data.
 */
import type { RowOf } from '#config/tables';
import { BoxUtil } from '#logic/items/BoxUtil';
import { checkCondition } from '#logic/conditions/check';
import { getConditionListShow } from '#logic/conditions/show';
import type { ItemGridData } from '#logic/items/GridData';
import { challenge } from '#logic/links';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import { entries, fields, lists, numberAt } from '#logic/text/joined';
import { RoleModel } from '#net/models/RoleModel';
import { XuanshangModel } from '#net/models/XuanshangModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import type { Allowance } from '#ui/units/bosses/AllowanceBar';
import type { Boss } from '#ui/units/bosses/Boss';
import { BossPage } from '#ui/units/bosses/BossPage';
import type { Act } from '#ui/units/common/Act';

type Welfare = RowOf<'fuliboss'>;
type Drop = ItemGridData & { flag?: string };

const FAMILY = 15;
const RULES = 3327;
/** A string that the server keeps for the client: the page was seen. */
const SEEN = 3;

/** What the boss leaves; some of it is sure, some rare. */
class WelfareReward extends skinned(ItemRenderer<Drop>, 'WelfareRewardSkin') {
  protected override dataChanged(): void {
    this.item.data = this.data;
    const { flag } = this.data ?? {};
    // Flag 1 gets the first label, any other text the second, and an empty or missing flag none.
    this.img_flag.source = flag ? `boss_welfare_word_label_${flag === '1' ? 1 : 2}` : '';
  }
}

/**
 * A row with a showBox takes its cells from there, and title marks the sure ones by position,
 * counted from 1. Otherwise each gift entry carries its own flag as third field: 61, 2 and 1 ask
 * for the cell of 61#2 and give it flag 1.
 */
function dropsOf({ showBox, title, gift }: Welfare): Drop[] {
  if (showBox) {
    const cells = BoxUtil.getItemOrBox(showBox);
    return cells.map((cell, i) => Object.assign(cell, lists(title, i + 1) ? { flag: '1' } : {}));
  }
  return entries(gift).flatMap((entry): Drop[] => {
    const [itemId = '', count = '', flag = ''] = fields(entry);
    return BoxUtil.getItem(`${itemId}#${count}`).map((cell) => Object.assign(cell, { flag }));
  });
}

/** Welfare bosses: whoever strikes gets something, and a few times a day the hero may own one. */
export class ActivityFuLiBossPanel extends skinned(BossPage, 'ActivityFuLiBossPanelSkin') {
  protected override subjects = () => [gd.player, gd.kept, gd.hostGifts, gd.xuanShang, gd.serv];

  protected override myCreated(): void {
    super.myCreated();
    this.drops.itemRenderer = WelfareReward;
    this.chk_pin.onChange(() => {
      // The pin goes by type, not by boss id, so bosses of one type would be pinned together.
      if (this.boss) gd.xuanShang.setshoulingtop(this.typeOf(this.boss.key));
      this.redraw();
    });
    this.chk_remind.onChange((on) => {
      if (this.boss) RoleModel.ins().send91(this.boss.key, Number(on));
      this.redraw();
    });
  }

  override refr(): void {
    super.refr();
    XuanshangModel.ins().send13(FAMILY);
    XuanshangModel.ins().send6();
    RoleModel.ins().send92();
    gd.kept.setClientStringDataExt(SEEN, '1');
  }

  private typeOf(boss: number): number {
    return gd.xuanShang.getConfigsByType1(FAMILY)[boss]?.type ?? 0;
  }

  /** Pinned ones come first, also those that are still closed. */
  private get rows(): Welfare[] {
    const isPinned = ({ id }: Welfare): boolean => !!gd.xuanShang.shoulingtopdic[this.typeOf(id)];
    const all = inOrder(cm.fuliboss);
    const pinned = all.filter(isPinned).toSorted((a, b) => this.typeOf(a.id) - this.typeOf(b.id));
    // Pinned rows are taken out here, as they already stand in front; the condition is asked of
    // the others only.
    return [...pinned, ...all.filter((row) => !isPinned(row) && checkCondition(row.condition))];
  }

  /** The boss that the opener names, else the last one that can be reached. */
  protected override wanted(): { boss?: number } {
    // The first argument is the page, so the boss may come as data or as the second argument. An
    // id that isn't among the rows is passed over.
    const asked = Number(this.opd.data ?? this.opd.args[1] ?? 0);
    const { rows } = this;
    const open = rows.findLast(({ deliver }) => checkCondition(cm.deliver[deliver]?.condition));
    const row = rows.find(({ id }) => id === asked) ?? open ?? rows[0];
    return row ? { boss: row.id } : {};
  }

  protected override bosses(): readonly Boss[] {
    return this.rows.map((row) => {
      const condition = cm.deliver[row.deliver]?.condition;
      const met = checkCondition(condition);
      return {
        key: row.id,
        name: cm.monster[row.id]?.name ?? '',
        monster: row.id,
        returns: gd.xuanShang.mapMonster1Time[row.id]?.reliveTime ?? 0,
        need: condition ? { text: met ? '' : getConditionListShow(condition), met } : undefined,
        pinned: !!gd.xuanShang.shoulingtopdic[this.typeOf(row.id)],
        // Worked out only when asked for, not for the whole list at once.
        drops: () => dropsOf(row),
      };
    });
  }

  protected override allowanceOf({ key }: Boss): Allowance {
    // One count for all welfare bosses, set against the limit of the boss shown: 1 used of 3
    // leaves 2, and 4 used of 3 leaves 0, not -1.
    const used = gd.hostGifts.fulixiezhuInfo?.fuLiGuiShuCount ?? 0;
    const most = cm.fuliboss[key]?.times ?? 0;
    return { name: '今日可归属', left: Math.max(0, most - used), most };
  }

  protected override helpOf = (): number => RULES;

  protected override actOf(boss: Boss): Act {
    const { key } = boss;
    // An empty allowance only takes the dot away; the challenge itself stays open.
    const dot = this.allowanceOf(boss).left > 0;
    return { caption: '前往挑战', dot, run: () => challenge(cm.fuliboss[key]?.deliver ?? 0) };
  }

  protected override drawBoss(boss: Boss | undefined): void {
    const key = boss?.key ?? 0;
    const max = cm.fuliboss[key]?.max;
    // The first number in max names the item and the second its daily limit. Only entries of that
    // item are added up: 20 and 30 against a limit of 100 read 50/100.
    const helped = present(gd.hostGifts.fulixiezhuInfo?.beanList).filter(
      ({ itemId }) => itemId === numberAt(max, 0),
    );
    const count = helped.reduce((sum, bean) => sum + bean.count, 0);
    this.txt_more.text = boss ? `今日协助奖励：${count}/${numberAt(max, 1)}` : '';
    this.chk_pin.visible = this.chk_remind.visible = !!boss;
    this.chk_pin.selected = !!boss?.pinned;
    this.chk_remind.selected = !!gd.hostGifts.fulixiezhuInfo?.tips.includes(key);
  }
}
