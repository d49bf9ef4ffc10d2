/*
 * Draws the small map in the corner of the main screen and keeps it centred on the hero. A new map
 * sets the scale and the picture, and the scale then turns world pixels into places for the hero's
 * marker, the dots and the route. Scrolling follows every frame, while dots, route and text are
 * renewed once a second and when one of the notices in Heard arrives. Text, dots and scrolling
 * wait until there is both a hero and a map.
 */
import { ResUrl } from '#config/ResUrl';
import type { RowOf } from '#config/tables';
import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, emIns, gd, mum, uim } from '#registry';
import type { Entity } from '#scene/entity/Entity';
import { MapMarkers, type MapMark, routeMarks, teamMarks } from '#ui/units/MapMarkers';
import { MapScale } from '#ui/units/MapScale';
import { NpcId } from '#ui/framework/NpcId';
import { insetsOf } from '#ui/framework/stage';
import { UIBase } from '#ui/framework/UIBase';

const MAP_PICTURE = 7;
const MAP_WINDOW = 804;
/** World pixels in one of the mini-map. */
const SHRUNK = 15;
const DOT = 7;
const FRIEND_DOT = 10;
const ROUTE_EVERY = 8;

const Heard = { NEW_MAP: 231, TEAM_PLACES: 354, TEAM: 350, SAFETY: 525, ROUTE: 230 };

/** The surroundings of the hero: the map's picture moves under him, with dots for all who are near. */
export class HomeSmallMapCtrl extends skinned(UIBase, 'SmaillMapSkin') {
  /**
   * Stays undefined until a map with a row in the table was shown. Afterwards it tells whether the
   * picture has to be loaded again.
   */
  private mapCfg: RowOf<'map'> | undefined;
  private mapScale = new MapScale(0, 0);
  private readonly points = this.grp_map.addChild(new MapMarkers());
  private readonly route = this.grp_map.addChildAt(new MapMarkers(), 1);

  protected override myCreated(): void {
    this.view.clip = true;
    // Added after the layers of dots and route, so that the hero's own marker is drawn above them.
    this.grp_map.addChild(this.img_me);
    this.addAutoEventListener(() => uim.showOrHide(MAP_WINDOW), this.img_0);
    clock.every(1000, () => this.updateView(), this);
    // Only the scrolling runs on each frame, and only while in view: rebuilding all dots that
    // often would be costly.
    clock.onFrame(() => this.inView && this.updateMapScreen(), this);
  }

  rollon(): void {}

  override refr(): void {
    this.bindSubject(gd.player, gd.group);
    this.showBase();
    mum.resiger(this);
  }

  override update(id: number): void {
    if (id === Heard.NEW_MAP) this.showBase();
    else if (id === Heard.ROUTE) this.updateTrans();
    else if (id === Heard.SAFETY) this.updateMyPosTxt();
    else if (id === Heard.TEAM_PLACES || id === Heard.TEAM) this.updatePoint();
  }

  /** The current map; its picture is taken anew only when it is another one. */
  private showBase(): void {
    const map = cm.map[gd.map.curMapId];
    if (map && map !== this.mapCfg) {
      this.mapCfg = map;
      // A map 9600 world pixels wide becomes a picture of 640.
      const width = map.width / SHRUNK;
      const height = map.height / SHRUNK;
      this.mapScale = new MapScale(width, height);
      this.mapScale.enter(map);
      this.bmp_name.text = map.name;
      this.mapImg.source = ResUrl.url(map.img, MAP_PICTURE);
      for (const layer of [this.mapImg, this.points, this.route]) layer.setSize(width, height);
      // White leaves the colours of the picture as they are, so a map whose light is 0 or not set
      // is not drawn black.
      this.mapImg.tint = map.light || 0xffffff;
    }
    this.updateView();
  }

  private updateView(): void {
    this.updateMyPosTxt();
    this.updatePoint();
    this.updateMapScreen();
    this.updateTrans();
  }

  private updateMyPosTxt(): void {
    const hero = emIns.firstPlayer;
    if (!hero || !this.mapCfg) return;
    // Either is enough: the whole map is safe by its row, or the hero is safe at the moment.
    const isSafe = this.mapCfg.safe === 1 || gd.arpgInst.issafe;
    this.img_maptype.source = isSafe ? 'word_safe' : 'word_dangerous';
    const { gridX, gridY } = hero.gameObject;
    this.bmp_mapInfo.text = `${gridX},${gridY}`;
  }

  /** The hero stays in the middle, but where the map ends. */
  private updateMapScreen(): void {
    const hero = emIns.firstPlayer;
    if (!hero || !this.mapCfg) return;
    const { x, y } = this.mapScale.ofPixel(hero.x, hero.y);
    const { img_me, view, mapImg } = this;
    // The position is the marker's top left corner, so half its size is taken off to put its
    // middle on the hero.
    img_me.position.set(x - img_me.width / 2, y - img_me.height / 2);
    // With a view of 150 and a picture of 640, a hero at 320 gives 75 - 320 = -245. At 30 the
    // result is held at 0 and at 620 at -490, so no empty strip shows beyond the edge. A picture
    // smaller than the view is centred instead.
    this.grp_map.position.set(scrolled(x, view.width, mapImg.width), scrolled(y, view.height, mapImg.height));
  }

  private updatePoint(): void {
    const hero = emIns.firstPlayer;
    if (!hero || !this.mapCfg) return;
    const dots = (entities: object, picture: string, shown: (entity: Entity) => boolean = () => true) =>
      (Object.values(entities) as Entity[])
        .filter(shown)
        .map(({ x, y }): MapMark => ({ picture, at: this.mapScale.ofPixel(x, y), width: DOT }));
    // Tombs and dead monsters get no dot. The hero has his own marker and team members come from
    // teamMarks, so both are left out of the players, or they would be drawn twice.
    this.points.show([
      ...dots(emIns.getAllNpc(), 'icon_cursor_npc', ({ npcObject }) => npcObject?.npcid !== NpcId.tomb),
      ...dots(emIns.getAllMonster(), 'icon_cursor_monster', ({ monsterObject }) => !monsterObject?.isDead),
      ...dots(
        emIns.getAllPlayer(),
        'icon_cursor_frame_01',
        (player) => player !== hero && !gd.group.isTeamMenber(player.uid),
      ),
      ...teamMarks(this.mapScale, FRIEND_DOT),
    ]);
  }

  private updateTrans(): void {
    const path = emIns.firstPlayer?.pathArr ?? [];
    this.route.show(routeMarks(path, ROUTE_EVERY, this.mapScale));
  }

  override onResize(width: number): void {
    this.position.set(width - insetsOf(this).right - this.width, 0);
    mum.ressize();
  }
}

/** Where a picture begins so that a place on it lies in the middle of the view. */
const scrolled = (place: number, view: number, picture: number): number =>
  picture <= view ? (view - picture) / 2 : Math.min(0, Math.max(view - picture, view / 2 - place));
