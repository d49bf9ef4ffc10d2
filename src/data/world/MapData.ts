import type { RowOf } from '#config/tables';
import { present } from '#logic/lists';
import { fieldsOf } from '#logic/maps/battlefields';
import { askBeforeLeaving } from '#logic/maps/leaving';
import { entries, fields, lists, numberAt } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import type { MapModel } from '#net/models/MapModel';
import { MapGrid } from '#scene/map/MapGrid';
import { cm, emIns, gd } from '#registry';
import { DataBase } from '../DataBase';
import { Notif } from '../Notif';
import { AutoFight } from './ArpgInstanceData';

type Sent<N extends keyof (typeof MapModel)['replies']> = Reply<typeof MapModel, N>;

const FAIRY_MAPS = [204001, 204002];
const DIVINE_WEAPON_CITY = 121379;
const FRONT_LINE = 6;
const ADDED = 1;
const RUN = 2;
/** Cells of a way for a task that are worth getting on the horse. */
const FAR = 20;
/** Pixels of a ground that no table describes. */
const EMPTY_SIZE = 4800;

/** The current map: its row, its cells, and the ways that the player takes on it. */
export class MapData extends DataBase {
  curMapId = 0;
  /** The map that the server has named and the hero hasn't entered yet. */
  prepareMapid = 0;
  lastLoginData: Sent<9> | undefined;
  grid = new MapGrid(0, 0);
  /** The boss whose owner the map is about, and its unique id once it is in view. */
  mzBossId = 0;
  mzBossLid: Sent<3>['lid'] | undefined;
  mzBossOwner = '';
  tombInfo: Sent<40> | undefined;
  /** Picked-up drops that fly into the bag, by the text of their ids. */
  readonly attractLid: Record<string, boolean> = {};
  /** What the server shows on the mini-map, by unique id. */
  miniMapMonsterData: Record<string, { cfgId: number; point: { x: number; y: number } } | null> = {};
  /** A tap on the world map flies there. */
  isOpenMaTaFeiYan = false;
  /** The one gate to show on the map. */
  mapTransmitPointData: { mapId: number; x: number; y: number } | undefined;
  joyEnd = true;
  /** 2 runs, 1 walks. */
  autoMoveStep = RUN;
  private goal = '';

  /** The row of the current map; without one, a row without values. */
  get config(): RowOf<'map'> {
    return cm.map[this.curMapId] ?? ({} as RowOf<'map'>);
  }

  /** The map is about this boss now: what was known of another one is forgotten. */
  followBoss(monsterId: number): void {
    if (monsterId === this.mzBossId) return;
    this.mzBossId = monsterId;
    this.mzBossLid = undefined;
    this.mzBossOwner = '';
  }

  /** Notes who owns a monster that comes into view, and the boss whose owner the map is about. */
  meetMonster({
    mid,
    lid,
    ownerId,
    ownerName,
  }: Pick<Sent<3>, 'mid' | 'lid' | 'ownerId' | 'ownerName'>): void {
    if (ownerName) {
      gd.arpgInst.ownerDic[lid.toString()] = { ownerId, name: ownerName };
      gd.arpgInst.sendNotif(222);
    }
    if (mid !== this.mzBossId) return;
    this.mzBossLid = lid;
    this.mzBossOwner = ownerName;
    gd.arpgInst.sendNotif(561, ownerName);
  }

  /** Sends what takes the hero to another map; where he would lose something by that, the player is asked first. */
  leaveFor(go: () => void): void {
    askBeforeLeaving(go);
  }

  prepareToEnterMap(mapId: number): void {
    this.prepareMapid = mapId;
  }

  /** The scene changes to a map. One without cells is an empty ground of the size that its row has. */
  enter(mapId: number): void {
    this.curMapId = mapId;
    this.goal = '';
    this.miniMapMonsterData = {};
    const block = cm.mapDatas[mapId];
    this.grid = block
      ? MapGrid.read(block)
      : MapGrid.ofSize(this.config.width || EMPTY_SIZE, this.config.height || EMPTY_SIZE);
  }

  checkCanStand(x: number, y: number): boolean {
    return this.grid.canStand(x, y);
  }

  /**
   * Walks the hero to a cell of the current map: he doesn't come back to whom he fought before. `stopFight` lets go of that one and
   * of his task even if he is there already; without `force` a walk that is under way to the same cell goes on as it is. `callback`
   * runs when he has arrived.
   */
  gotoStagePoint(
    x: number,
    y: number,
    mapId: number,
    stopFight = false,
    force = false,
    callback?: () => void,
  ): void {
    const ai = emIns.firstPlayer?._entityAI;
    if (!ai || Number(mapId) !== this.curMapId) return;
    const goal = `${x},${y}`;
    if (!force && gd.arpgInst.autoFightType === AutoFight.WALK && goal === this.goal) return;
    if (stopFight) {
      emIns.selectEntity();
      gd.questing.isIngTaskGo = false;
    }
    this.goal = goal;
    if (!ai.walkTo([x, y], callback)) return;
    emIns.selectEntity();
    gd.arpgInst.setAutoFight(AutoFight.WALK);
    if (gd.questing.isIngTaskGo && ai.path.length >= FAR) gd.zuoqi.getOn();
  }

  updateRockerMoveStep(): void {
    this.autoMoveStep = this.autoMoveStep === RUN ? 1 : RUN;
    gd.arpgInst.sendNotif(Notif.PACE);
  }

  updateMiniMapMonsterData({ isRequest, action, monsters }: Sent<86>): void {
    if (isRequest) this.miniMapMonsterData = {};
    for (const { lid, cfgId, point } of present(monsters)) {
      this.miniMapMonsterData[lid.toString()] = action === ADDED ? { cfgId, point } : null;
    }
    gd.player.sendNotif(Notif.MAP_MONSTERS, monsters);
  }

  checkCanChangeFightModle(): boolean {
    return this.config.tap !== 1;
  }

  checkShowOrHideMainAttr(mapId = this.curMapId): boolean {
    return cm.map[mapId]?.information === 1;
  }

  checkInSpecialMap(): boolean {
    return gd.honourbattle.isWzzbMap || this.checkInHongHuangMap() || this.checkInXianLingMap();
  }

  checkInHongHuangMap(mapId = this.curMapId): boolean {
    return lists(cm.global[43310]?.value, mapId);
  }

  checkInWanShouMiJingMap(mapId = this.curMapId): boolean {
    return lists(cm.global[46261]?.value, mapId);
  }

  checkInXianLingMap(mapId = this.curMapId): boolean {
    return FAIRY_MAPS.includes(mapId);
  }

  checkInShenBingChengMap(mapId = this.curMapId): boolean {
    return mapId === DIVINE_WEAPON_CITY;
  }

  checkInZhanXianMap(mapId = this.curMapId): boolean {
    return mapId !== 0 && fieldsOf(FRONT_LINE).some(({ mapid }) => mapid === mapId);
  }

  checkInZhanXianKuaFuMap(mapId = this.curMapId): boolean {
    return mapId !== 0 && fieldsOf(FRONT_LINE).some(({ extraMapId }) => extraMapId === mapId);
  }

  /** The digging activity of a map, 0 for none. */
  checkInShenMiWaBaoMap(mapId = this.curMapId): number {
    const pair = entries(cm.global[45525]?.value, '|').find((entry) => fields(entry)[0] === String(mapId));
    return numberAt(pair, 1);
  }

  getXianLingMiJiangConfigByMap(mapId = this.curMapId): RowOf<'xianlingmijing'> | null {
    return Object.values(cm.xianlingmijing).find((row) => row.mapId === mapId) ?? null;
  }
}
