import { ItemColumn } from '#config/rows/item';
import { itemCounts } from '#logic/text/items';
import { entries, numbers } from '#logic/text/joined';
import type { ModelClass, PayloadOf } from '#net/defineModel';
import { type RecordOf, record } from '#net/fields';
import { BagModel } from '#net/models/BagModel';
import { FightModel } from '#net/models/FightModel';
import { MapModel } from '#net/models/MapModel';
import { PromptModel } from '#net/models/PromptModel';
import { RoleModel } from '#net/models/RoleModel';
import { looks, player } from '#net/records/scene';
import { Long } from '#platform/Long';
import { blank } from '../server/blank';
import { Attribute, attributesOfLevel, HIGHEST_LEVEL, levelCost } from './balance';
import { Bag } from './Bag';
import { Drop } from './Drop';
import { Fighter } from './Fighter';
import type { Guild } from './Guild';
import { happened } from './happenings';
import { type BagItem, itemRow } from './items';
import type { Place } from './Place';
import { powerOf } from './Power';
import type { Thing } from './Thing';
import type { World } from './World';

/** "Items" that are none: they teach. */
const EXPERIENCE = 3;
const LEVEL_UP = 9201;
const REST = 3000;
/** Who hasn't fought for this long recovers faster. */
const PEACE = 6000;

/** Slots whose pieces show on the figure. */
const Slot = { WEAPON: 1, HEADGEAR: 4, CLOTHES: 5, SHIELD: 402 } as const;

const playerRecord = record(player);
const looksRecord = record(looks);
type Bean = RecordOf<typeof player>;

interface Spot {
  place: Place;
  x: number;
  y: number;
}

/** The hero of a player, or of somebody who plays by himself. */
export class Hero extends Fighter {
  readonly kind = 'players';
  readonly bag = new Bag();
  /** Worn pieces by slot. */
  readonly worn = new Map<number, BagItem>();
  /** Levels by skill. */
  readonly skills = new Map<number, number>();
  /** What his player sees. */
  readonly seen = new Set<Thing>();
  attributes: Record<number, number> = {};
  power = powerOf({}, 1);
  exp = 0;
  inner = 0;
  maxInner = 0;
  /** Whom he may strike: one of `FightMode`. */
  fightMode = 0;
  /** What he has on his conscience. */
  punishment = 0;
  guild?: Guild;
  titleId = 0;
  /** Whom he strikes: his companions do too. */
  target?: Fighter;
  /** Where he goes while he is on no map. */
  heading?: Spot;
  /** The player's connection is lost. The hero waits for him, and nobody touches him. */
  isAway = false;
  private sinceRest = 0;
  private lastFight = -Infinity;
  private isChanged = false;

  constructor(
    readonly world: World,
    override readonly name: string,
    readonly sex: number,
    readonly career: number,
  ) {
    super();
    this.level = 1;
    this.refresh();
    this.hp = this.maxHp;
    this.inner = this.maxInner;
  }

  override get isSpared(): boolean {
    return super.isSpared || this.isAway;
  }

  // ---- the player

  send<Q, P, N extends keyof P & number>(model: ModelClass<Q, P>, n: N, payload: PayloadOf<P[N]>): void {
    this.client?.send(model, n, payload);
  }

  /** Tells the player why something doesn't work. */
  warn(text: string): void {
    this.send(PromptModel, 2, text);
  }

  /** Tells what requests and fights have changed since the last time. */
  tellChanges(): void {
    if (this.isChanged) this.tellAttributes();
    if (this.bag.hasChanges) this.send(BagModel, 3, this.bag.changes());
  }

  // ---- going places

  /** Leaves for a map. The player's client says when it is ready for it. */
  headFor(place: Place, x: number, y: number): void {
    this.place?.remove(this);
    this.seen.clear();
    this.target = undefined;
    this.heading = { place, x, y };
    if (this.client) this.send(MapModel, 18, { mid: place.id });
    else this.arrive();
  }

  arrive(): void {
    if (!this.heading) return;
    const { place, x, y } = this.heading;
    this.heading = undefined;
    const [column, row] = place.grid.canStand(x, y) ? [x, y] : place.roomAt(x, y);
    place.add(this, column, row);
    this.send(MapModel, 9, { lid: this.lid, x: column, y: row });
    if (this.client) this.send(MapModel, 1, place.view(this));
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
    const { place, x, y } = this;
    if (place) this.heading = { place, x, y };
    place?.remove(this);
    this.world.heroes.delete(this);
  }

  // ---- growing

