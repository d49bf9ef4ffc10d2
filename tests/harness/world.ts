/** The world without a browser: messages come in through the real decoders, the clock is stepped, a frame can be drawn. */
import { vi } from 'vitest';
import { MapModel } from '#net/models/MapModel';
import type { Reply } from '#net/defineModel';
import { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { emIns, install } from '#registry';
import { GameSceneManager } from '#scene/GameSceneManager';
import { TestGameData } from './gameData';
import { TestStage } from './stage';

type Player = Reply<typeof MapModel, 2>;
type Creature = Reply<typeof MapModel, 3>;

const id = (n: number): Long => Long.fromNumber(n);

const fighter = {
  dir: 4,
  name: '',
  level: 1,
  hp: 100,
  maxHp: 100,
  isDead: 0,
  camp: 0,
  unionId: Long.Zero,
  unionName: '',
  buffs: [],
};

/** A player's message; only what matters need be told. */
export const player = (lid: number, x: number, y: number, more: Partial<Player> = {}): Player => ({
  ...fighter,
  ...{ sex: 1, weapon: 0, clothes: 0, shield: 0, headgear: 0, wing: 0, relic: 0 },
  ...{ weaponId: 0, fashionId: 0, douliId: 0, titleId: 0, fazhenId: 0, zujiId: 0, mount: 0 },
  ...{ career: 1, inner: 50, maxInner: 50, shieldHp: 0, groupId: Long.Zero, asuramName: '', league: 0 },
  ...{ punishmentNum: 0, foreverBuffer: [], shenBingVipLevel: 0, chuanshuo: 0, fenghao: 0 },
  ...{ weiWangLevel: 0, tequan: 0, kuangmai: 0, invisible: false },
  lid: id(lid),
  x,
  y,
  ...more,
});

export const monster = (
  lid: number,
  mid: number,
  x: number,
  y: number,
  more: Partial<Creature> = {},
): Creature => ({
  ...fighter,
  ...{ mid, ownerId: Long.Zero, ownerName: '', bornX: x, bornY: y, recoverLeftTime: 0 },
  ...{ model: 0, effectId: 0, canSearchCorpse: false },
  lid: id(lid),
  x,
  y,
  ...more,
});

export const HERO = 1;
/** What the scene asks of data objects that these tests do without. */
const others = {
  skill: { skillCDs: {}, skillId: 0, arpgNextSkill: 0, summonDic: {}, checkSkillIsLearn: () => true },
  autopatrol: { guajiState: false },
  yabiao: {},
  trade: { tradeTargetUid: '' },
  boss: {},
  zhenying: { checkBagItemByType() {} },
  honourbattle: { isWzzbMap: false },
  task: { checkChangePos() {} },
  cure: { cureCd2: 0 },
};

export class TestWorld extends TestGameData {
  readonly scene = GameSceneManager.Instance;

  private constructor(
    readonly stage: TestStage,
    tables: object,
    data: Record<string, object>,
  ) {
    const { player: playerData = {}, bag = {}, ...more } = data;
    const hero = {
      uid: id(HERO),
      attIntval: 800,
      spBuff: {},
      sendNotif() {},
      addObserver() {},
      getSetState: () => null,
      getSettingValue: () => undefined,
      checkPinkuUp: () => true,
      checkShowDropName: () => true,
      getRoleGameDataByKey: () => -1,
    };
    const items = { emptyItemGridCount: 10, itemCDs: {}, sendReqUseItem() {} };
    super(tables, { player: { ...hero, ...playerData }, bag: { ...items, ...bag }, ...others, ...more });
    install({ emIns: this.scene.entities, uim: { getUI: () => null, hide() {}, show: () => null } as never });
    vi.spyOn(console, 'log').mockImplementation(() => {});
  }

  static async open(tables: object = {}, data: Record<string, object> = {}): Promise<TestWorld> {
    clock.clear();
    const world = new TestWorld(await TestStage.create(), tables, data);
    const { stage, scene } = world;
    const frames: ((time: object) => void)[] = [];
    scene.init({
      baseLayer: { mainLayer: stage.root },
      onSceneResize: () => {},
      getStageWidth: () => stage.root.width,
      getStageHeight: () => stage.root.height,
      addUpdate: (member) => void frames.push((time) => member.update(time as never)),
      addLogicUpdate: (member) => void frames.push((time) => member.updateLogic(time as never)),
    });
    clock.onFrame((elapsedGameTime, totalGameTime) => {
      for (const frame of frames) frame({ elapsedGameTime, totalGameTime });
    });
    return world;
  }

  /** The way into a map, as the server leads it; the hero stands on a cell of it. */
  enter(mapId: number, x: number, y: number, more: Partial<Player> = {}): void {
    this.receive(MapModel, 18, { mid: mapId });
    this.receive(MapModel, 9, { lid: id(HERO), x, y });
    this.receive(MapModel, 2, player(HERO, x, y, { name: '阿九', ...more }));
  }

  /** Where a cell stands on the stage. */
  pointOf(column: number, row: number): { x: number; y: number } {
    const { view, scale } = this.scene.camera;
    return { x: (column * 48 + 24 - view.x) * scale, y: (row * 32 + 16 - view.y) * scale };
  }

  get hero() {
    return emIns.firstPlayer!;
  }

  step(ms: number): void {
    clock.advance(ms);
    this.stage.settle();
  }

  close(): void {
    this.scene.leave();
    this.scene.root.removeFromParent();
    this.stage.destroy();
    clock.clear();
  }
}
