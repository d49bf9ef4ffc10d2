/** Plays the whole game from a seed: players without a plan, who trade and team up as it comes, many of them on a bad line. */
import { vi } from 'vitest';
import { anotherGame, freshGame, type PlayedGame } from '../../harness/played';
import type { UnionCreateDialog } from '#ui/framework/dialogs/UnionCreateDialog';
import type { PlayerBloodView } from '#ui/hud/targets/PlayerBloodView';
import type { ReminderStrip } from '#ui/hud/units/ReminderStrip';
import { Dice } from './Dice';
import { choosePress, fieldsIn, tapOn } from './hand';
import { USUAL } from './known';
import { measureQuickly } from './quickText';
import {
  brokenTexts,
  disagreements,
  type Load,
  loadInTown,
  lockedWindows,
  lossesSince,
  missingScreens,
  MONEY,
  pilesOf,
  purseOf,
  rootedHeroes,
  stuckWindows,
} from './truths';

/** Every game begins on the same Monday. */
const TODAY = new Date(2026, 5, 1).getTime();
const MINUTE = 60_000;
const LONG = 10;
/** What the steps of a game are rolled with, far from the next game's. */
const STEPS = 1_000_003;
const WORDS = ['1', '0', '99999999', '-5', '你好', 'bob', '听雨', 'a<b', ' '];
const DELAYS = [0, 50, 300, 1000, 4000];

/** Where players meet: friends and teams, guilds, the auction. */
const [GUILD, FOUNDING] = [506, 705];
const DOORS = [526, GUILD, 3470, 591];
const NEAR = 5;
const HIGHEST = 100;
const LONGEST_WAIT = 30_000;
/** So many lines tell where code has failed. */
const DEEP = 5;

/** One step of somebody: what he did, and to what. */
export interface Step {
  place: number;
  text: string;
}

export interface Find {
  /** One line, the same whenever it is found again. */
  what: string;
  /** Where the code stood, if it failed. */
  where: string;
  steps: Step[];
}

export interface Played {
  finds: Find[];
  /** All that the world was asked. */
  messages: string[];
}

interface Options {
  minutes: number;
  /** Plays only these steps, as far as they are possible: to find out which of them matter. */
  only?: readonly Step[];
  /** Ends when this is found. */
  until?: string;
  /** Hears of each find at once. */
  told?: (find: Find) => void;
  /** Looks at the game after each step. */
  after?: (play: Play) => unknown;
}

export class Play {
  readonly finds: Find[] = [];
  readonly steps: Step[] = [];
  readonly messages: string[] = [];
  players: PlayedGame[] = [];
  dice = new Dice(0);
  /** The game has asked for its page anew. */
  reloads = false;
  /** What the step that runs did to what, when it is played again. */
  private wanted: string | undefined;
  private weighed: Load | undefined;

  constructor(private readonly told: Options['told']) {}

  find(what: string, where = ''): void {
    if (USUAL.test(what) || this.finds.some((known) => known.what === what)) return;
    const found = { what, where, steps: [...this.steps] };
    this.finds.push(found);
    this.told?.(found);
  }

  readonly hears = (id: number, body: Uint8Array): void =>
    void this.messages.push(`${id} ${Buffer.from(body).toString('hex')}`);

  readonly says = (...said: unknown[]): void => {
    const texts = said.map((one) => (one instanceof Error ? (one.stack ?? one.message) : String(one)));
    const [what = '', ...where] = texts.join(' ').split('\n');
    this.find(what.slice(0, 300), where.slice(0, DEEP).join('\n'));
  };

  /** Takes what games say on the console for a find. Each new game hushes it. */
  listen(): void {
    vi.spyOn(console, 'error').mockImplementation(this.says);
    vi.spyOn(console, 'warn').mockImplementation(this.says);
    vi.spyOn(console, 'log').mockImplementation((...said) => {
      if (String(said[0]).startsWith('Nothing answers')) this.says(...said);
    });
  }