  /** Gets items, currency or experience. What has no room in the bag falls to the ground. */
  gain(itemId: number, count: number): void {
    if (itemId === EXPERIENCE) return this.learn(count);
    const left = this.bag.add(itemId, count);
    if (left > 0 && this.place) {
      this.warn('背包已满，物品掉在了地上');
      this.place.add(new Drop(itemId, left, this, this), this.x, this.y);
    }
    if (count > left) happened('gained', this, itemId, count - left);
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
    this.hp = this.maxHp;
    this.inner = this.maxInner;
    this.send(RoleModel, 4, { level: this.level, levelParam: 0 });
    this.tellAttributes();
    const { x, y } = this;
    this.place?.tell(this, MapModel, 5, { lid: Long.Zero, x, y, effectId: LEVEL_UP, text: '' });
    happened('levelled', this);
  }

  get experience() {
    return { curExp: Long.fromNumber(this.exp), upgrade: Long.fromNumber(levelCost(this.level)) };
  }

  // ---- strength

  /** Adds up what level and gear give. */
  refresh(): void {
    const sum = attributesOfLevel(this.career, this.level);
    for (const { itemId } of this.worn.values()) {
      for (const [id, value] of attributesOf(itemId, this.career)) sum[id] = (sum[id] ?? 0) + value;
    }
    this.attributes = sum;
    this.power = powerOf(sum, this.career);
    this.maxHp = sum[Attribute.HEALTH] ?? 1;
    this.maxInner = sum[Attribute.INNER] ?? 0;
    this.hp = Math.min(this.hp, this.maxHp);
    this.inner = Math.min(this.inner, this.maxInner);
    this.isChanged = true;
  }

  get totalPower(): number {
    const gear = [...this.worn.values()].map(({ itemId }) => itemRow(itemId)?.[ItemColumn.power] ?? 0);
    return gear.reduce((sum, power) => sum + power, this.level * 10);
  }

  get attributeMessage() {
    const attributes = Object.entries(this.attributes).map(([key, value]) => ({ key: Number(key), value }));
    return { attributes, power: this.totalPower, totalPower: this.totalPower };
  }

  spendInner(cost: number): void {
    this.inner = Math.max(0, Math.min(this.maxInner, this.inner - cost));
    this.tellInner();
  }

  // ---- life and death

  override update(elapsed: number): void {
    super.update(elapsed);
    this.sinceRest += elapsed;
    if (this.sinceRest < REST || this.isDead) return;
    this.sinceRest = 0;
    const share = this.world.clock.now - this.lastFight > PEACE ? 0.06 : 0.01;
    if (this.hp < this.maxHp) {
      this.heal(this.maxHp * share);
      this.tellHealth();
    }
    if (this.inner < this.maxInner) this.spendInner(-Math.ceil(this.maxInner * (share + 0.02)));
  }

  /** He strikes or is struck. */
  fought(): void {
    this.lastFight = this.world.clock.now;
  }

  protected override wasStruck(_by: Fighter, _hurt: number): void {
    this.fought();
  }

  protected override fall(by: Fighter): void {
    super.fall(by);
    happened('died', this, by);
  }

  revive(share: number): void {
    const { lid, x, y } = this;
    this.hp = Math.max(1, Math.round(this.maxHp * share));
    this.place?.tell(this, MapModel, 14, { lid, x, y, hp: this.hp });
  }

  // ---- messages

  private tellAttributes(): void {
    this.isChanged = false;
    const { lid, level, maxHp, maxInner } = this;
    this.send(RoleModel, 2, this.attributeMessage);
    this.place?.tell(this, MapModel, 32, { lid, level, maxHp, maxInner });
    this.tellHealth();
    this.tellInner();
  }

  private tellInner(): void {
    const { lid, inner, maxInner } = this;
    this.place?.tell(this, FightModel, 9, { lid, inner, maxInner });
  }

  get looks() {
    const item = (slot: number) => this.worn.get(slot)?.itemId ?? 0;
    return {
      ...blank(looksRecord),
      sex: this.sex,
      weapon: item(Slot.WEAPON),
      clothes: item(Slot.CLOTHES),
      shield: item(Slot.SHIELD),
      headgear: item(Slot.HEADGEAR),
      titleId: this.titleId,
    };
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
      unionId: this.guild?.id ?? Long.Zero,
      unionName: this.guild?.name ?? '',
    };
  }
}

/** What a piece gives to whom wears it: "id#value|id#value", one text for all or one a career joined by "&". */
function attributesOf(itemId: number, career: number): [id: number, value: number][] {
  const texts = entries(itemRow(itemId)?.[ItemColumn.attributes]);
  return entries(texts[career - 1] ?? texts[0], '|').map((pair) => {
    const [id = 0, value = 0] = numbers(pair);
    return [id, value];
  });
}
