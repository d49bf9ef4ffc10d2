/** A game without a browser that plays on the practice ground: real windows, and answers as players get them. */
import type { ModelClass } from '#net/defineModel';
import * as groups from '#net/models/index';
import { MapModel } from '#net/models/MapModel';
import { NetManager } from '#net/NetManager';
import { ByteReader } from '#platform/ByteReader';
import { gd } from '#registry';
import { enterInstance } from '../../sandbox/features/instances/entries';
import { obey } from '../../sandbox/web/control';
import type { Sandbox } from '../../sandbox/startSandbox';
import { stillWorld, TestPlayer } from '../../sandbox/TestPlayer';
import type { Hero } from '../../sandbox/world/Hero';
import { Monster } from '../../sandbox/world/Monster';
import { buildTables, readTables } from '../../tools/content/tables';
import { type Game, type GameOptions, startGame } from './game';

const MAP = MapModel.group * 1000;
/** The server names a map, by both ways; the scene would load it and say so. */
const NAMED = [MAP + 10, MAP + 18];
const IN_SIGHT = MAP + 9;
const READY = MAP + 12;
const MAP_CHANGED = 228;

type Models = Readonly<Record<number, ModelClass<object, object>>>;
const models: Models = Object.fromEntries(Object.values(groups).map((model) => [model.group, model]));

export class JoinedGame {
  private constructor(
    readonly game: Game,
    private readonly sandbox: Sandbox,
    private readonly player: TestPlayer,
  ) {}

  /** Logs a hero of a level in. */
  static async start(options: GameOptions & { level?: number } = {}): Promise<JoinedGame> {
    const sandbox = await stillWorld();
    const game = await startGame({ tables: buildTables(readTables(), []), ...options });
    const player = await TestPlayer.connect(sandbox);
    gd.player.uid = await player.enter();
    const joined = new JoinedGame(game, sandbox, player);
    NetManager.Instance.sendMessage = (id, body) => player.sendRaw(id, body);
    // What lies on the ground would need a scene.
    gd.xunbao.shenjianInitCreateItem = true;
    const { place } = joined.hero;
    gd.map.enter(place?.id ?? 0);
    if (options.level) joined.order({ do: 'level', level: options.level });
    await joined.settle();
    return joined;
  }

  get hero(): Hero {
    return [...this.sandbox.world.heroes][0]!;
  }

  order(what: { do: string; [detail: string]: unknown }): void {
    obey(this.sandbox.world, what);
  }

  /** Both sides hear of each other until nothing new comes. */
  async settle(): Promise<void> {
    // An answer may lead to the next question: it is quiet when nothing came twice.
    for (let quiet = 0, round = 0; quiet < 2 && round < 20; round++) {
      const news = await this.player.take();
      quiet = news.length > 1 ? 0 : quiet + 1;
      for (const { id, body } of news) this.hear(id, body);
      this.game.stage.settle();
    }
  }

  /** Time goes on for both. */
  async pass(ms: number): Promise<void> {
    this.sandbox.world.clock.advance(ms, 100);
    this.game.stage.step(ms);
    await this.settle();
  }

  async tap(view: Parameters<Game['tap']>[0]): Promise<void> {
    this.game.tap(view);
    await this.settle();
  }

  async enterInstance(duplicateId: number): Promise<void> {
    enterInstance(this.hero, duplicateId);
    await this.settle();
  }

  /** All monsters near the hero fall by his hand. */
  async slay(): Promise<void> {
    for (const monster of this.hero.place?.near(Monster, this.hero, 99) ?? []) {
      if (monster.isDead) continue;
      monster.lose(monster.hp);
      monster.feel(1, this.hero);
    }
    await this.settle();
  }

  async end(): Promise<void> {
    this.game.end();
    await this.sandbox.close();
  }

  private hear(id: number, body: Uint8Array): void {
    if (id === IN_SIGHT) return;
    if (!NAMED.includes(id)) {
      const model = models[Math.floor(id / 1000)]?.ins() as unknown as
        | { dealBufferMessage(id: number, body: Uint8Array): void }
        | undefined;
      return model?.dealBufferMessage(id, body);
    }
    const { mid } = MapModel.replyCodec(18)!.read(new ByteReader(body)) as { mid: number };
    gd.map.enter(mid);
    this.player.sendRaw(READY, new Uint8Array());
    gd.map.sendNotif(MAP_CHANGED);
  }
}
