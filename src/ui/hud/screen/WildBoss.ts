import type { RowOf } from '#config/tables';
import { cm, gd, uim } from '#registry';
import type { Entity } from '#scene/entity/Entity';
import { UIData } from '#ui/framework/UIData';

const RIGHT_COLUMN = 216;
/** The boards about a boss: of the wild zones, and of the fairies' realms. */
const Board = { WILD: 210, FAIRY: 214 } as const;

/** The kind of monsters that only live in the fairies' realms. */
const FAIRY = 57;

type BossRow = RowOf<'honghuangconfig'> | RowOf<'monster'>;

/** The panel of the wild zones, when the right column shows it. */
interface BossPanel {
  readonly selected?: BossRow | null;
  setListSelectIndex(index: number): void;
}

interface BossBoard {
  height: number;
  onResize(width: number, height: number): void;
  refreshBossLayer(boss: BossRow): void;
}

function panel(): BossPanel | undefined {
  const { ui } = (uim.getUI(RIGHT_COLUMN) ?? {}) as { ui?: object | null };
  return ui && 'setListSelectIndex' in ui ? (ui as BossPanel) : undefined;
}

/** The board about a wild boss, at the top of the screen. */
export class WildBoss {
  private get id(): number {
    return gd.map.checkInXianLingMap() ? Board.FAIRY : Board.WILD;
  }

  private get board(): BossBoard | null {
    return uim.getUI(this.id) as unknown as BossBoard | null;
  }

  /** What stands below the board begins here. */
  get height(): number {
    return this.board?.height ?? 0;
  }

  /** Without a boss it is the one chosen in the panel, or that of the fairies' realm. */
  show(shown: boolean, boss?: BossRow | null): void {
    const fairy = gd.map.getXianLingMiJiangConfigByMap();
    const row = boss ?? panel()?.selected ?? (fairy && cm.getMonsterConfig(fairy.id));
    const { map } = gd;
    const isZone = map.checkInHongHuangMap() || map.checkInWanShouMiJingMap() || map.checkInXianLingMap();
    if (!shown || !row || !isZone) {
      for (const board of Object.values(Board)) uim.hide(board);
      return;
    }
    // Just after the start the board is still on its way: it learns of the boss when it opens.
    if (!this.board) uim.show(this.id, new UIData(row));
    this.board?.onResize(uim.stageWidth, uim.stageHeight);
    this.board?.refreshBossLayer(row);
  }

  /** The player has chosen a monster in the scene: a boss of the place has its board. */
  pick(entity: Entity): void {
    const { config, monsterid = 0 } = entity.monsterObject ?? {};
    if (!config) return;
    const fairy = gd.map.getXianLingMiJiangConfigByMap();
    if (fairy && (config.type === FAIRY || fairy.id === monsterid)) this.show(true, config);
    if (!gd.map.checkInHongHuangMap()) return;
    const row = Object.values(cm.honghuangconfig).find((one) =>
      [one.boss, one.awakeBoss].includes(monsterid),
    );
    const place = Number(row?.list);
    if (!row || !place) return;
    const list = panel();
    if (!list) return this.show(true, row);
    list.setListSelectIndex(place - 1);
    gd.player.sendNotif(740, false);
    gd.player.sendNotif(739, { isShow: true, bossInfo: row });
  }
}
