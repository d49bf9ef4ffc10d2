import { ResUrl } from '#config/ResUrl';
import type { RowOf } from '#config/tables';
import { constants } from '#logic/constants';
import { Html } from '#logic/Html';
import { keyOf } from '#logic/keys';
import { groupBy } from '#logic/rows';
import type { Reply } from '#net/defineModel';
import { CanyonHegemonyModel } from '#net/models/CanyonHegemonyModel';
import { DeliverModel } from '#net/models/DeliverModel';
import type { GroupModel } from '#net/models/GroupModel';
import { MapModel } from '#net/models/MapModel';
import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, emIns, gd, ncm, uim } from '#registry';
import type { Cell } from '#scene/map/MapGrid';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';
import { UIBase } from '#ui/framework/UIBase';
import { routeMarks } from '../units/MapMarkers';
import { MapScale } from '../units/MapScale';
import { flyingHint, openPrivileges, restoreFlying, switchFlying } from './flying';
import { monsterMarks, playerMarks, pointMarks, tombMarks } from './marks';
import { travelItems, TravelRender } from './TravelRender';

type Point = RowOf<'minimap'>[number];
/** A tab of the list of places. */
interface Kind {
  label: string;
  rows: Point[];
}
type Place = NonNullable<Reply<typeof GroupModel, 16>[number]>;

const MAP_WINDOW = 804;
/** A kind of places. */
const NPC = 3;
const MAP_PICTURE = 7;
const BATTLE_CLASS = 61;
const TIMED_MAP = 121293;
const REFRESH = 2000;
/** Of the cells still to walk every fourth gets a dot. */
const ROUTE_STEP = 4;
const NOTHING_LOST = '0#0';

/** The map that the hero is on, with what is on it. A tap on it walks or flies there. */
export class MapPanel extends skinned(UIBase, 'mapSkin') {
  private readonly mapScale = new MapScale(this.mapImg.width, this.mapImg.height);
  private readonly teammates = new Map<string, Place>();
  private stopWaiting: (() => void) | undefined;
  /** The server tells where the players of the battle are, until the map closes. */
  private watchesBattle = false;

  protected override myCreated(): void {
    this.list_travel.itemRenderer = TravelRender;
    this.obj_gro.itemRenderer = MapObjRender;
    this.img_me.origin.set(this.img_me.width / 2, this.img_me.height / 2);
    this.addAutoEventListener(
      (event) => this.travelTo(this.mapScale.cellAt(event.getLocalPosition(this.mapImg))),
      this.mapImg,
    );
    this.addAutoEventListener(() => {
      this.pop_gro.visible = !this.pop_gro.visible;
      this.grp_legend.visible = !this.pop_gro.visible;
    }, this.btn0);
    this.addAutoEventListener(
      () => (this.check_fly.selected = switchFlying(this.check_fly.selected)),
      this.check_fly,
    );
    this.own(this.list_type.onChange(({ item }) => (this.obj_gro.dataProvider = (item as Kind).rows)));
    this.own(this.obj_gro.onItemTap(({ item }) => this.walkTo(item as Point)));
    this.own(this.txt_link.onLink(openPrivileges));
  }

  override refr(): void {
    const { config, curMapId } = gd.map;
    this.bindSubject(gd.player, gd.arpgInst, gd.bag, gd.honourbattle, gd.group, gd.crossunionoccupy);
    this.mapScale.enter(config);
    this.mapImg.source = config.img ? ResUrl.url(config.img, MAP_PICTURE) : null;
    this.txt_mapName.text = config.name;
    this.txt_tip.textFlow = Html.toEle(rulesOf(config));
    this.txt_link.textFlow = Html.toEle(flyingHint());
    this.check_fly.selected = restoreFlying();
    this.txt_link.visible = this.check_fly.visible = !config.banFlyingShoes;
    this.txt_link2.visible = !!config.banFlyingShoes;
    this.list_travel.dataProvider = travelItems;
    this.listPlaces();
    this.grp_icon.show(pointMarks(this.mapScale));
    this.refresh();
    if (config.cls === BATTLE_CLASS) {
      this.watchesBattle = true;
      CanyonHegemonyModel.ins().send13();
    }
    MapModel.ins().send87();
    if (curMapId === TIMED_MAP) MapModel.ins().send79(TIMED_MAP);
  }

  override update(id: number, data?: unknown): void {
    if (id === 229 || id === 230) this.showHero();
    else if (id === 232 || id === 626) this.grp_monster.show(monsterMarks(this.mapScale));
    else if (id === 298) this.grp_players.show(playerMarks(this.mapScale));
    else if (id === 508 || id === 579) this.grp_icon.show(pointMarks(this.mapScale));
    else if (id === 5 || id === 13) this.list_travel.dataProvider = travelItems;
    else if (id === 350) this.showTeam([]);
    else if (id === 354) this.showTeam(data as Place[]);
  }

