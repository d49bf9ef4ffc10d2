/** The world without a browser: messages come in through the real decoders, the clock is stepped, a frame can be drawn. */
import { vi } from 'vitest';
import { MapModel } from '#net/models/MapModel';
import type { Reply } from '#net/defineModel';
import { NetManager } from '#net/NetManager';
import { ByteReader } from '#platform/ByteReader';
import { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { emIns, install } from '#registry';
import { GameSceneManager } from '#scene/GameSceneManager';
import { useDownloads } from './downloads';
import { TestGameData } from './gameData';
import { TestStage } from './stage';

/**
 * Replies are picked by their number in `MapModel`: 2 describes a player, 3 a creature. Deriving
 * the types from the model makes the compiler report a helper here whose fields no longer fit it.
 */
type Player = Reply<typeof MapModel, 2>;
type Creature = Reply<typeof MapModel, 3>;

interface AnyModel {
  readonly group: number;
  readonly replies: object;
  replyCodec(n: number): { read(input: ByteReader): unknown } | undefined;
  requestCodec(n: number): { read(input: ByteReader): unknown } | undefined;
}

const id = (n: number): Long => Long.fromNumber(n);

/** A reply in which every number is 0, every text and list is empty. */
function blank<M extends AnyModel, N extends keyof M['replies'] & number>(model: M, n: N): Reply<M, N> {
  // A thousand zero bytes go through the real decoder. For a number without a codec the result is
  // undefined, and spreading that in `player` or `monster` adds nothing.
  return model.replyCodec(n)?.read(new ByteReader(new Uint8Array(1000))) as Reply<M, N>;
}

/**
 * Spread after the blank reply, whose zeros would otherwise leave hp and maxHp at 0.
 */
const alive = { dir: 4, level: 1, hp: 100, maxHp: 100 };

/** A player's message; only what matters need be told. */
export const player = (lid: number, x: number, y: number, more: Partial<Player> = {}): Player => ({
  ...blank(MapModel, 2),
  ...alive,
  sex: 1,
  career: 1,
  inner: 50,
  maxInner: 50,
  lid: id(lid),
  x,
  y,
  ...more,
});

/**
 * `more` is spread last, so it can replace any field, even the id or the cell given before it.
 */
export const monster = (
  lid: number,
  mid: number,
  x: number,
  y: number,
  more: Partial<Creature> = {},
): Creature => ({ ...blank(MapModel, 3), ...alive, mid, lid: id(lid), x, y, ...more });

/**
 * The data object's `uid` and the messages sent by `enter` must carry the same id, so both take it
 * from here.
 */
export const HERO = 1;
/** What the scene asks of data objects that these tests do without. */
const others = {
  skill: { skillCDs: {}, skillId: 0, arpgNextSkill: 0, summonDic: {}, checkSkillIsLearn: () => true },
  trade: { tradeTargetUid: '' },
  boss: {},
  zhenying: { checkBagItemByType() {} },
  honourbattle: { isWzzbMap: false },
  questing: {
    checkChangePos() {},
    arrived() {},
    dropPlans() {},
    callAway() {},
    dropErrand() {},
    comeBack() {},
    checkErrand() {},
  },
};

/**
 * Tests get a world from `open`, lead the hero in with `enter`, move time on with `step` and
 * finish with `close`. The scene and the clock are shared by all worlds of a process, so one world
 * has to be closed before the next is opened.
 */
export class TestWorld extends TestGameData {
  readonly scene = GameSceneManager.Instance;

  private constructor(
    readonly stage: TestStage,
    tables: object,
    data: Record<string, object>,
  ) {
    // `player` and `bag` are taken out to be merged field by field with the defaults below. Any
    // other key replaces its whole entry in `others`: passing `{ trade: {} }` loses
    // `tradeTargetUid`, while `{ player: { attIntval: 500 } }` keeps the rest of the hero.
    const { player: playerData = {}, bag = {}, ...more } = data;
    const hero = {
      uid: id(HERO),
      attIntval: 800,
      spBuff: {},
      sendNotif() {},
      addObserver() {},
      getSetState: () => null,
      autoPet: () => false,
      getSettingValue: () => undefined,
      checkPinkuUp: () => true,
      checkShowDropName: () => true,
      getRoleGameDataByKey: () => -1,
    };
    const items = { emptyItemGridCount: 10, itemCDs: {}, sendReqUseItem() {} };
    super(tables, { player: { ...hero, ...playerData }, bag: { ...items, ...bag }, ...others, ...more });
    // This has to follow `super`, since `this.scene` does not exist before it. The window manager
    // given here finds no window and opens none.
    install({ emIns: this.scene.entities, uim: { getUI: () => null, hide() {}, show: () => null } as never });
    vi.spyOn(console, 'log').mockImplementation(() => {});
    useDownloads();
  }

  static async open(tables: object = {}, data: Record<string, object> = {}): Promise<TestWorld> {
    clock.clear();
    const world = new TestWorld(await TestStage.create(), tables, data);
    const { stage, scene } = world;
    // The list is read anew at each frame, so an update that the scene adds after `init` runs too.
    // Both kinds of update share it and run in the order in which they were added.
    const frames: ((time: object) => void)[] = [];
    scene.init({
      baseLayer: { mainLayer: stage.root },
      onSceneResize: () => {},
      getStageWidth: () => stage.root.width,
      getStageHeight: () => stage.root.height,
      photograph: () => null,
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
    // The map comes first, then the hero's place on it, then his full description. The cell in the
    // last two messages is the same.
    this.receive(MapModel, 18, { mid: mapId });
    this.receive(MapModel, 9, { lid: id(HERO), x, y });
    this.receive(MapModel, 2, player(HERO, x, y, { name: '阿九', ...more }));
  }

  /** Where a cell stands on the stage. */
  pointOf(column: number, row: number): { x: number; y: number } {
    const { view, scale } = this.scene.camera;
    // A cell is 48 wide and 32 high, and half of each leads to its middle. With the view at (100,
    // 50) and a scale of 2, cell (10, 5) has its middle at (504, 176) and stands at (808, 252).
    return { x: (column * 48 + 24 - view.x) * scale, y: (row * 32 + 16 - view.y) * scale };
  }

  get hero() {
    // Use it after `enter`; the `!` only quiets the compiler and checks nothing.
    return emIns.firstPlayer!;
  }

  step(ms: number): void {
    clock.advance(ms);
    this.stage.settle();
  }

  /** Lets downloads arrive: they run beside the clock. */
  async loaded(): Promise<void> {
    // Each turn lets waiting promises and timers run, and eight give chains of them time to
    // finish. It needs the real `setTimeout`: with a faked one the wait would never end.
    for (let i = 0; i < 8; i++) await new Promise((done) => setTimeout(done, 0));
    this.step(1);
  }

  tap(column: number, row: number): void {
    const { x, y } = this.pointOf(column, row);
    this.stage.tap({ x, y });
  }

  /** What the requests of a kind carried, oldest first. */
  requests<
    M extends { group: number; requestCodec(n: number): { read(input: ByteReader): unknown } | undefined },
  >(model: M, n: number): unknown[] {
    // The id on the wire is the group times 1000 plus the number, so request 12 of group 7 is
    // 7012. `sendMessage` has to be a mock by now; if nothing of the kind was sent, the list is
    // empty.
    return vi
      .mocked(NetManager.Instance.sendMessage)
      .mock.calls.filter(([id]) => id === model.group * 1000 + n)
      .map(([, body]) => model.requestCodec(n)?.read(new ByteReader(body)));
  }

  close(): void {
    // The scene outlives this world, so its root is taken off the stage before the stage is
    // destroyed.
    this.scene.leave();
    this.scene.root.removeFromParent();
    this.stage.destroy();
    clock.clear();
  }
}
