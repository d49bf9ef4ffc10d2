import { ItemColumn } from '#config/rows/item';
import { checkCondition } from '#logic/conditions/check';
import { goodNews } from '#logic/goodNews';
import { inOrder } from '#logic/rows';
import type { Reply } from '#net/defineModel';
import { LinggentianmingModel } from '#net/models/LinggentianmingModel';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';
import { GOAL_012, goalState } from '../shapes/goals';

/** Spirit-root destiny: cards activated by continent, and the titles of complete continents. */
export class LinggentianmingData extends DataBase {
  /** The cards activated, and the continents whose titles are claimed. */
  private tianmingList = new Set<number>();
  private chenghaoList = new Set<number>();

  override sendLoginReq(): void {
    LinggentianmingModel.ins().send1();
  }

  updteAllList({ LingGenTianMingCidList, goalsCidList }: Reply<typeof LinggentianmingModel, 11>): void {
    this.tianmingList = new Set(LingGenTianMingCidList);
    this.chenghaoList = new Set(goalsCidList);
    this.sendNotif(603);
  }

  resoverlock(id: number): void {
    this.tianmingList.add(id);
    goodNews('激活成功');
    this.sendNotif(604);
  }

  resoverChenghao(area: number): void {
    this.chenghaoList.add(area);
    goodNews('恭喜获得奖励');
    this.sendNotif(605);
  }

  getHasNum(): number {
    return this.tianmingList.size;
  }

  /** 2 activated, 1 the bag holds the card, 0 neither. */
  getCanlockById(id: number): number {
    const isOpen = checkCondition(cm.item[id]?.[ItemColumn.condition]);
    return GOAL_012[goalState(isOpen && gd.bag.getCount(id, true) > 0, this.tianmingList.has(id))];
  }

  /** The same for an item of the bag, which may be the card's second form; 0 for what is no card. */
  getCanlockByBagId(itemId: number): number {
    const card = allCards().find(({ id, itemid }) => id === itemId || itemid === itemId);
    if (!card) return 0;
    return GOAL_012[goalState(gd.bag.getCount(itemId, true) > 0, this.tianmingList.has(card.id))];
  }

  /** 0 while cards are missing, 1 the title can be claimed, 2 it is claimed. */
  canChenghaoByType(area: number): number {
    return this.isComplete(area) ? GOAL_012[goalState(true, this.chenghaoList.has(area))] : 0;
  }

  /** The first continent where a card or the title can be had; 0 for none. */
  checkupHint(): number {
    return areas().find((area) => this.hasCardToActivate(area) || this.canChenghaoByType(area) === 1) ?? 0;
  }

  getPage(): number {
    return this.checkupHint() || 1;
  }

  canOpenShenghua(): boolean {
    return areas().some((area) => this.isComplete(area));
  }

  /** How many continents are complete; the first counts always. */
  getOpenArea(): number {
    return Math.max(1, areas().filter((area) => this.isComplete(area)).length);
  }

  /** The continent of a card's item or of its unbound twin; 0 for what is no card. */
  getTianmingArea(itemId: number): number {
    return allCards().find(({ id }) => id === itemId || cm.item[id]?.[ItemColumn.twin] === itemId)?.area ?? 0;
  }

  /** A card whose destiny is active already is good for nothing else but sublimation. */
  isSpare(itemId: number): boolean {
    return this.getCanlockByBagId(itemId) === 2;
  }

  private hasCardToActivate(area: number): boolean {
    return (cm.linggentianming[area] ?? []).some(({ id }) => this.getCanlockById(id) === 1);
  }

  private isComplete(area: number): boolean {
    const cards = cm.linggentianming[area] ?? [];
    return cards.length > 0 && cards.every(({ id }) => this.tianmingList.has(id));
  }
}

const areas = () => Object.keys(cm.linggentianming).map(Number);
const allCards = () => inOrder(cm.linggentianming).flat();
