import { type BossKind, bossGroups, listedBosses } from '#data/boss/bossLists';
import { challenge } from '#logic/links';
import { bestWays } from '#logic/maps/ways';
import { numbers } from '#logic/text/joined';
import { serverNow } from '#logic/time/server';
import { PlayModel } from '#net/models/PlayModel';
import { XuanshangModel } from '#net/models/XuanshangModel';
import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm } from '#registry';
import type { Observable } from '#ui/framework/Bindings';
import type { Act } from '#ui/units/common/Act';
import type { Choice } from '#ui/units/common/ChoiceTabs';
import type { Allowance } from '#ui/units/bosses/AllowanceBar';
import { allowanceAt } from '#ui/units/bosses/allowanceAt';
import type { Boss } from '#ui/units/bosses/Boss';
import { bossOf, waysOf } from '#ui/units/bosses/bossOf';
import { BossPage } from '#ui/units/bosses/BossPage';

/** Milliseconds after its time at which a boss has surely returned. */
const LATE = 1000;

/** The kind of boss that a record stands for. */
export const kindOf = ({ key }: Boss): BossKind | undefined => cm.bossTiaoZhan[key];

/**
 * A family of the table of bosses, with a tab for each of its groups. The player can pin a boss to the top of the list.
 * A view names its family; `hasWays` lists the ways to the boss,
 * `reminds` offers to tell of its return.
 */
export abstract class BossListPage extends skinned(BossPage, 'BossListPageSkin') {
  protected abstract readonly family: number;
  protected readonly hasWays: boolean = false;
  /** The player can be told when a boss returns. */
  protected readonly reminds: boolean = false;
  protected override subjects = (): readonly Observable[] => [
    gd.xuanShang,
    gd.boss,
    gd.bossDrops,
    gd.bossChallengeData,
    gd.serv,
    // Some ways ask for a pass.
    ...(this.hasWays ? [gd.bag] : []),
  ];
  /** Whose living ones were asked for since the page shows. */
  private readonly counted = new Set<number>();
  private stopWaiting = (): void => {};

  protected override myCreated(): void {
    super.myCreated();
    this.chk_remind.onChange((on) => {
      if (this.boss) PlayModel.ins().send45(this.boss.key, Number(on));
      this.redraw();
    });
    this.chk_pin.onChange(() => {
      if (this.boss) gd.xuanShang.setshoulingtop(this.boss.key);
      // The server decides.
      this.redraw();
    });
  }

  override refr(): void {
    super.refr();
    this.counted.clear();
    XuanshangModel.ins().send6();
  }

  /** The page's arguments: a group, and a boss of it. */
  protected override wanted(): { group?: number; boss?: number } {
    const [, group, boss] = this.opd.args;
    return { ...(group ? { group: Number(group) } : {}), ...(boss ? { boss: Number(boss) } : {}) };
  }

  protected override groups(): readonly Choice[] {
    return bossGroups(this.family).map((first) => {
      return { key: first.type2, name: first.name2, dot: this.asks(first) };
    });
  }

  /** Whether a red dot asks for a group, told by its first row. */
  protected asks(_first: BossKind): boolean {
    return false;
  }

  /** Whoever followed a red dot finds the group that it stands for. */
  protected firstGroup(): number | undefined {
    return this.groups().find(({ dot }) => dot)?.key;
  }

  protected get isAsked(): boolean {
    return !!this.first && this.asks(this.first);
  }

  /** The first row of the group that shows: it tells what holds for all of them. */
  protected get first(): BossKind | undefined {
    return gd.xuanShang.fmtConfig[this.family]?.[this.group]?.[0];
  }

  protected override helpOf(_boss: Boss): number {
    return this.first?.langid ?? 0;
  }

  protected override bosses(group: number): readonly Boss[] {
    return listedBosses(this.family, group || undefined).map((row) => this.bossOf(row));
  }

  protected bossOf(row: BossKind): Boss {
    return this.hasWays ? { ...bossOf(row), ways: () => waysOf(row) } : bossOf(row);
  }

  protected override allowanceOf(boss: Boss): Allowance | undefined {
    const [way = 0] = bestWays(numbers(kindOf(boss)?.deliver), boss.monster);
    return allowanceAt(way, boss.monster);
  }

  protected override actOf(boss: Boss): Act {
    return { caption: '前往挑战', dot: this.isAsked, run: () => this.goTo(boss) };
  }

  protected goTo(boss: Boss): void {
    const ways = kindOf(boss)?.deliver;
    if (ways) challenge(ways, boss.monster);
    else ncm.err('请选中需要挑战的Boss!');
  }

  protected override drawBoss(boss: Boss | undefined): void {
    const minutes = gd.xuanShang.getRelTime(cm.monster[boss?.monster ?? 0]?.reliveDelay ?? 0);
    this.txt_more.text = minutes && boss?.returns !== undefined ? `复活时间：${minutes}分钟` : '';
    this.chk_pin.visible = !!boss;
    this.chk_pin.selected = !!boss?.pinned;
    this.chk_remind.visible = !!boss && this.reminds;
    this.chk_remind.selected = !!boss && gd.boss.reliveSet.includes(boss.key);
    this.txt_about.text = (boss && kindOf(boss)?.txt) ?? '';
  }

  /** Asks how many live: of each that is listed once a show, and of all when one returns. */
  protected override draw(): void {
    this.tabs.chosen ??= this.firstGroup();
    super.draw();
    this.awaitReturn();
    for (const { key } of this.list.dataProvider?.source ?? []) {
      if (this.counted.has(key)) continue;
      this.counted.add(key);
      XuanshangModel.ins().send3(key);
    }
  }

  private awaitReturn(): void {
    this.stopWaiting();
    const waits = ((this.list.dataProvider?.source as readonly Boss[] | undefined) ?? [])
      .map(({ returns = 0 }) => returns * 1000 - serverNow())
      .filter((left) => left > 0);
    if (waits.length === 0) return;
    const ask = (): void => {
      this.counted.clear();
      XuanshangModel.ins().send6();
    };
    this.stopWaiting = clock.after(Math.min(...waits) + LATE, ask, this);
  }

  protected override turned(boss: Boss | undefined): void {
    if (boss) XuanshangModel.ins().send3(boss.key);
  }

  protected override closed(): void {
    super.closed();
    this.stopWaiting();
  }
}
