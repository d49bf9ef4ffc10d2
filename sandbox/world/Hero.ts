import { escapeMarkup } from '#logic/html/markup';
import { itemCounts } from '#logic/text/items';
import type { ModelClass, PayloadOf } from '#net/defineModel';
import { type RecordOf, record } from '#net/fields';
import { BagModel } from '#net/models/BagModel';
import { MapModel } from '#net/models/MapModel';
import { PromptModel } from '#net/models/PromptModel';
import { RoleModel } from '#net/models/RoleModel';
import { player } from '#net/records/scene';
import { Long } from '#platform/Long';
import { blank } from '../server/blank';
import { HIGHEST_LEVEL, levelCost } from './balance';
import { Bag } from './Bag';
import { addBoons, piercing, softened, standsOn } from './boons';
import { missing } from './conditions';
import type { Fighter } from './Fighter';
import type { Guild } from './Guild';
import { happened } from './happenings';
import { HeroBody } from './HeroBody';
import type { BagItem } from './items';
import type { Place } from './Place';
import type { Team } from './Team';
import type { Thing } from './Thing';

/** "Items" that are none: they teach. */
const EXPERIENCE = 3;
/** The share of his health that a last stand leaves him. */
const LAST_STRENGTH = 0.2;
const LEVEL_UP = 9201;
/** The class of maps of the open world. */
const FIELDS = 1;
const isField = ({ row }: Place): boolean => row.cls === FIELDS;
/** Milliseconds in which nobody goes for a hero who has arrived or got up. */
const FIRST_LOOK = 3000;

/** Milliseconds for which a blow means a fight. */
const FIGHT = 10_000;

/** The messages that tell a player something. */
const Tone = { NEWS: 1, WARNING: 2 } as const;
type Tone = (typeof Tone)[keyof typeof Tone];
/** So many of them wait for a player who is away. */
const MOST_MISSED = 3;

const playerRecord = record(player);
type Bean = RecordOf<typeof player>;

interface Spot {
  place: Place;
  x: number;
  y: number;
}
interface WayBack extends Spot {
  /** Where he comes out of that place, in turn. */
  wayBack?: Spot | undefined;
}

/** The hero of a player, or of somebody who plays by himself. */
export class Hero extends HeroBody {
  readonly kind = 'players';
  readonly bag = new Bag();
  /** What his player sees. */
  readonly seen = new Set<Thing>();
  exp = 0;
  /** Whom he may strike: one of `FightMode`. */
  fightMode = 0;
  /** Where two sides fight, the one that is his; 0 elsewhere. */
  side = 0;
  /** The ore that he carries, by the monster that it was hewn from. */
  ore = 0;
  /** What he has on his conscience. */
  punishment = 0;
  /** What features let others see of him besides. */
  readonly marks: Partial<Bean> = {};
  guild?: Guild;
  team?: Team | undefined;
  /** Whom he strikes: his companions do too. */
  target?: Fighter;
  /** Where he goes while he is on no map. */
  heading?: Spot | undefined;
  /** Where he comes back to from a map that has an exit. */
  wayBack?: WayBack | undefined;
  /** When the player's connection was lost, in milliseconds; 0 while he is there. */
  awaySince = 0;
  /** He has fallen in a fight that goes on without him: he strikes nobody, and nobody him. */
  isOut = false;
  /** Clock time until which his player still looks around on the new map. */
  private newUntil = 0;
  /** The last that he wasn't told because he was away. */
  private readonly missed = new Map<string, Tone>();
  /** Something had no room in the bag, which he hasn't been told yet. */
  private hasMailed = false;

  /** The hero waits for his player, and nobody touches him. */
  get isAway(): boolean {
    return this.awaySince > 0;
  }

  override get isSpared(): boolean {
    return super.isSpared || this.isAway || this.isOut;
  }

  /** He has just come, or got up: nobody goes for him until his player can see them, or strikes. */
  get isNew(): boolean {
    return this.world.clock.now < this.newUntil;
  }

  // ---- the player

  send<Q, P, N extends keyof P & number>(model: ModelClass<Q, P>, n: N, payload: PayloadOf<P[N]>): void {
    this.client?.send(model, n, payload);
  }

