import { checkCondition } from '#logic/conditions/check';
import { entries, numberAt } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import { UnionbaodiModel } from '#net/models/UnionbaodiModel';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';

/** The row of `global` with the prices of the wheel, by turns, and that of `guildConfigs` for the land. */
const PRICES = 43190;
const TREASURE_LAND = 3;

/** The guild's treasure land, and the wheel that belongs to it. */
export class UnionBaoDiData extends DataBase {
  data?: Reply<typeof UnionbaodiModel, 4>;
  zhuanPan?: Reply<typeof UnionbaodiModel, 6>;
  /** The opening that the player has seen on its page. */
  seenOpening = 0;

  override sendLoginReq(): void {
    UnionbaodiModel.ins().send3();
  }

  updateInfo(land: Reply<typeof UnionbaodiModel, 4>): void {
    this.data = land;
    this.sendNotif(726);
  }

  /** What the next turn of the wheel takes; nothing once all of its prizes are won. */
  get turnPrice(): string | undefined {
    const { turnedCount = 0, rewardItems = [] } = this.zhuanPan ?? {};
    return turnedCount < rewardItems.length
      ? (entries(cm.global[PRICES]?.value, '|')[turnedCount] ?? '')
      : undefined;
  }

  /** A turn that costs nothing waits for the member of a guild. */
  hasFreeTurn(): boolean {
    const { turnPrice } = this;
    return (
      turnPrice !== undefined &&
      numberAt(turnPrice, 1) === 0 &&
      gd.union.haveUnion &&
      checkCondition(cm.guildConfigs[TREASURE_LAND]?.condition)
    );
  }

  updateZhuanPanInfo(wheel: Reply<typeof UnionbaodiModel, 6>): void {
    this.zhuanPan = wheel;
    this.sendNotif(727);
  }
}
