import { present } from '#logic/lists';
import { itemCount } from '#logic/text/items';
import type { Reply } from '#net/defineModel';
import { MonstercardModel } from '#net/models/MonstercardModel';
import { cm, gd } from '#registry';
import { Notif } from '../Notif';
import { LevelData } from '../shapes/LevelData';

type State = Reply<typeof MonstercardModel, 4>;
type Row = NonNullable<NonNullable<(typeof cm.tulu)[number][number]>[number]>;

/** The first and last card of each land. */
const LANDS: Readonly<Record<number, readonly [first: number, last: number]>> = {
  1: [1, 16],
  2: [17, 28],
  3: [29, 36],
  4: [37, 40],
};
const MAX_LEVEL = 10;

/** The monster-card codex: levels by card, in four lands. */
export class TuLuData extends LevelData<Row> {
  unlockedHandbookCids: number[] = [];
  requiredRewardCids: number[] = [];
  /** The card as `key`, its level as `value`. */
  monsterCardProgress?: State['monsterCardProgress'];

  protected keys = () => Object.keys(LANDS).flatMap((land) => cardsOf(Number(land)));

  override sendLoginReq(): void {
    MonstercardModel.ins().send1();
  }

  tuLuInfo({ unlockedHandbookCids, requiredRewardCids, monsterCardProgress }: State): void {
    Object.assign(this, { unlockedHandbookCids, requiredRewardCids, monsterCardProgress });
    this.sendNotif(678);
    gd.angler.sendNotif(Notif.RED_DOTS);
  }

  levelOf(card: number): number {
    return present(this.monsterCardProgress).find(({ key }) => key === card)?.value ?? 0;
  }

  rowOf(card: number): Row | undefined {
    return rowsOf(card)?.[this.levelOf(card)];
  }

  hint(card: number): boolean {
    const rows = rowsOf(card);
    const level = this.levelOf(card);
    const row = rows?.[level || 1];
    // The price of a level stands on its own row, but is paid with the item of the row held.
    const item = itemCount(row?.cost)?.itemId;
    const need = itemCount(level === 0 ? row?.cost : rows?.[row?.nextLevel ?? 0]?.cost)?.count ?? 0;
    return level < MAX_LEVEL && !!item && gd.bag.getCount(item, true) >= need;
  }

  /** An item is a card that can't rise any more: further ones are good for nothing. */
  isComplete(itemId: number): boolean {
    const card = this.keys().find((key) => itemCount(rowsOf(key)?.[1]?.cost)?.itemId === itemId);
    return card !== undefined && this.levelOf(card) >= MAX_LEVEL;
  }

  getTuLuLvByIndex(card: number): number {
    return this.levelOf(card);
  }

  getTotleLevelByLand(land: number): number {
    const cards = cm.tulu[land] ?? {};
    return present(this.monsterCardProgress).reduce(
      (sum, { key, value }) => (cards[key] ? sum + value : sum),
      0,
    );
  }

  getTuLuLevelUpByLand(land: number): boolean {
    return this.monsterCardProgress !== undefined && cardsOf(land).some((card) => this.hint(card));
  }

  getTuLuLevelUpHint(): boolean {
    return this.monsterCardProgress !== undefined && this.anyHint();
  }
}

function cardsOf(land: number): number[] {
  const [first, last] = LANDS[land] ?? [1, 0];
  return Array.from({ length: last - first + 1 }, (_, i) => first + i);
}

function rowsOf(card: number) {
  const land = Object.keys(LANDS).find((key) => cardsOf(Number(key)).includes(card));
  return land ? cm.tulu[land]?.[card] : undefined;
}