  /** Tells the player why something doesn't work, in plain words: notices travel as marked-up texts. */
  warn(text: string): void {
    this.tell(Tone.WARNING, text);
  }

  /** Tells the player what has happened. */
  inform(text: string): void {
    this.tell(Tone.NEWS, text);
  }

  private tell(tone: Tone, text: string): void {
    if (!this.isAway) return this.send(PromptModel, tone, escapeMarkup(text));
    this.missed.delete(text);
    this.missed.set(text, tone);
    const [oldest = ''] = this.missed.keys();
    if (this.missed.size > MOST_MISSED) this.missed.delete(oldest);
  }

  private tellMissed(): void {
    for (const [text, tone] of this.missed) this.tell(tone, text);
    this.missed.clear();
  }

  /** Pays the price of something that has a condition, or hears what is missing. */
  pays(price: string, condition = ''): boolean {
    const refusal = missing(this, condition) ?? (this.bag.pay(price) ? undefined : this.bag.lackOf(price));
    if (refusal) this.warn(refusal);
    return !refusal;
  }

  /** Tells what requests and fights have changed since the last time. */
  tellChanges(): void {
    if (this.isChanged) {
      this.tellAttributes();
      happened('grown', this);
    }
    if (this.bag.hasChanges) this.send(BagModel, 3, this.bag.changes());
    if (this.hasMailed) this.warn('背包已满，装不下的东西寄到了邮箱');
    this.hasMailed = false;
  }

  override get pierces(): number {
    return piercing(this);
  }

  override soften(hurt: number): number {
    return softened(this, hurt);
  }

  override lose(hurt: number): void {
    super.lose(hurt);
    if (this.isDead && standsOn(this)) this.hp = Math.ceil(this.maxHp * LAST_STRENGTH);
  }

  // ---- going places

  /** Leaves for a map. The player's client says when it is ready for it. */
  headFor(place: Place, x: number, y: number): void {
    this.wayBack = this.exitOf(place);
    this.place?.remove(this);
    this.seen.clear();
    this.target = undefined;
    this.heading = { place, x, y };
    place.announce(this);
    if (this.client) this.send(MapModel, 18, { mid: place.id });
    else this.arrive();
  }

  /** Where he will come out of a map: he goes on with his hunt, though that field may have an exit, too. */
  private exitOf(place: Place): WayBack | undefined {
    const { spot, wayBack } = this;
    if (!place.row.mapquit) return undefined;
    if (isField(place)) return wayBack?.wayBack ?? wayBack ?? spot;
    return spot && isField(spot.place) ? { ...spot, wayBack } : (wayBack ?? spot);
  }

  /** Where he is, or where he is going. */
  get spot(): Spot | undefined {
    const { place, x, y } = this;
    return place ? { place, x, y } : this.heading;
  }

  /** Leaves a map that has an exit. Says whether he was on one. */
  goBack(): boolean {
    const { wayBack } = this;
    if (!wayBack) return false;
    if (this.isDead) this.revive(1);
    this.wayBack = wayBack.wayBack;
    this.headFor(wayBack.place, wayBack.x, wayBack.y);
    return true;
  }

  arrive(): void {
    if (!this.heading) return;
    const { place, x, y } = this.heading;
    this.heading = undefined;
    this.newUntil = this.world.clock.now + FIRST_LOOK;
    const [column, row] = place.isFree(x, y) ? [x, y] : place.roomAt(x, y);
    place.add(this, column, row);
    this.send(MapModel, 9, { lid: this.lid, x: column, y: row });
    if (this.client) {
      this.send(MapModel, 1, place.view(this));
      this.tellMissed();
    }
    happened('arrived', this);
  }

  /** Stands on another cell of the map at once. */
  jump(x: number, y: number): void {
    this.place?.move(this, x, y);
    this.place?.tell(this, MapModel, 11, { lid: this.lid, x, y, dir: this.dir, time: 0 });
    happened('stepped', this);
  }

