/**
 * The whole game as players have it, without a browser: it starts, meets the practice world, and an hour passes in seconds.
 * One a test file, since the game has one of everything.
 */
import type { Container } from 'pixi.js';
import { vi } from 'vitest';
import { ConfigManager } from '#config/ConfigManager';
import { Capability } from '#logic/Capability';
import type { IConnection, IReceiveHandler } from '#net/Connection';
import { FrameReader } from '#net/frames';
import { UserModel } from '#net/models/UserModel';
import { NetManager } from '#net/NetManager';
import { Scroller } from '#platform/controls/Scroller';
import type { Label } from '#platform/ui/Label';
import { clock } from '#platform/services/Clock';
import { cm, install } from '#registry';
import { installGame } from '#shell/installGame';
import { GameState, GameStateManager } from '#shell/states/GameStateManager';
import { LoginState } from '#shell/states/LoginState';
import { MapState } from '#shell/states/MapState';
import { content, loadContent } from '../../sandbox/content';
import { answer } from '../../sandbox/server/answer';
import { Client } from '../../sandbox/server/Client';
import type { Hero } from '../../sandbox/world/Hero';
import { obey } from '../../sandbox/web/control';
import { World } from '../../sandbox/world/World';
import { mapPack } from '../../tools/content/mapFiles';
import { useBuiltArt } from './art';
import { useDownloads } from './downloads';
import { TestStage } from './stage';
import { useTheme } from './theme';

const FRAME = 50;
const SIZES = { desktop: [1280, 720], mobile: [1212, 560] } as const;
export type Layout = keyof typeof SIZES;

/** Luck as it is, but the same in every run. */
function dice(): () => number {
  let last = 7;
  return () => (last = (last * 16807) % 2147483647) / 2147483647;
}

/** A wire without delay. Answers come in their order, also those to what an answer asks. */
class Wire implements IConnection {
  readonly client: Client;
  private handler?: IReceiveHandler;
  private readonly answers: Uint8Array[] = [];
  private isHearing = false;
  private readonly frames = new FrameReader((id, body) => this.handler?.receive(id, body));

  constructor(world: World) {
    this.client = new Client(world, { send: (frame) => void this.answers.push(frame), close() {} });
  }

  setHandler(handler: IReceiveHandler): void {
    this.handler = handler;
  }

  connect(): void {}
  connected = (): boolean => true;
  disconnect(): void {}

  sendData(id: number, body = new Uint8Array()): void {
    answer(this.client, id, body);
    this.hear();
  }

  hear(): void {
    if (this.isHearing) return;
    this.isHearing = true;
    for (let frame = this.answers.shift(); frame; frame = this.answers.shift()) this.frames.take(frame);
    this.isHearing = false;
  }
}

export class PlayedGame {
  private constructor(
    readonly stage: TestStage,
    readonly world: World,
    private readonly wire: Wire,
  ) {}

  /**
   * A new warrior comes into the world. With art he sees the pictures of the last content build, which takes a few
   * seconds. Among veterans he has something of everything already.
   */
  static async start(layout: Layout, { withArt = false, veterans = false } = {}): Promise<PlayedGame> {
    vi.spyOn(console, 'log').mockImplementation(() => {});
    if (content.maps.size === 0) loadContent();
    const stage = await TestStage.create(...SIZES[layout]);
    useTheme();
    if (withArt) await useBuiltArt();
    else useDownloads();
    Capability.mobileUI = layout === 'mobile';
    install({ cm: Object.assign(new ConfigManager(), content.tables) });
    cm.readMaps(mapPack([...content.maps.values()]));
    cm.onInited();

    const world = new World({ random: dice(), veterans });
    const wire = new Wire(world);
    NetManager.Instance.setConnection(wire);
    UserModel.ins().send1('ann', 1, 1, 1, '', '', 0, '', '', 1, '', [], '');
    UserModel.ins().send3('试剑', 1, 1);
    UserModel.ins().send28(wire.client.account!.heroes[0]!.lid);
    installGame(stage.root);
    const game = new PlayedGame(stage, world, wire);
    const states = GameStateManager.Instance;
    states.register({ [GameState.Login]: () => new LoginState(), [GameState.Map]: () => new MapState() });
    states.changeGameState(GameState.Login);
    await game.pass(2000);
    return game;
  }

  /** The hero as the server knows him. */
  get hero(): Hero {
    return this.wire.client.hero!;
  }

  /** Changes something in the world, as `sandbox/README.md` lists it: `{ do: 'give', item: 101 }`. */
  order(what: Parameters<typeof obey>[1]): void {
    obey(this.world, what);
    this.wire.hear();
  }

  /** Lets time pass for the player and his world; what is downloaded comes meanwhile. */
  async pass(ms: number): Promise<void> {
    for (let left = ms; left > 0; left -= FRAME) {
      this.world.clock.advance(FRAME, FRAME);
      this.wire.hear();
      clock.frame(FRAME);
      await new Promise((done) => setImmediate(done));
    }
    this.stage.settle();
  }

  /** Until something holds; fails after `limit` milliseconds of the game's time. */
  async until<T>(what: string, find: () => T | null | undefined | false, limit = 120_000): Promise<T> {
    for (let waited = 0; waited < limit; waited += 500) {
      const found = find();
      if (found) return found;
      await this.pass(500);
    }
    throw new Error(`${what}: not within ${limit / 1000} s`);
  }

  /** The topmost view on the screen that is meant. */
  find(isMeant: (view: Container) => boolean, within: Container = this.stage.root): Container | undefined {
    if (!within.visible || !within.renderable) return undefined;
    if (isMeant(within)) return within;
    for (const child of within.children.toReversed()) {
      const found = this.find(isMeant, child);
      if (found) return found;
    }
    return undefined;
  }

  /** What reads so on the screen. */
  reading = (text: string, within?: Container): Container | undefined =>
    this.find((view) => 'textFlow' in view && (view as Label).text === text, within);

  /** The first of these texts that shows anywhere. */
  firstReading(texts: readonly string[]): Container | undefined {
    for (const text of texts) {
      const found = this.reading(text);
      if (found) return found;
    }
    return undefined;
  }

  /** Presses what reads so as soon as it shows; what a list hides is scrolled to first. */
  async press(text: string, within?: Container): Promise<void> {
    await this.touch(await this.until(`"${text}" shows`, () => this.reading(text, within)));
  }

  async touch(view: Container): Promise<void> {
    const list = scrollerOf(view);
    for (let tries = 0; list && tries < 100; tries++) {
      const { y, height } = list.getBounds();
      const middle = view.getBounds();
      const at = middle.y + middle.height / 2;
      if (at > y && at < y + height) break;
      this.stage.wheel(list, at > y ? 40 : -40);
      await this.pass(400);
    }
    this.stage.tap(view);
    await this.pass(200);
  }
}

function scrollerOf(view: Container): Container | undefined {
  let list = view.parent;
  while (list && !(list instanceof Scroller)) list = list.parent;
  return list ?? undefined;
}
