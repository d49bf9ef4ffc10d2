import type { RowOf } from '#config/tables';
import { Notif } from '#data/Notif';
import { fightAt } from '#logic/links';
import { numbers } from '#logic/text/joined';
import { cm, gd } from '#registry';
import { good, type Line } from '#ui/units/panels/PanelLine';
import { SidePanel } from '#ui/units/panels/SidePanel';

type BossRow = RowOf<'honghuangconfig'>;

/** The main screen folds the icon column away, and shows a boss. */
const [FOLD, SHOW_BOSS] = [740, 739];

/**
 * The bosses of a wild zone, one of them chosen: a tap leads there to fight it, and shows it. The main screen chooses the one that the player
 * taps in the world.
 */
export abstract class WildBossPanel extends SidePanel {
  private chosen: number | undefined;

  protected get bosses(): BossRow[] {
    return Object.values(cm.honghuangconfig)
      .filter(({ mapCfgId }) => mapCfgId === gd.map.curMapId)
      .sort((a, b) => a.id - b.id);
  }

  get selected(): BossRow | undefined {
    return this.bosses.find(({ id }) => id === this.chosen);
  }

  setListSelectIndex(index: number): boolean {
    const boss = this.bosses[index];
    if (!boss) return false;
    this.chosen = boss.id;
    this.redraw();
    return true;
  }

  protected bossLines(): Line[] {
    return this.bosses.map((boss) => {
      const isAwake = gd.honghuang.checkBossJueXingStatus(boss.boss);
      return {
        text: (isAwake ? '<font color="#ff7a32">[觉醒]</font>' : '') + boss.bossName,
        value: good('前往击杀'),
        until: gd.xuanShang.mapMonster1Time[boss.boss]?.reliveTime || undefined,
        over: good('前往击杀'),
        chosen: boss.id === this.chosen,
        go: () => this.goTo(boss),
      };
    });
  }

  private goTo(boss: BossRow): void {
    this.chosen = boss.id;
    const [x, y] = numbers(boss.xy);
    if (x !== undefined && y !== undefined) fightAt(x, y, boss.boss);
    gd.player.sendNotif(FOLD, false);
    gd.player.sendNotif(SHOW_BOSS, { isShow: true, bossInfo: boss });
    this.redraw();
  }

  override onResize(width: number, height: number): void {
    super.onResize(width, height);
    gd.player.sendNotif(Notif.SCENE);
  }
}
