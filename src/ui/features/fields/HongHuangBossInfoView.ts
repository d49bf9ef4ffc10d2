import { ResUrl } from '#config/ResUrl';
import type { RowOf } from '#config/tables';
import { Html } from '#logic/Html';
import { present } from '#logic/lists';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, mum } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { atTop, COLUMN_TOGGLED, hasRoomAtTop } from '#ui/hud/units/atTop';

const HEAD = 11;
const WIDEST = 420;

type BossRow = RowOf<'honghuangconfig'> | RowOf<'monster'>;

/**
 * The boss of a zone that the player looks at, with the ranking of who has hurt him most. Bosses of the wild zones are told by
 * their row there, those of the fairies' realms by their monster.
 */
export class HongHuangBossInfoView extends skinned(UIBase, 'HongHuangBossInfoViewSkin') {
  private curBossCfg: BossRow | undefined;
  protected override subjects = () => [gd.bossMaps, gd.honghuang];

  protected override createChildren(): void {
    super.createChildren();
    // A tap on the board is none on the world.
    this.eventMode = 'static';
  }

  override refr(): void {
    this.bindSubject(gd.arpgInst);
    this.curBossCfg = (this.opd.data as BossRow | null) ?? this.curBossCfg;
    this.visible = hasRoomAtTop();
  }

  override update(id: number): void {
    if (id === COLUMN_TOGGLED) this.visible = hasRoomAtTop();
  }

  refreshBossLayer(row?: BossRow): void {
    this.curBossCfg = row ?? this.curBossCfg;
    this.redraw();
  }

  setresize(): void {
    mum.ressize();
  }

  /** The monster that fights: an awakened boss is another one. */
  private get monsterId(): number {
    const row = this.curBossCfg;
    if (!row) return 0;
    if (!('boss' in row)) return row.id;
    return gd.honghuang.checkBossJueXingStatus(row.boss) ? row.awakeBoss : row.boss;
  }

  protected override draw(): void {
    const monster = cm.getMonsterConfig(this.monsterId);
    this.txt_name.text = monster?.name ?? '';
    this.img_icon.source = monster ? ResUrl.url(monster.head, HEAD) : '';
    const ranks = present(gd.bossMaps.getHongHuangBossRankData(this.monsterId) ?? []);
    this.txt_none.visible = ranks.length === 0;
    this.list_rank.show(
      ranks.map(({ rank, rid, playName, unionName, hurt }) => ({
        rank: rank || 1,
        name: unionName ? `${playName}(${unionName})` : playName,
        score: Html.numToWan(hurt?.toNumber() ?? 0),
        own: rid.equals(gd.player.uid),
      })),
    );
  }

  override onResize(): void {
    const { x, width } = atTop(this, WIDEST);
    this.width = width;
    this.position.set(x, 0);
  }
}
