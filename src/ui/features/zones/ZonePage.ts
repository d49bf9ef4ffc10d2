/*
 * Turns the configuration rows of one zone kind into tabs, bosses and challenge buttons for the
 * boss page it extends. A concrete page supplies `kind`; `rows` narrows the table to it, and the
 * tabs, the opening choice and the boss list are all built from those rows. Opening or changing
 * the tab also requests the return times of that map. A boss carries its row id as `key`, by which
 * the allowance and the button find the row again.
 */
import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { getConditionListShow } from '#logic/conditions/show';
import { challenge } from '#logic/links';
import { SectionToChinese } from '#logic/text/texts';
import { inOrder, rowsWith } from '#logic/rows';
import { HonghuangModel } from '#net/models/HonghuangModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import type { Observable } from '#ui/framework/Bindings';
import type { Allowance } from '#ui/units/bosses/AllowanceBar';
import { allowanceAt } from '#ui/units/bosses/allowanceAt';
import type { Boss } from '#ui/units/bosses/Boss';
import { BossPage } from '#ui/units/bosses/BossPage';
import type { Act } from '#ui/units/common/Act';
import type { Choice } from '#ui/units/common/ChoiceTabs';
import { rewardCells } from '#ui/units/rewardCells';

export type ZoneBoss = NonNullable<RowOf<'honghuangconfig'>>;

/** The bosses of one kind of wild zone, by their maps: a tab each, the last one that is open first. */
export abstract class ZonePage extends skinned(BossPage, 'ZonePageSkin') {
  protected abstract readonly kind: number;
  protected override subjects = (): readonly Observable[] => [
    gd.honghuang,
    gd.bag,
    gd.xuanShang,
    gd.recharge,
    gd.serv,
    gd.bossChallengeData,
    gd.zuoqi,
  ];

  /**
   * Filtered anew at each read, so a changed condition counts at once, and a hidden row yields
   * neither tab nor boss.
   */
  protected get rows(): ZoneBoss[] {
    return rowsWith(cm.honghuangconfig, 'type', this.kind).filter(({ showCondition }) =>
      checkCondition(showCondition),
    );
  }

  protected override groups(): readonly Choice[] {
    // Several bosses share a `sub`; the map keeps one row for each, the last one, so three rows
    // with subs 1, 2, 2 give two tabs.
    const maps = new Map(this.rows.map((row) => [row.sub, row]));
    return inOrder(Object.fromEntries(maps)).flatMap(({ sub, map, mapCfgId }): Choice[] => {
      const way = cm.deliver[map];
      if (!way || !checkCondition(way.showCondition)) return [];
      const place = cm.map[mapCfgId];
      const isOpen = checkCondition(place?.condition);
      // The map's own text comes first, then the text of its condition, then a fixed phrase, so a
      // closed tab is never without a reason.
      const need = place?.showText || getConditionListShow(place?.condition) || '尚未开放';
      const closed = isOpen ? {} : { closed: need };
      const name = place?.name ?? '';
      // Tabs have room for five characters.
      return [{ key: sub, name: name.length > 5 ? `第${SectionToChinese(sub)}界` : name, ...closed }];
    });
  }

  /** The opener may name a map and the number of a boss in it. */
  protected override wanted(): { group?: number; boss?: number } {
    // The first argument is skipped. An absent or closed map falls back to the last open tab; an
    // absent boss number leaves `boss` out of the result.
    const [, map, list] = this.opd.args.map(Number);
    const open = this.groups().filter(({ closed }) => !closed);
    const group = (open.find(({ key }) => key === map) ?? open.at(-1))?.key;
    const boss = this.rows.find((row) => row.sub === group && row.list === list)?.id;
    return { ...(group ? { group } : {}), ...(boss ? { boss } : {}) };
  }

  override refr(): void {
    super.refr();
    // With no open tab the group is 0; `ask` then sends nothing unless a row has that `sub`.
    const { group = 0 } = this.wanted();
    this.ask(group);
  }

  protected override regrouped(): void {
    // Uses the current group, since `wanted()` would still answer with the opener's map.
    this.ask(this.group);
  }

  /** When the bosses of a map return. */
  private ask(sub: number): void {
    const mapId = this.rows.find((row) => row.sub === sub)?.mapCfgId;
    if (mapId) HonghuangModel.ins().send13(mapId);
  }

  protected override bosses(sub: number): readonly Boss[] {
    // `list` sets the order within a map. A boss without a known return time gets 0.
    return this.rows
      .filter((row) => row.sub === sub)
      .toSorted((a, b) => a.list - b.list)
      .map(({ id, boss, bossName, gift }) => ({
        key: id,
        name: cm.monster[boss]?.name ?? bossName,
        monster: boss,
        returns: gd.xuanShang.mapMonster1Time[boss]?.reliveTime ?? 0,
        drops: () => rewardCells(gift),
      }));
  }

  /** Whether a red dot asks for a fight here. */
  protected asks(): boolean {
    // `actOf` puts this answer on the button as its dot; a page with such a hint overrides it.
    return false;
  }

  protected override allowanceOf({ key, monster }: Boss): Allowance | undefined {
    return allowanceAt(cm.honghuangconfig[key]?.map ?? 0, monster);
  }

  protected override actOf({ key, monster }: Boss): Act {
    const run = (): void => this.goTo(cm.honghuangconfig[key]?.map ?? 0, monster);
    return { caption: '前往挑战', dot: this.asks(), run };
  }

  protected goTo(deliverId: number, boss: number): void {
    // A row that is gone gives 0 as its map, and the tap then does nothing.
    if (deliverId) challenge(deliverId, boss);
  }
}
