import type { Container } from 'pixi.js';
import { Notif } from '#data/Notif';
import { AutoFight } from '#data/world/ArpgInstanceData';
import { Setting } from '#logic/settings';
import { isMiniGame } from '#logic/windows';
import { ZhenyingModel } from '#net/models/ZhenyingModel';
import { AudioManager } from '#platform/services/AudioManager';
import { launchSettings, Vars } from '#platform/Vars';
import { cm, emIns, gd, install, ItemEffects } from '#registry';
import { AIManager } from './ai/AIManager';
import { ActionLoader } from './animation/ActionLoader';
import { CacheManager } from './animation/CacheManager';
import { FloatingText } from './effect/FloatingText';
import { SceneEffectManager } from './effect/SceneEffectManager';
import { EntityManager } from './EntityManager';
import type { Player } from './entity/Player';
import { SkillManager } from './fight/SkillManager';
import { GameDefine } from './GameDefine';
import type { GameTime } from './GameTime';
import type { ARPGInstanceBase } from './instance/ARPGInstanceBase';
import { makeInstance } from './instance/makeInstance';
import { camera } from './map/Camera';
import { LastSight, type Photographer } from './map/LastSight';
import type { MapLayer } from './map/MapLayer';
import { MapTileManager } from './map/MapTileManager';
import { NextMap, type Size } from './map/NextMap';
import { OriginalMapTileManager } from './map/OriginalMapTileManager';
import { checkActBtnState, closeEntryWindows, fightOnArrival, hasWayOut } from './mapChange';
import { SceneInput } from './SceneInput';
import { sceneLayers } from './SceneLayers';

const ENTRY_SOUND = 10;
/** Milliseconds that a map takes to appear, and that its ground is waited for at most. */
const REVEAL_TIME = 150;
const LONGEST_WAIT = 3000;
/** The first one comes out from behind the loading page, with everything else still on its way. */
const FIRST_WAIT = 10_000;
const MAP_MUSIC = 3;
const CAMP_MAP = 92;

/** What the scene needs of the shell: a place for the world, the stage's size and a call every frame. */
export interface SceneHost extends Photographer {
  readonly baseLayer: { readonly mainLayer: Container };
  onSceneResize: () => void;
  getStageWidth(): number;
  getStageHeight(): number;
  addUpdate(member: { update(time: GameTime): void }): void;
  addLogicUpdate(member: { updateLogic(time: GameTime): void }): void;
}

/** The world on the screen: builds a map when it is entered, moves everything on it, and clears it away. */
export class GameSceneManager {
  static readonly Instance = new GameSceneManager();
  /** Holds the world and takes its taps. */
  readonly root = sceneLayers.root;
  readonly camera = camera;
  readonly entities = new EntityManager();
  /** Runs when a map has taken the place of the one before it on the screen. */
  appeared: () => void = () => {};
  /** The controller of the current map. */
  curInstance: ARPGInstanceBase | null = null;
  /** The map is one on which the hero fights from the start. */
  private hunts = false;
  /** Where the hero fought by himself when he went into a place with a way out: only then does he go on with it outside. */
  private foughtOn: number | undefined;
  private isBack = false;
  private comesToRest = false;
  private readonly input = new SceneInput(this.root, this.camera, () => this.curInstance);
  private ground: MapLayer | null = null;
  private host: SceneHost | null = null;
  /** Those who wait for a new map have been told of this one. */
  private isAnnounced = false;
  private hiddenFor = 0;
  private patience = FIRST_WAIT;
  private readonly lastSight = new LastSight();
  private readonly nextMap = new NextMap();

  private readonly playerNews = {
    update: (id: number, news?: unknown): void => {
      if (id === Notif.SETTING) this.applySetting(news as { key: number } | number);
      else if (id === Notif.HERO_CELL || id === Notif.ROUTE) this.lookAhead();
    },
  };

  private constructor() {
    this.entities.heroArrived = (hero) => this.heroArrived(hero);
    install({ emIns: this.entities });
  }

  /** Takes its place in the running game. */
  init(host: SceneHost): void {
    this.host = host;
    host.baseLayer.mainLayer.addChild(this.root);
    host.onSceneResize = () => this.resize();
    host.addLogicUpdate(this);
    host.addUpdate(this);
    AudioManager.Instance.musicName = (_kind, mapId) => {
      const music = cm.map[mapId]?.music;
      return music ? `music_${music}` : undefined;
    };
    this.resize();
  }

  /** Leaves the old map and builds the next. Gives its controller. */
  changeMap(mapId: number): ARPGInstanceBase {
    console.log('oldMap>>>>>', gd.map.curMapId, mapId);
    const before = gd.map.curMapId;
    const [wasInside, isInside] = [hasWayOut(before), hasWayOut(mapId)];
    const comesOut = wasInside && !isInside;
    if (isInside && !wasInside)
      this.foughtOn = gd.arpgInst.autoFightType === AutoFight.FIGHT ? before : undefined;
    // Monsters don't wait until he has rested.
    this.isBack = comesOut && this.foughtOn === mapId;
    this.comesToRest = this.hunts || (comesOut && this.foughtOn === undefined);
    if (isInside || gd.arpgInst.fightsOn === mapId) gd.questing.callAway(mapId);
    emIns.selectEntity();
    if (this.host && this.curInstance && sceneLayers.world.alpha === 1) {
      this.lastSight.take(this.host);
    }
    this.leave();
    closeEntryWindows(mapId);
    gd.map.enter(mapId);
    this.curInstance = this.initMap(mapId);
    this.isAnnounced = false;
    this.hiddenFor = 0;
    sceneLayers.world.alpha = 0;
    // The player's data are new after every login.
    for (const subject of [gd.player, gd.setting]) subject.addObserver(this.playerNews);
    gd.setting.scene = this.curInstance;
    this.setRootScale(gd.setting.viewScale);
    checkActBtnState(before, mapId);
    AudioManager.Instance.playSound(ENTRY_SOUND);
    return this.curInstance;
  }

