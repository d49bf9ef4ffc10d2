/*
 * Draws the hero's current map with its marks and turns taps into walks, flights or fights. `refr`
 * fits the shared `mapScale` to the map first, since the layers ask it where their marks go. From
 * then on a timer redraws everything, and `update` redraws in between what a notification
 * concerns. `closed` ends the timer and, on a battle map, the watching of the players.
 */
import { Notif } from '#data/Notif';
import { ResUrl } from '#config/ResUrl';
import type { RowOf } from '#config/tables';
import { Html } from '#logic/Html';
import { fightHere, gatherAt } from '#logic/links';
import { CanyonHegemonyModel } from '#net/models/CanyonHegemonyModel';
import { DeliverModel } from '#net/models/DeliverModel';
import { MapModel } from '#net/models/MapModel';
import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { emIns, gd, ncm, uim } from '#registry';
import type { Cell } from '#scene/map/MapGrid';
import { UIBase } from '#ui/framework/UIBase';
import { type MapMark, type MapMarkers, routeMarks, teamMarks } from '#ui/units/MapMarkers';
import { MapScale } from '#ui/units/MapScale';
import { flyingHint, openPrivileges, restoreFlying, switchFlying } from './flying';
import { monsterMarks, playerMarks, pointMarks, tombMarks } from './marks';
import { bossShownAt, grows, type Kind, MapObjRender, type Place, placesByKind, walkTo } from './places';
import { travelItems, TravelRender } from './TravelRender';

const MAP_WINDOW = 804;
const MAP_PICTURE = 7;
const BATTLE_CLASS = 61;
const TIMED_MAP = 121293;
const REFRESH = 2000;
/** Of the cells still to walk every fourth gets a dot. */
const ROUTE_STEP = 4;
const TEAM_DOT = 14;
/** Cells by which a finger may miss a place to stand on. */
const MISS = 4;
const NOTHING_LOST = '0#0';

/** What lies on the picture of the map. It is drawn anew when something is told, and every two seconds. */
interface Layer {
  group: MapMarkers;
  marks(scale: MapScale): MapMark[];
  /**
   * Notifications that redraw the layer at once. A layer without them, such as the tombs, waits
   * for the timer.
   */
  after?: number[];
}

/** The map that the hero is on, with what is on it. A tap on it walks or flies there. */
export class MapPanel extends skinned(UIBase, 'mapSkin') {
  /**
   * Field initialisers run right after the base constructor, so the skin's parts must exist by
   * then.
   */
  private readonly mapScale = new MapScale(this.mapImg.width, this.mapImg.height);
  private readonly layers: readonly Layer[] = [
    { group: this.grp_icon, marks: pointMarks, after: [Notif.MAP_POINTS, Notif.CONTESTED_NPCS] },
    { group: this.grp_monster, marks: monsterMarks, after: [Notif.MAP_MONSTERS, Notif.TIMED_MONSTERS] },
    { group: this.grp_players, marks: playerMarks, after: [Notif.BATTLE_PLAYERS] },
    {
      group: this.grp_team,
      marks: (scale) => teamMarks(scale, TEAM_DOT),
      after: [Notif.TEAM, Notif.TEAM_PLACES],
    },
    { group: this.grp_tomb, marks: tombMarks },
  ];
  private stopWaiting: (() => void) | undefined;
  /** The server tells where the players of the battle are, until the map closes. */
  private watchesBattle = false;

  protected override myCreated(): void {
    this.list_travel.itemRenderer = TravelRender;
    this.obj_gro.itemRenderer = MapObjRender;
    this.img_me.origin.set(this.img_me.width / 2, this.img_me.height / 2);
    this.addAutoEventListener((event) => {
      const point = event.getLocalPosition(this.mapImg);
      // A tap on a point's picture counts as a tap on the cell of that point, however far from its
      // middle the finger lands.
      this.travelTo(this.mapScale.cellAt(this.grp_icon.markAt(point)?.at ?? point));
    }, this.mapImg);
    this.addAutoEventListener(() => {
      this.pop_gro.visible = !this.pop_gro.visible;
      this.grp_legend.visible = !this.pop_gro.visible;
    }, this.btn0);
    // `switchFlying` gives false to a player without the right, so the box springs back.
    this.check_fly.onChange((on) => (this.check_fly.selected = switchFlying(on)));
    this.list_type.onChange(({ item }) => (this.obj_gro.dataProvider = (item as Kind).places));
    this.obj_gro.onItemTap(({ item }) => {
      walkTo(item as Place);
      uim.hide(MAP_WINDOW);
    });
    this.txt_link.onLink(openPrivileges);
  }