  /** Leaves the world, and keeps his place in it. */
  leave(): void {
    this.awaySince ||= this.world.timeAt();
    // Fields have an exit, too, but wait for him.
    const { spot, wayBack } = this;
    const isOut = !!wayBack && !!spot && !isField(spot.place);
    if (isOut && this.place) this.inform(`离线太久，已退出${this.place.row.name}`);
    this.heading = isOut ? wayBack : spot;
    if (isOut) this.wayBack = wayBack.wayBack;
    this.place?.remove(this);
    this.world.heroes.delete(this);
    this.team?.part(this);
    happened('left', this);
  }

  // ---- growing

  /** Gets items, currency or experience. What has no room in the bag comes by mail. */
  gain(itemId: number, count: number): void {
    if (itemId === EXPERIENCE) return this.learn(count);
    if (this.bag.spent.has(itemId)) this.tellPaid();
    const got = this.getBack(itemId, count);
    if (got > 0) happened('gained', this, itemId, got);
  }

  /** Has again what was his before: that counts as nothing new. Gives how many had room. */
  getBack(itemId: number, count: number): number {
    const left = this.bag.add(itemId, count);
    if (left > 0) {
      this.hasMailed = true;
      happened('overflowed', this, itemId, left);
    }
    return count - left;
  }

  /** Who pays with a money and wins some of it hears of both, not of what is left between them. */
  private tellPaid(): void {
    const { action } = this.bag;
    this.bag.action = 1;
    this.send(BagModel, 3, this.bag.changes());
    this.bag.action = action;
  }

  /** Gets a certain item, for which there is room. */
  receive(item: BagItem, from?: 'people'): void {
    const { itemId, count } = item;
    this.bag.lay(item);
    happened('gained', this, itemId, count, from);
  }

  /** Gets a list, "item#count&item#count". */
  gainAll(items: string): void {
    for (const { itemId, count } of itemCounts(items)) this.gain(itemId, count);
  }

  learn(exp: number): void {
    this.exp += Math.round(exp);
    const before = this.level;
    while (this.level < HIGHEST_LEVEL && this.exp >= levelCost(this.level)) {
      this.exp -= levelCost(this.level);
      this.level++;
    }
    if (this.level > before) this.rise();
    this.send(RoleModel, 3, this.experience);
  }

  /** Stands on a new level, at full strength. */
  rise(): void {
    this.refresh();
    this.restore();
    this.send(RoleModel, 4, { level: this.level, levelParam: 0 });
    this.tellAttributes();
    const { x, y } = this;
    this.place?.tell(this, MapModel, 5, { lid: Long.Zero, x, y, effectId: LEVEL_UP, text: '' });
    happened('levelled', this);
  }

  get experience() {
    return { curExp: Long.fromNumber(this.exp), upgrade: Long.fromNumber(levelCost(this.level)) };
  }

  protected override addBoons(sum: Record<number, number>): void {
    addBoons(this, sum);
  }

  override fought(): void {
    super.fought();
    this.newUntil = 0;
  }

  /** Whoever has paid for getting up isn't struck down in the same moment. */
  override revive(share: number): void {
    super.revive(share);
    this.newUntil = this.world.clock.now + FIRST_LOOK;
  }

  /** Whoever is lost in a fight finds himself as he was, and his foe too: pulling the plug heals nobody. */
  protected override get recovers(): boolean {
    return !this.isAway || this.world.timeAt(this.lastFight) < this.awaySince - FIGHT;
  }

  protected override wasStruck(by: Fighter, hurt: number): void {
    super.wasStruck(by, hurt);
    happened('hurt', this, by);
    // His companions stand up for him, also while he does something else.
    if (!this.target || this.target.isSpared) this.target = by;
  }

  protected override fall(by: Fighter): void {
    super.fall(by);
    happened('died', this, by);
  }

  bean(): Bean {
    return {
      ...blank(playerRecord),
      ...this.fighterBean(),
      ...this.looks,
      career: this.career,
      inner: this.inner,
      maxInner: this.maxInner,
      punishmentNum: this.punishment,
      kuangmai: this.ore,
      groupId: this.team?.id ?? Long.Zero,
      camp: this.guild?.camp ?? 0,
      league: this.side,
      unionId: this.guild?.id ?? Long.Zero,
      unionName: this.guild?.name ?? '',
      asuramName: this.guild?.league ?? '',
      ...this.marks,
    };
  }
}