  /** 1: the view has another size or more to show; 2: the ground looks again. */
  updateMap(kind: number): void {
    if (kind === 1) this.ground?.resize();
    this.showGround(0);
  }

  /** Until the hero is there the camera looks at where he was on the map before. */
  private showGround(elapsed: number): void {
    if (emIns.firstPlayer) this.ground?.update(this.camera.view, elapsed);
  }

  getLayer(number: number): Container {
    return sceneLayers.getLayer(number);
  }

  setRootScale(scale: number): void {
    const isSmall = scale === 1 && isMiniGame() && !launchSettings().goodDevice;
    this.camera.scale = isSmall ? 1.45 : scale === 1 ? 1.05 : scale;
    this.updateMap(1);
  }

  resize(width = this.host?.getStageWidth() ?? 0, height = this.host?.getStageHeight() ?? 0): void {
    this.camera.resize(width, height);
    this.input.resize(width, height);
    this.updateMap(1);
  }

  updateLogic({ elapsedGameTime }: GameTime): void {
    emIns.firstPlayer?._entityAI?.update(elapsedGameTime);
  }

  update(time: GameTime): void {
    ActionLoader.update();
    CacheManager.Instance.update();
    ItemEffects?.Instance.update(time);
    if (!this.curInstance) return;
    emIns.update(time, this.camera);
    SkillManager.Instance.update(time);
    SceneEffectManager.Instance.update(time);
    FloatingText.Instance.update(time);
    const hero = emIns.firstPlayer;
    if (hero) this.camera.follow(...this.camera.over(hero, hero._entityInfo.reach), time.elapsedGameTime);
    this.showGround(time.elapsedGameTime);
    this.reveal(time.elapsedGameTime);
  }

  /** Nobody is shown walking on nothing: a new map appears with its ground, and takes the place of the old one. */
  private reveal(elapsed: number): void {
    const { world } = sceneLayers;
    if (world.alpha === 1) return;
    this.hiddenFor += elapsed;
    const isReady = emIns.firstPlayer && this.ground?.isReady;
    if (!isReady && this.hiddenFor < this.patience) return;
    world.alpha = Math.min(1, world.alpha + elapsed / REVEAL_TIME);
    if (world.alpha < 1) return;
    this.patience = LONGEST_WAIT;
    this.lastSight.release();
    this.appeared();
    // A song is as long to load as a whole map: what can be seen comes first.
    AudioManager.Instance.playNormal(MAP_MUSIC, gd.map.curMapId);
    AudioManager.Instance.checkClearOldBgm();
  }

  /** Loads the ground in town, where new heroes arrive, before anybody has. */
  lookHome(view: Size): void {
    const town = Object.values(cm.map).find(({ safe }) => safe === 1);
    const [x = 0, y = 0] = town?.homeXY.split('#').map(Number) ?? [];
    if (town) this.nextMap.load(town, [x, y], view);
  }

  private lookAhead(): void {
    const hero = emIns.firstPlayer;
    if (!hero) return;
    const { gridX, gridY } = hero.gameObject;
    this.nextMap.look(AIManager.instance.walk.path.at(-1) ?? [gridX, gridY], this.camera.view);
  }

  /** A display setting has changed. */
  private applySetting(setting: { key: number } | number): void {
    const key = typeof setting === 'number' ? setting : setting.key;
    if (key === Setting.VIEW_SCALE || key === Setting.VIEW_SCALE_OLD) this.setRootScale(gd.setting.viewScale);
    else emIns.checkSystemSet(key);
  }

  private initMap(mapId: number): ARPGInstanceBase {
    const { config, grid } = gd.map;
    const width = grid.columns * GameDefine.MAP_GRID_WIDTH;
    const height = grid.rows * GameDefine.MAP_GRID_HEIGHT;
    const isOriginal = Vars.newmap && !!config.fmap;
    this.camera.enter(width, height, !isOriginal && !!config.img);
    if (isOriginal) {
      const tiles = new OriginalMapTileManager();
      this.ground = tiles;
      grid.showsVeiled = false;
      tiles.letGo = cm.readOriginal(config.fmap, tiles);
    } else this.ground = new MapTileManager(config, width, height);
    if (config.cls === CAMP_MAP) {
      gd.zhenying.checkBagItemByType();
      ZhenyingModel.ins().send11();
    }
    return makeInstance(mapId);
  }

  /** Clears the map away: nobody is left on it, and its pictures are let go. */
  leave(): void {
    SkillManager.Instance.clear();
    AIManager.instance.reset();
    gd.arpgInst.clear();
    emIns.clear();
    SceneEffectManager.Instance.clear();
    FloatingText.Instance.clear();
    this.curInstance?.dispose();
    this.curInstance = null;
    this.ground?.dispose();
    this.ground = null;
    this.nextMap.release();
  }

  private heroArrived(hero: Player): void {
    this.camera.jump(...this.camera.over(hero, hero._entityInfo.reach));
    this.updateMap(1);
    const { gridX, gridY } = hero.gameObject;
    AIManager.instance.walk.enterCell(hero, gridX, gridY);
    gd.arpgInst.resumeAutoFight();
    if (this.isAnnounced) return;
    this.isAnnounced = true;
    for (const told of [gd.arpgInst, gd.map]) told.sendNotif(Notif.MAP, gd.map.curMapId);
    gd.player.sendNotif(231);
    gd.player.sendNotif(Notif.SCENE);
    this.hunts = fightOnArrival(this.comesToRest, this.isBack);
    gd.questing.arrived();
  }
}
