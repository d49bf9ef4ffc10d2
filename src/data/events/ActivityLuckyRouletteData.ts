import type { Reply } from '#net/defineModel';
import type { MingyunzhilunModel } from '#net/models/MingyunzhilunModel';
import { DataBase } from '../DataBase';

/** The lucky roulette: draws and what they gave. */
export class ActivityLuckyRouletteData extends DataBase {
  luckyRouletteData?: Reply<typeof MingyunzhilunModel, 1>;

  updateDataInfo(info: Reply<typeof MingyunzhilunModel, 1>): void {
    this.luckyRouletteData = info;
  }
}
