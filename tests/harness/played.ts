/**
 * The whole game as players have it, without a browser: it starts, meets the practice world, and an hour passes in seconds.
 * One a test file, since the game has one of everything; `anotherGame` lets more players in.
 */
import type { Container, PointData } from 'pixi.js';
import { vi } from 'vitest';
import { ConfigManager } from '#config/ConfigManager';
import { Capability } from '#logic/Capability';
import type { DataBase } from '#data/DataBase';
import type { IConnection, IReceiveHandler } from '#net/Connection';
import { FrameReader } from '#net/frames';
import { UserModel } from '#net/models/UserModel';
import { NetManager } from '#net/NetManager';
import { Scroller } from '#platform/controls/Scroller';
import type { Launch } from '#login/launch';
import { Vars } from '#platform/Vars';
import type { Label } from '#platform/ui/Label';
import { clock } from '#platform/services/Clock';
import * as registry from '#registry';
import { installGame } from '#shell/installGame';
import { GameState, GameStateManager } from '#shell/states/GameStateManager';
import { LoginState } from '#shell/states/LoginState';
import { MapState } from '#shell/states/MapState';
import type { Client } from '../../sandbox/server/Client';
import type { Hero } from '../../sandbox/world/Hero';
import type { World } from '../../sandbox/world/World';
import { useBuiltArt } from './art';
import { useDownloads } from './downloads';
import type { Door, Ground } from './ground';
import { TestStage } from './stage';
import { useTheme } from './theme';

/** How many milliseconds a frame takes. */
const FRAME = 50;
const SIZES = { desktop: [1280, 720], mobile: [1212, 560] } as const;
export type Layout = keyof typeof SIZES;
const NAMES = ['试剑', '听雨'];
const BY_PLATFORM = 2;

/** Luck as it is, but the same in every run. */
function dice(): () => number {
  let last = 7;
  return () => (last = (last * 16807) % 2147483647) / 2147483647;
}

/** A wire that can be cut; the order `delay` makes it slow. Answers come in their order, also those to what an answer asks. */
class Wire implements IConnection {
  private end?: Door;
  private handler?: IReceiveHandler;
  private news: (() => void)[] = [];
  private isHearing = false;

  constructor(private readonly ground: Ground) {
    this.open();
  }

  get client(): Client {
    return this.end!.client;
  }

  private open(): void {
    const frames = new FrameReader((id, body) => this.handler?.receive(id, body));
    const end = this.ground.open({
      send: (frame) => void this.news.push(() => this.end === end && frames.take(frame)),
      close: () => void this.news.push(() => this.end === end && this.cut()),
    });
    this.end = end;
  }

  setHandler(handler: IReceiveHandler): void {
    this.handler = handler;
  }

  connect(): void {
    this.open();
    this.news.push(() => this.handler?.connected());
  }

  connected = (): boolean => !!this.end;

  disconnect(): void {
    const { end } = this;
    this.end = undefined;
    end?.client.leave();
  }

  /** As a bad network does. */
  cut(): void {
    this.disconnect();
    this.handler?.disConnect();
  }

  sendData(id: number, body = new Uint8Array()): void {
    this.end?.ask(id, body);
    // A frame is never interrupted: answers to what it asks come with the next one.
    if (!clock.isRunning) this.hear();
  }

  hear(): void {
    if (this.isHearing) return;
    this.isHearing = true;
    for (let next = this.news.shift(); next; next = this.news.shift()) next();
    this.isHearing = false;
  }
}

interface Start {
  /** Shows the pictures of the last content build, which takes a few seconds. */
  withArt?: boolean;
  /** New heroes have something of everything already. */
  veterans?: boolean;
  /** What decides about luck in the world; else it is the same in every run. */
  random?: () => number;
  /** Hears what all players ask of the world. */
  hears?: (id: number, body: Uint8Array) => void;
  /** How many milliseconds a frame takes for all who play: more on slow machines. */
  frame?: number;
  /** The features come only then, as on a slow line. */
  features?: Promise<unknown>;
  /** Another game into whose world this one goes. */
  beside?: PlayedGame;
  username?: string;
  /** 1 warrior, 2 mage, 3 taoist. */
  career?: number;
  /** 1 man, 2 woman. */
  sex?: number;
}

export class PlayedGame {
  /** The rooms of this player's own game: a second one has others than those that a test imports. */
  readonly rooms = registry;
  private touched = { x: 0, y: 0 };
  private isAsleep = false;
  /** All who play in this world: time passes for them together. */
  private readonly party: PlayedGame[];
  private readonly frameTime: number;

  private constructor(
    readonly stage: TestStage,
    readonly ground: Ground,
    private readonly wire: Wire,
    private readonly launch: Launch,
    /** The hero as the server knows him. */
    readonly hero: Hero,
    { beside, frame = FRAME }: Start,
  ) {
    this.frameTime = beside?.frameTime ?? frame;
    this.party = beside?.party ?? [];
    this.party.push(this);
  }