  async step(place: number, wanted?: string): Promise<void> {
    const { dice } = this;
    this.wanted = wanted;
    const who = dice.whole(0, this.players.length - 1);
    const game = this.players[who]!;
    const [, name, act] = dice.weigh(this.deeds, ([weight]) => weight)!;
    const step = { place, text: name };
    this.steps.push(step);
    this.reloads = false;
    try {
      step.text = (await act(game)) || name;
      if (this.reloads) this.players[who] = await this.reload(game);
    } catch (error) {
      this.says(`"${name}" fails:`, error);
    }
    for (const one of this.players)
      for (const fault of [...brokenTexts(one), ...missingScreens(one)]) this.find(fault);
  }

  /** The page is loaded anew: the same hero comes back. */
  private async reload(game: PlayedGame): Promise<PlayedGame> {
    // The login page hands a connection on that has carried its answers.
    for (const account of game.world.accounts.values()) account.delay = 0;
    const again = await anotherGame(game, 'mobile', { username: game.username });
    game.end();
    this.listen();
    this.weighed = undefined;
    return again;
  }

  /** How often each is done, and what it did it to. */
  readonly deeds: [weight: number, name: string, act: (game: PlayedGame) => Promise<string | void>][] = [
    [85, 'press', (game) => this.press(game)],
    [3, 'tap anywhere', (game) => this.tapAnywhere(game)],
    [1, 'type', async (game) => this.type(game)],
    [5, 'escape', async ({ rooms }) => void rooms.uim.closeTopmost()],
    [3, 'wait', (game) => game.pass(this.dice.between(500, 5000))],
    [0.3, 'look on', (game) => this.lookOn(game)],
    [0.3, 'close all', (game) => this.closeAll(game)],
    [0.3, 'leave all', (game) => this.leaveAll(game)],
    [0.7, 'compare', () => this.compare()],
    [0.5, 'walk', (game) => this.walk(game)],
    [0.7, 'meet', (game) => this.meet(game)],
    [1, 'answer', (game) => this.answer(game)],
    [0.5, 'unite', (game) => this.unite(game)],
    [0.5, 'door', async ({ rooms }) => void rooms.uim.show(this.dice.pick(DOORS)!)],
    [1, 'change', async (game) => this.change(game)],
  ];

  /** What happens on a bad line. */
  worsen(): void {
    this.deeds.push(
      [2, 'line', async (game) => this.delay(game, this.dice.pick(DELAYS)!)],
      [0.3, 'cut', async (game) => game.cut()],
      [0.1, 'sleep', (game) => game.sleep(10 * MINUTE)],
      [0.1, 'reload', async () => void (this.reloads = true)],
    );
  }

  private async press(game: PlayedGame): Promise<string> {
    const { dice } = this;
    const press = choosePress(game, dice, this.wanted);
    if (!press && this.wanted === undefined) return this.waitForButtons(game);
    if (!press) return 'nothing to press';
    game.tapAt(press.at);
    if (dice.roll() < 0.1) {
      await game.pass(200);
      game.tapAt(press.at);
    }
    await game.pass(dice.between(100, 600));
    return press.name;
  }

  /** Whatever comes over the screen goes again, or with a tap beside it. */
  private async waitForButtons(game: PlayedGame): Promise<string> {
    this.delay(game, 0);
    for (let waited = 0; waited < LONGEST_WAIT; waited += 1000) {
      await this.tapAnywhere(game);
      if (choosePress(game, this.dice)) return 'nothing to press for a while';
    }
    this.find('nothing can be pressed');
    return 'nothing to press';
  }

  private async tapAnywhere(game: PlayedGame): Promise<void> {
    const { width, height } = game.stage.root;
    game.tapAt({ x: this.dice.between(0, width), y: this.dice.between(0, height) });
    await game.pass(this.dice.between(500, 3000));
  }

  private type({ stage }: PlayedGame): void {
    const field = this.dice.pick(fieldsIn(stage.root));
    if (field) field.text = this.dice.pick(WORDS)!;
  }

