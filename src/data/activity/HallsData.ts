import type { Reply } from '#net/defineModel';
import type { DailyduplicateModel } from '#net/models/DailyduplicateModel';
import { uim } from '#registry';
import type { Sent } from './ActivityData';
import { EventData } from './EventData';

type Instance<N extends keyof (typeof DailyduplicateModel)['replies']> = Reply<typeof DailyduplicateModel, N>;
const DICE = 412;
/** Rooms of the library, as the server names them: side hall and main hall. */
const SIDE_HALL = '76';
const MAIN_HALL = '77';

/** Halls that are visited every day: the library, the ingot heaven, the dice of the god of wealth. */
export class HallsData extends EventData {
  /** The ingot heaven: since when it stands, in server seconds, and its row. */
  mapCreateTime = 0;
  cid = 0;

  dailyBossTimes?: Instance<1>;
  pickCount?: Instance<5>;
  /** The dice of the god of wealth. */
  caishenyeInfo?: Instance<7>;
  isChouCaishenye = false;
  cangJinGeInfo?: Instance<12>;
  moneyShengYanNum = 0;
  tianMenTime = 0;

  updateYuanBaoTianTang({ mapCreateTime, cid }: Sent<222>): void {
    this.mapCreateTime = mapCreateTime;
    this.keep('cid', cid, 682);
  }

  updateDailyBossTimes(times: Instance<1>): void {
    this.dailyBossTimes = times;
  }

  updateCMDResRandomDailyDuplicateMessage = (count: Instance<5>): void => this.keep('pickCount', count, 564);

  /** The dice have fallen: their window hears of it, or opens. */
  updateCMDResEnterDailyDuplicateMessage(dice: Instance<7>): void {
    this.caishenyeInfo = dice;
    if (uim.getUI(DICE)) {
      this.sendNotif(565);
      return;
    }
    uim.show(DICE);
    this.sendNotif(566);
  }

  isPianDian(): boolean {
    return this.wasIn(SIDE_HALL);
  }

  isZhuDian(): boolean {
    return this.wasIn(MAIN_HALL);
  }

  private wasIn(hall: string): boolean {
    return !!this.cangJinGeInfo?.param.some((room) => room.startsWith(hall));
  }
}
