import { ItemColumn } from '#config/rows/item';
import { getModleBySex } from '#logic/gear/looks';
import { title_type as Look } from '#logic/states';
import { record } from '#net/fields';
import { FightModel } from '#net/models/FightModel';
import { MapModel } from '#net/models/MapModel';
import { RoleModel } from '#net/models/RoleModel';
import { looks } from '#net/records/scene';
import { content } from '../content';
import { blank } from '../server/blank';
import { Attribute, attributesOfLevel, worthOf } from './balance';
import { addAttributes } from './boons';
import { Fighter } from './Fighter';
import { type BagItem, itemRow } from './items';
import { powerOf } from './Power';
import type { World } from './World';

const REST = 3000;
/** Who hasn't fought for this long recovers faster. */
const PEACE = 6000;

/** Slots whose pieces show on the figure. */
const Slot = { WEAPON: 1, HEADGEAR: 4, CLOTHES: 5, SHIELD: 402 } as const;

const looksRecord = record(looks);

/** What a hero is and wears, and how strong that makes him. */
export abstract class HeroBody extends Fighter {
  /** Worn pieces by slot. */
  readonly worn = new Map<number, BagItem>();
  /** Levels by skill. */
  readonly skills = new Map<number, number>();
  attributes: Record<number, number> = {};
  power = powerOf({}, 1);
  /** What all but level and gear adds to his fight value. */
  private grownPower = 0;
  inner = 0;
  maxInner = 0;
  /** The looks that he shows, rows of `title` by their type. On a mount he sits. */
  readonly shown = new Map<number, number>();
  /** His attributes are others than those that he was told. */
  protected isChanged = false;
  private sinceRest = 0;
  protected lastFight = -Infinity;

  constructor(
    readonly world: World,
    override readonly name: string,
    readonly sex: number,
    public career: number,
  ) {
    super();
    this.level = 1;
    this.refresh();
    this.restore();
  }

  /** Is at full strength. The dead have to get up first. */
  restore(): void {
    if (this.isDead) return;
    this.hp = this.maxHp;
    this.inner = this.maxInner;
  }

  /** Adds up what level, gear and features give. */
  refresh(): void {
    const sum = attributesOfLevel(this.career, this.level);
    for (const { itemId } of this.worn.values()) {
      addAttributes(sum, itemRow(itemId)?.[ItemColumn.attributes], this.career);
    }
    const gained: Record<number, number> = {};
    this.addBoons(gained);
    for (const [id, value] of Object.entries(gained)) sum[Number(id)] = (sum[Number(id)] ?? 0) + value;
    this.grownPower = worthOf(gained);
    // What he had and lost is told as nothing: players keep what they aren't told of.
    for (const id of Object.keys(this.attributes)) sum[Number(id)] ??= 0;
    this.attributes = sum;
    this.power = powerOf(sum, this.career);
    // Whoever is at full strength stays so in other clothes, and nobody heals by changing them.
    const [health, inner] = [this.hp / this.maxHp, this.inner / Math.max(1, this.maxInner)];
    this.maxHp = sum[Attribute.HEALTH] ?? 1;
    this.maxInner = sum[Attribute.INNER] ?? 0;
    this.hp = Math.max(this.isDead ? 0 : 1, Math.round(health * this.maxHp));
    this.inner = Math.round(inner * this.maxInner);
    this.isChanged = true;
  }

  /** What else makes him strong. */
  protected abstract addBoons(sum: Record<number, number>): void;

  get totalPower(): number {
    const gear = [...this.worn.values()].map(({ itemId }) => itemRow(itemId)?.[ItemColumn.power] ?? 0);
    return gear.reduce((sum, power) => sum + power, this.level * 10 + this.grownPower);
  }

  get attributeMessage() {
    const attributes = Object.entries(this.attributes).map(([key, value]) => ({ key: Number(key), value }));
    return { attributes, power: this.totalPower, totalPower: this.totalPower };
  }

  spendInner(cost: number): void {
    this.inner = Math.max(0, Math.min(this.maxInner, this.inner - cost));
    this.tellInner();
  }

  override update(elapsed: number): void {
    super.update(elapsed);
    this.sinceRest += elapsed;
    if (this.sinceRest < REST || this.isDead || !this.recovers) return;
    this.sinceRest = 0;
    const share = this.world.clock.now - this.lastFight > PEACE ? 0.06 : 0.01;
    if (this.hp < this.maxHp) {
      this.heal(this.maxHp * share);
      this.tellHealth();
    }
    if (this.inner < this.maxInner) this.spendInner(-Math.ceil(this.maxInner * (share + 0.02)));
  }

  /** Whether rest does him good now. */
  protected get recovers(): boolean {
    return true;
  }

  /** He strikes or is struck. */
  fought(): void {
    this.lastFight = this.world.clock.now;
  }

  protected override wasStruck(_by: Fighter, _hurt: number): void {
    this.fought();
  }

  revive(share: number): void {
    const { lid, x, y } = this;
    this.hp = Math.max(1, Math.round(this.maxHp * share));
    this.place?.tell(this, MapModel, 14, { lid, x, y, hp: this.hp });
  }

  protected tellAttributes(): void {
    this.isChanged = false;
    const { lid, level, maxHp, maxInner } = this;
    this.client?.send(RoleModel, 2, this.attributeMessage);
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
    const look = (type: number) => this.shown.get(type) ?? 0;
    return {
      ...blank(looksRecord),
      sex: this.sex,
      weapon: item(Slot.WEAPON),
      clothes: item(Slot.CLOTHES),
      shield: item(Slot.SHIELD),
      headgear: item(Slot.HEADGEAR),
      weaponId: look(Look.weapon),
      fashionId: look(Look.cloth),
      douliId: look(Look.douli),
      titleId: look(Look.title),
      fazhenId: look(Look.fazhen),
      zujiId: look(Look.zuji),
      mount: getModleBySex(this.sex, content.tables.title[look(Look.zuoqi)]?.model),
    };
  }
}