  /** Nobody presses anything: no money goes. */
  private async lookOn(game: PlayedGame): Promise<void> {
    await game.pass(8000);
    const before = purseOf(game);
    await game.pass(this.dice.between(20_000, 100_000));
    for (const fault of lossesSince(game, before)) this.find(fault);
  }

  private async closeAll(game: PlayedGame): Promise<void> {
    for (const fault of await stuckWindows(game)) this.find(fault);
  }

  private async leaveAll(game: PlayedGame): Promise<void> {
    this.delay(game, 0);
    for (const fault of await lockedWindows(game)) this.find(fault);
  }

  private async walk(game: PlayedGame): Promise<void> {
    this.delay(game, 0);
    await game.pass(5000);
    for (const fault of await rootedHeroes(game)) this.find(fault);
  }

  /** Goes to the other player and asks something of him, who answers at once or later. */
  private async meet(game: PlayedGame): Promise<string | void> {
    const { dice } = this;
    const other = this.players.find((one) => one !== game);
    const { hero, rooms } = game;
    if (!other?.hero.place || !other.hero.client || !hero.client || !hero.place) return;
    await stuckWindows(game);
    const { x, y, place, lid } = other.hero;
    // Meanwhile he may have lost his connection.
    if (!place) return;
    if (place !== hero.place || hero.distance(other.hero) > NEAR) hero.headFor(place, x + 1, y);
    await game.pass(3000);
    rooms.emIns.selectEntity(lid.toString());
    await game.pass(500);
    const target = game.find((view) => 'btn_yi' in view) as PlayerBloodView | undefined;
    const ask = dice.pick(['btn_zu', 'btn_yi', 'btn_you', 'btn_cha', 'btn_liao'] as const)!;
    if (!target) return;
    if (!target.grp_btns.visible) await tapOn(game, target.p_group);
    if (!target.grp_btns.visible) return;
    await tapOn(game, target[ask]);
    if (dice.roll() < 0.8) await this.answer(other);
    return `meet ${ask}`;
  }

  /** Looks at what others want of him, and mostly agrees. */
  private async answer(game: PlayedGame): Promise<string | void> {
    const { dice } = this;
    const strip = game.find((view) => 'breathe' in view) as ReminderStrip | undefined;
    const waiting = ['invite', 'apply', 'deal', 'friend'].filter((name) => strip?.isShown(name));
    const button = strip?.button(dice.pick(waiting) ?? '');
    if (!button) return;
    await tapOn(game, button);
    const answer = game.firstReading(dice.roll() < 0.8 ? ['同意', '接受'] : ['拒绝']);
    if (answer) await tapOn(game, answer);
    return `answer ${waiting.join(' ')}`;
  }

  /** Joins a guild, or founds one that others can join. */
  private async unite(game: PlayedGame): Promise<void> {
    if (game.hero.guild) return;
    await stuckWindows(game);
    game.rooms.uim.show(GUILD);
    await game.pass(1000);
    const way = game.firstReading(['加入', '创建行会']);
    if (way) await tapOn(game, way);
    const founding = game.rooms.uim.getUI(FOUNDING) as UnionCreateDialog | null;
    if (!founding) return;
    founding.textinput.text = `${game.hero.name}楼`;
    await tapOn(game, founding.btn_create);
  }

  private delay(game: PlayedGame, ms: number): void {
    const { account } = game.hero.client ?? {};
    if (account) account.delay = ms;
  }

  /** All answers come, and then everybody knows the same. */
  async compare(): Promise<void> {
    for (const game of this.players) this.delay(game, 0);
    await this.players[0]!.pass(6000);
    const isAgreed = (): boolean => this.players.every((game) => disagreements(game).length === 0);
    // What changes at this moment is told in the next one.
    for (let tries = 0; tries < 5 && !isAgreed(); tries++) await this.players[0]!.pass(300);
    for (const game of this.players) for (const fault of disagreements(game)) this.find(fault);
  }

