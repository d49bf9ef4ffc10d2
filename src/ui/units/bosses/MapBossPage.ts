import { type BossKind, fitsHero, listedBosses } from '#data/boss/bossLists';
import { checkCondition } from '#logic/conditions/check';
import { challenge } from '#logic/links';
import { numberAt } from '#logic/text/joined';
import { MapModel } from '#net/models/MapModel';
import { cm, gd, ncm } from '#registry';
import type { Observable } from '#ui/framework/Bindings';
import type { Act } from '../common/Act';
import type { Choice } from '../common/ChoiceTabs';
import type { Boss } from './Boss';
import { bossOf } from './bossOf';
import { BossPage } from './BossPage';

/** The server second at which a boss of a map returns, as the map's panel tells; none while it tells nothing. */
function returnOnMap(mapId: number, monster: number): number | undefined {
  const { monsterList = [], monsterTimeList = [] } = gd.inst.monsterPanelInfo2[mapId] ?? {};
  const valueOf = (list: readonly string[]): number =>
    numberAt(
      list.find((entry) => numberAt(entry, 0) === monster),
      1,
    );
  if (valueOf(monsterList) > 0) return 0;
  const died = valueOf(monsterTimeList);
  const delay = gd.xuanShang.returnDelay(cm.monster[monster]?.reliveDelay ?? 0);
  return died > 0 ? Math.ceil((died + delay) / 1000) : undefined;
}

/** A family of bosses by their maps: a tab for each map, whose server tells how its bosses stand. */
export abstract class MapBossPage extends BossPage {
  protected abstract readonly family: number;
  protected override subjects = (): readonly Observable[] => [gd.inst, gd.serv, gd.xuanShang];

  /** Why the hero can't go to a boss now; the map's condition holds already. */
  protected refusal(): string | undefined {
    return undefined;
  }

  /** The page's argument: a map. */
  protected override wanted(): { group?: number } {
    const map = Number(this.opd.args[1]);
    return this.groups().some(({ key }) => key === map) ? { group: map } : {};
  }

  private get rows(): BossKind[] {
    return listedBosses(this.family);
  }

  protected override groups(): readonly Choice[] {
    return [...new Set(this.rows.map(({ mapid }) => numberAt(mapid, 0)))].flatMap((mapId) => {
      const map = cm.map[mapId];
      return map ? { key: mapId, name: map.name } : [];
    });
  }

  protected override bosses(mapId: number): readonly Boss[] {
    return this.rows
      .filter(({ mapid }) => numberAt(mapid, 0) === mapId)
      .map((row) => {
        const { living: _, ...boss } = bossOf(row);
        return { ...boss, returns: returnOnMap(mapId, boss.monster), need: this.needOf(mapId) };
      });
  }

  /** What the map asks of its visitors. */
  private needOf(mapId: number): Boss['need'] {
    const { showText = '', condition = '' } = cm.map[mapId] ?? {};
    return showText ? { text: showText, met: checkCondition(condition) } : undefined;
  }

  override refr(): void {
    this.tabs.chosen ??= numberAt(this.rows.findLast(fitsHero)?.mapid, 0) || undefined;
    super.refr();
    this.ask(this.group || (this.groups()[0]?.key ?? 0));
  }

  protected override regrouped(): void {
    this.ask(this.group);
  }

  private ask(mapId: number): void {
    if (mapId) MapModel.ins().send79(mapId);
  }

  protected override actOf({ key, monster }: Boss): Act {
    const isOpen = checkCondition(cm.map[this.group]?.condition);
    const run = (): void => {
      const refused = isOpen ? this.refusal() : '条件不满足';
      if (refused) ncm.err(refused);
      else challenge(cm.bossTiaoZhan[key]?.deliver, monster);
    };
    return { caption: '前往挑战', run };
  }
}