  protected override closed(): void {
    if (this.watchesBattle) CanyonHegemonyModel.ins().send14();
    this.watchesBattle = false;
    this.stopWaiting?.();
  }

  /** Draws what moves, now and from now on every two seconds. */
  private refresh(): void {
    this.stopWaiting?.();
    this.stopWaiting = clock.every(REFRESH, () => this.refresh(), this);
    this.showHero();
    this.grp_monster.show(monsterMarks(this.mapScale));
    this.grp_tomb.show(tombMarks(this.mapScale));
  }

  private showHero(): void {
    const hero = emIns.firstPlayer;
    const path = hero?.pathArr ?? [];
    this.grp_trans.show(routeMarks(path, ROUTE_STEP, this.mapScale));
    if (path.length === 0) this.grp_endP.visible = false;
    this.img_me.visible = !!hero;
    if (!hero) return;
    const { x, y } = this.mapScale.ofPixel(hero.x, hero.y);
    this.img_me.position.set(x - this.img_me.width / 2, y - this.img_me.height / 2);
    this.img_me.angle = hero.gameObject.dir * 45;
  }

  /** Keeps the places of those who are in the hero's team, and on this map. */
  private showTeam(places: readonly Place[]): void {
    for (const place of places) this.teammates.set(keyOf(place.rid), place);
    for (const uid of this.teammates.keys()) if (!gd.group.isTeamMenber(uid)) this.teammates.delete(uid);
    const others = [...this.teammates.values()].filter(
      ({ rid, mapId }) => mapId === gd.map.curMapId && !rid.equals(gd.player.uid),
    );
    const at = ({ x, y }: Place) => this.mapScale.ofCell(x, y);
    this.grp_team.show(
      others.map((place) => ({ picture: 'icon_cursor_frame_01', at: at(place), width: 14 })),
    );
  }

  private listPlaces(): void {
    const byType = groupBy(cm.minimap[gd.map.curMapId] ?? [], ({ type }) => type);
    const kinds = Array.from(
      byType,
      ([type, rows]): Kind => ({ label: constants.getMiniMapTypeName(type), rows }),
    );
    this.list_type.dataProvider = kinds;
    this.list_type.selectedIndex = 0;
    this.obj_gro.dataProvider = kinds[0]?.rows ?? [];
  }

  // ---- going somewhere

  private travelTo([x, y]: Cell): void {
    const { map } = gd;
    const { gridX, gridY } = emIns.firstPlayer?.gameObject ?? {};
    if (x === gridX && y === gridY) return;
    if (!map.checkCanStand(x, y)) return ncm.err('该地点无法落脚');
    gd.arpgInst.findNPCid = 0;
    if (map.isOpenMaTaFeiYan && !map.config.banFlyingShoes) DeliverModel.ins().send4(x, y, 1);
    else map.gotoStagePoint(x, y, map.curMapId, true);
    this.refresh();
    const goal = this.mapScale.ofCell(x, y);
    this.grp_endP.position.set(goal.x - this.grp_endP.width / 2, goal.y - this.grp_endP.height);
    this.grp_endP.visible = true;
  }

  /** To a place of the list; with an NPC the hero talks when he is there. */
  private walkTo({ type, x, y }: Point): void {
    const npc =
      type === NPC &&
      Object.values(cm.mapnpc).find(
        (place) => place.mapid === gd.map.curMapId && place.x === x && place.y === y,
      );
    gd.arpgInst.findNPCid = npc ? npc.id : 0;
    gd.map.gotoStagePoint(x, y, gd.map.curMapId, true);
    uim.hide(MAP_WINDOW);
  }
}

/** A place of the map in the list beside it. */
class MapObjRender extends skinned(ItemRendererBase<Point>, 'MapObjRenderSkin') {
  protected override toInitDataBase(): void {
    this.txt_name.text = this.data!.name.replace(/<br>/gi, '');
  }
}

/** The rules of a map: whether one can be attacked, and what death costs. */
function rulesOf({ safe, deathDrop }: RowOf<'map'>): string {
  const { New101: good, New106: bad } = Html;
  const safety = safe ? Html.str('安全地图', good) : Html.str('危险地图', bad);
  const loss = deathDrop === NOTHING_LOST ? Html.str('死亡不掉装', good) : Html.str('死亡掉装', bad);
  return `${safety}<br>${loss}`;
}