  override refr(): void {
    const { config, curMapId } = gd.map;
    this.bindSubject(gd.player, gd.arpgInst, gd.inst, gd.bag, gd.strongholds, gd.group, gd.crossunionoccupy);
    // Must come before `refresh`, which places all marks by this scale.
    this.mapScale.enter(config);
    this.mapImg.source = config.img ? ResUrl.url(config.img, MAP_PICTURE) : null;
    this.mapImg.tint = config.light || 0xffffff;
    this.txt_mapName.text = config.name;
    this.txt_tip.textFlow = Html.toEle(rulesOf(config));
    this.txt_link.textFlow = Html.toEle(flyingHint());
    // Also sets `gd.map.isOpenMaTaFeiYan`, which `travelTo` reads to choose between flying and
    // walking.
    this.check_fly.selected = restoreFlying();
    this.txt_link.visible = this.check_fly.visible = !config.banFlyingShoes;
    this.txt_link2.visible = !!config.banFlyingShoes;
    this.list_travel.dataProvider = travelItems;
    this.listPlaces();
    this.refresh();
    if (config.cls === BATTLE_CLASS) {
      this.watchesBattle = true;
      CanyonHegemonyModel.ins().send13();
    }
    MapModel.ins().send87();
    if (curMapId === TIMED_MAP) MapModel.ins().send79(TIMED_MAP);
  }

  override update(id: number): void {
    if (id === Notif.HERO_CELL || id === Notif.ROUTE) this.showHero();
    // `TravelRender` reads the counts from the bag while it fills an item, so the same list is
    // handed over again.
    if (id === Notif.BAG) this.list_travel.dataProvider = travelItems;
    this.drawLayers(this.layers.filter(({ after }) => after?.includes(id)));
  }

  protected override closed(): void {
    if (this.watchesBattle) CanyonHegemonyModel.ins().send14();
    this.watchesBattle = false;
    this.stopWaiting?.();
  }

  /** Draws all that moves, and does so again in two seconds. */
  private refresh(): void {
    // `travelTo` calls this too; without dropping the pending wait, each tap would start one more
    // chain of redraws.
    this.stopWaiting?.();
    this.stopWaiting = clock.after(REFRESH, () => this.refresh(), this);
    this.showHero();
    this.drawLayers(this.layers);
  }

  private drawLayers(layers: readonly Layer[]): void {
    for (const { group, marks } of layers) group.show(marks(this.mapScale));
  }

  private showHero(): void {
    const hero = emIns.firstPlayer;
    const path = hero?.pathArr ?? [];
    this.grp_trans.show(routeMarks(path, ROUTE_STEP, this.mapScale));
    // The goal mark is only taken away here; `travelTo` is what shows it.
    if (path.length === 0) this.grp_endP.visible = false;
    this.img_me.visible = !!hero;
    if (!hero) return;
    const { x, y } = this.mapScale.ofPixel(hero.x, hero.y);
    // The origin set in `myCreated` is just the centre of turning, so the position still means the
    // top left corner and half the size comes off.
    this.img_me.position.set(x - this.img_me.width / 2, y - this.img_me.height / 2);
    // `dir` counts eighths of a turn: 2 gives 90 degrees.
    this.img_me.angle = hero.gameObject.dir * 45;
  }

  private listPlaces(): void {
    const kinds = placesByKind();
    this.list_type.dataProvider = kinds;
    this.list_type.selectedIndex = 0;
    // Filled directly for the first tab; a map without configured points gets an empty list.
    this.obj_gro.dataProvider = kinds[0]?.places ?? [];
  }

  private travelTo(pressed: Cell): void {
    const { map } = gd;
    const { gridX = 0, gridY = 0 } = emIns.firstPlayer?.gameObject ?? {};
    // Gives a cell at most `MISS` away from the tap that can be reached from the hero's cell, or
    // nothing.
    const place = map.grid.nearestReachable([gridX, gridY], pressed, MISS);
    if (!place) return ncm.err('该地点无法落脚');
    const [x, y] = place;
    if (x === gridX && y === gridY) return;
    // Forgets the NPC that `walkTo` may have set, as this way leads to a bare cell.
    gd.arpgInst.findNPCid = 0;
    const flies = map.isOpenMaTaFeiYan && !map.config.banFlyingShoes;
    const walk = (): void => map.gotoStagePoint(x, y, map.curMapId, true);
    const go = flies ? (): void => DeliverModel.ins().send4(x, y, 1) : walk;
    // Asks for the pressed cell, not for `place`: the configured points are compared by their
    // exact cell, and `place` may lie beside it.
    const boss = bossShownAt(pressed);
    if (boss) {
      // The map would lie over the fight.
      fightHere(boss, go);
      return uim.hide(MAP_WINDOW);
    }
    // Gathering brings its own walk, so a player who flies is just taken to the spot.
    if (grows(pressed) && !flies) gatherAt(x, y);
    else go();
    // Has to run before the goal mark is shown, because with an empty path `showHero` hides it
    // again.
    this.refresh();
    const goal = this.mapScale.ofCell(x, y);
    // The middle of the picture's lower edge stands on the goal.
    this.grp_endP.position.set(goal.x - this.grp_endP.width / 2, goal.y - this.grp_endP.height);
    this.grp_endP.visible = true;
  }
}

/** The rules of a map: whether one can be attacked, and what death costs. */
function rulesOf({ safe, deathDrop }: RowOf<'map'>): string {
  const { New101: good, New106: bad } = Html;
  const safety = safe ? Html.str('安全地图', good) : Html.str('危险地图', bad);
  // Compared as a whole text: '0#0' reads as no loss, '0#1' as loss.
  const loss = deathDrop === NOTHING_LOST ? Html.str('死亡不掉装', good) : Html.str('死亡掉装', bad);
  return `${safety}<br>${loss}`;
}