  /** A new hero comes into the world, or the one that the player has. */
  static async start(
    layout: Layout,
    {
      withArt = false,
      veterans = false,
      random = dice(),
      hears,
      frame,
      features,
      beside,
      username = 'ann',
      career = 1,
      sex = 1,
    }: Start = {},
  ): Promise<PlayedGame> {
    vi.spyOn(console, 'log').mockImplementation(() => {});
    // The same modules for all who share the world: they keep what heroes have.
    const ground = beside?.ground ?? new (await import('./ground')).Ground({ random, veterans, hears });
    const { world } = ground;
    const stage = await TestStage.create(...SIZES[layout]);
    useTheme();
    if (withArt) await useBuiltArt();
    else useDownloads();
    Capability.mobileUI = layout === 'mobile';
    registry.install({ cm: Object.assign(new ConfigManager(), ground.tables) });
    registry.cm.readMaps(ground.maps);
    registry.cm.onInited();

    // As the practice ground's page does.
    Vars.payType = BY_PLATFORM;
    const wire = new Wire(ground);
    NetManager.Instance.setConnection(wire);
    UserModel.ins().send1(username, 1, 1, 1, '', '', 0, '', '', 1, '', [], '');
    const { account } = wire.client;
    if (!account!.heroes[0]) UserModel.ins().send3(NAMES[world.accounts.size - 1] ?? username, sex, career);
    const hero = account!.heroes[0]!;
    UserModel.ins().send28(hero.lid);
    const game = new PlayedGame(stage, ground, wire, { username, server_id: 1 }, hero, { beside, frame });
    game.takeTurn();
    // What else comes when the machine has time is there at once.
    await import('#ui/features');
    installGame(stage.root);
    const { later } = registry.uim;
    const fetch = later!['fetch'];
    if (features) Object.assign(later!, { fetch: () => features.then(fetch) });
    const states = GameStateManager.Instance;
    states.register({ [GameState.Login]: () => new LoginState(), [GameState.Map]: () => new MapState() });
    states.changeGameState(GameState.Login);
    registry.gd.serv.startHeartBeats();
    await game.pass(2000);
    return game;
  }

  get world(): World {
    return this.ground.world;
  }

  get username(): string {
    return this.launch.username ?? '';
  }

  /** Whatever he did, he stands in town. */
  async goHome(): Promise<void> {
    if (this.hero.isDead) this.hero.revive(1);
    const { place, x, y } = this.ground.home();
    this.hero.headFor(place, x, y);
    await this.pass(10_000);
  }

  /** What runs in his game: timers, views on the screen or behind it, what hears taps there, and who observes data. */
  get load(): Record<'timers' | 'views' | 'listeners' | 'observers', number> {
    const sum = (counts: number[]): number => counts.reduce((all, count) => all + count, 0);
    const views = ({ children }: Container): number => sum(children.map(views)) + 1;
    const listeners = (view: Container): number =>
      sum(view.children.map(listeners)) + sum(view.eventNames().map((name) => view.listenerCount(name)));
    const data = Object.values(registry.gd as unknown as Record<string, Partial<DataBase>>);
    return {
      timers: clock['tasks'].size + clock['listeners'].size,
      views: views(this.stage.root),
      listeners: listeners(this.stage.root),
      observers: sum(data.map(({ observerCount = 0 }) => observerCount)),
    };
  }

  /** Changes something in the world, as `sandbox/README.md` lists it: `{ do: 'give', item: 101 }`. */
  order(what: Parameters<Ground['order']>[0]): void {
    this.ground.order(what);
    for (const game of this.party) game.hear();
  }

  /** Loses the connection. */
  cut(): void {
    this.takeTurn();
    this.wire.cut();
  }

  /** The page stands still for so long, as in a pocket; the world goes on. */
  async sleep(ms: number): Promise<void> {
    this.isAsleep = true;
    await this.pass(ms);
    this.isAsleep = false;
    clock.frame(ms);
  }

  /** Closes the page: the game is gone, and the server hears of it. */
  end(): void {
    this.party.splice(this.party.indexOf(this), 1);
    this.wire.disconnect();
    this.stage.deafen();
  }

  /** Games of one process share the page's launch settings. */
  private takeTurn(): void {
    Object.assign(globalThis, { js_gameVars: this.launch });
  }

  private hear(): void {
    this.takeTurn();
    this.wire.hear();
  }

  /** Plays one frame of his game. */
  frame(): void {
    if (this.isAsleep) return;
    this.hear();
    clock.frame(this.frameTime);
  }

  /** Lets time pass for the players and their world; what is downloaded comes meanwhile. */
  async pass(ms: number): Promise<void> {
    const { frameTime } = this;
    for (let left = ms; left > 0; left -= frameTime) {
      this.world.clock.advance(frameTime, frameTime);
      for (const game of this.party) game.frame();
      await new Promise((done) => setImmediate(done));
    }
    for (const { stage } of this.party) stage.settle();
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

  /** What reads so on the screen, also with the seconds that a button counts down. */
  reading = (text: string, within?: Container): Container | undefined =>
    this.find((view) => {
      if (!('textFlow' in view)) return false;
      const shown = (view as Label).text;
      return shown === text || shown.replace(/\(\d+\)$/, '') === text;
    }, within);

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

  /** Taps a place, whatever lies there. */
  tapAt(place: PointData): void {
    this.takeTurn();
    this.stage.tap(place);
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
    // Who presses the same place again has seen what stands there now.
    const { x, y } = view.getBounds();
    if (Math.hypot(x - this.touched.x, y - this.touched.y) < 60) await this.pass(200);
    this.touched = { x, y };
    this.takeTurn();
    this.stage.tap(view);
    await this.pass(200);
  }
}

function scrollerOf(view: Container): Container | undefined {
  let list = view.parent;
  while (list && !(list instanceof Scroller)) list = list.parent;
  return list ?? undefined;
}

let copies = 0;

/** A game with modules of its own: another one can run beside it, or after it. */
export async function freshGame(layout: Layout, start: Start): Promise<PlayedGame> {
  copies += 1;
  const module = `./played?copy=${copies}`;
  const copy = (await import(module)) as { PlayedGame: typeof PlayedGame };
  return copy.PlayedGame.start(layout, start);
}

/** One more player in the world of a game, or one whose page was loaded anew. */
export const anotherGame = (
  beside: PlayedGame,
  layout: Layout,
  start: Omit<Start, 'beside'>,
): Promise<PlayedGame> => freshGame(layout, { ...start, beside });