  /** By half of the time much was seen and stays in memory: from then on nothing piles up, unless a page is loaded anew. */
  async weigh(isEnd = false): Promise<void> {
    const game = this.players[0]!;
    if (!isEnd) this.weighed ??= await loadInTown(game);
    else if (this.weighed)
      for (const fault of pilesOf(this.weighed, await loadInTown(game))) this.find(fault);
  }

  /** Somebody who has played for weeks, and paid. */
  grow(game: PlayedGame): void {
    const { dice } = this;
    const hero = game.hero.name;
    game.order({ do: 'level', hero, level: dice.whole(30, 80) });
    for (const item of MONEY) game.order({ do: 'give', hero, item, count: dice.whole(1000, 1_000_000) });
    this.give(game, 60);
    const products = Object.keys(game.rooms.cm.recharge).map(Number);
    for (let i = 0; i < 3; i++) game.order({ do: 'pay', hero, product: dice.pick(products)! });
  }

  private give(game: PlayedGame, kinds: number): void {
    const things = Object.keys(game.rooms.cm.item).map(Number);
    for (let i = 0; i < kinds; i++)
      game.order({ do: 'give', hero: game.hero.name, item: this.dice.pick(things)!, count: 1 });
  }

  private travel({ world, hero }: PlayedGame): void {
    const place = this.dice.pick([...world.places.values()])!;
    hero.headFor(place, ...place.entrance);
  }

  /** Something comes that else takes hours. */
  private change(game: PlayedGame): void {
    const { dice } = this;
    const { name: hero, level } = game.hero;
    if (!game.hero.client) return;
    const changes = [
      () => game.order({ do: 'level', hero, level: dice.whole(level, Math.min(level + 20, HIGHEST)) }),
      () => game.order({ do: 'give', hero, item: dice.pick(MONEY)!, count: dice.whole(1, 100_000) }),
      () => this.give(game, 30),
      // Events have their hours.
      () => game.order({ do: 'day', count: dice.whole(1, 24) / 24 }),
      () => this.travel(game),
      () => game.order({ do: 'die', hero }),
    ];
    dice.pick(changes)!();
  }
}

export async function playSeed(
  seed: number,
  { minutes, only, until, told, after }: Options,
): Promise<Played> {
  const play = new Play(told);
  const dice = new Dice(seed);
  vi.useFakeTimers({ toFake: ['Date'], now: TODAY });
  // A spy would remember each of a million calls.
  const { random } = Math;
  Math.random = new Dice(seed + 1).roll;
  vi.stubGlobal('window', { location: { reload: () => (play.reloads = true) } });
  process.on('uncaughtException', play.says);
  measureQuickly();
  const layout = dice.roll() < 0.5 ? 'mobile' : 'desktop';
  const { roll } = new Dice(seed + 2);
  const start = {
    frame: 100,
    hears: play.hears,
    random: roll,
    veterans: dice.roll() < 0.5,
    career: dice.whole(1, 3),
  };
  const ann = await freshGame(layout, start);
  play.players = [ann];
  if (dice.roll() < 0.5) play.players.push(await anotherGame(ann, 'mobile', { username: 'bob' }));
  if (dice.roll() < 0.5) play.worsen();
  play.listen();
  play.dice = dice;
  if (dice.roll() < 0.5) for (const game of play.players) play.grow(game);

  const { clock } = ann.world;
  const end = clock.now + minutes * MINUTE;
  const goesOn = (i: number): boolean => (only ? i < only.length : clock.now < end);
  for (let i = 0; goesOn(i) && !play.finds.some(({ what }) => what === until); i++) {
    const place = only?.[i]?.place ?? i;
    play.dice = new Dice(seed * STEPS + place);
    await play.step(place, only?.[i]?.text);
    await after?.(play);
    if (minutes >= LONG && clock.now > end - (minutes * MINUTE) / 2) await play.weigh();
  }
  await play.compare();
  await play.weigh(true);
  for (const game of play.players.toReversed()) game.end();
  process.off('uncaughtException', play.says);
  Math.random = random;
  vi.unstubAllGlobals();
  vi.useRealTimers();
  return play;
}
