import { checkCondition } from '#logic/conditions/check';
import { present } from '#logic/lists';
import { parseAttributes } from '#logic/text/attributes';
import { itemCount } from '#logic/text/items';
import { entries, numbers } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import { PrivilegeModel } from '#net/models/PrivilegeModel';
import { cm, gd } from '#registry';
import { Notif } from '../Notif';
import { DataBase } from '../DataBase';

type Card = NonNullable<Reply<typeof PrivilegeModel, 2>['beanList'][number]>;

/** Privilege cards and what they grant. */
export class PrivilegeData extends DataBase {
  privilegeInfo: Record<number | string, Card | undefined> = {};
  /** The large bag. */
  bag = false;
  /** The warehouse opens anywhere. */
  cangku = false;
  /** Recycling goes by itself; unknown before the server has told of the cards. */
  huishou?: boolean;
  /** Cells by which the pick-up reaches further. */
  pickup = 0;
  /** Items that are used when they come, "#"-joined. */
  use = '';
  /** What is added to the power of demon pets. */
  mochong = 0;

  override sendLoginReq(): void {
    PrivilegeModel.ins().send1();
  }

  updateInfo(cards: readonly (Card | null)[]): void {
    this.privilegeInfo = Object.fromEntries(present(cards).map((card) => [card.cid, card]));
    const granting = present(cards)
      .filter(({ firstReward }) => firstReward === 0)
      .flatMap(({ cid }) => cm.mengzhuling[cid] ?? [])
      .filter(({ condition }) => checkCondition(condition));
    this.pickup = granting.reduce((sum, row) => sum + row.pickIngregion, 0);
    this.cangku = granting.some((row) => row.cangku);
    this.huishou = granting.some((row) => row.huishou);
    this.mochong = granting.reduce((sum, row) => sum + total(row.moChong), 0);
    this.use = [...new Set(granting.flatMap((row) => entries(row.autoUseItem, '#')))].join('#');
    this.useHeld();
    this.sendNotif(Notif.PRIVILEGES);
    this.sendNotif(821);
  }

  /** What the cards use for the player and lies in the bag already. */
  private useHeld(): void {
    const ids = numbers(this.use);
    for (const { itemId, count, lid } of gd.bag.itemList) {
      if (ids.includes(itemId)) gd.using.sendReqUseItem(count, itemId, 0, lid);
    }
  }

  /** Whether a card that the player lacks can be had for an item that he holds. */
  checkRedHint(): boolean {
    return Object.values(cm.mengzhuling).some(({ id, condition, cost }) => {
      const price = itemCount(cost);
      return (
        !this.privilegeInfo[id] &&
        !!price &&
        gd.bag.getCount(price.itemId) >= price.count &&
        checkCondition(condition)
      );
    });
  }
}

const total = (attributes: string): number =>
  [...parseAttributes(attributes).values()].reduce((sum, value) => sum + value, 0);
