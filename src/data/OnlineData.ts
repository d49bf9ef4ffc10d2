/*
 * Writes the server's calendar into `gd.serv` and starts the work of a new day when midnight has
 * moved since the last message.
 */
import type { Reply } from '#net/defineModel';
import type { UserModel } from '#net/models/UserModel';
import { gd } from '#registry';
import { DataBase } from './DataBase';
import { Notif } from './Notif';

/** Takes the server's calendar, at login and at every new day. */
export class OnlineData extends DataBase {
  setOpenDay(message: Reply<typeof UserModel, 16>): void {
    const { serv } = gd;
    const midnight = message.todayZeroTime.toNumber();
    // Has to be worked out before `curZeroTime` is overwritten below. A stored 0 means that no
    // calendar has come yet, so the first one starts no new day.
    const newDay = serv.curZeroTime !== 0 && midnight !== serv.curZeroTime;
    serv.openDay = message.day;
    serv.openTime = message.time.toNumber();
    serv.createDay = message.createDays;
    serv.hefuDay = message.combineDay;
    serv.hefuTime = message.combineTime.toNumber();
    serv.hefuCount = message.mergeCount;
    serv.curZeroTime = midnight;
    serv.curWeekDay = message.todayWeek;
    if (!newDay) return;
    gd.hubs.anotherDayAcitivityDeal();
    gd.recharge.countFirstCharge();
    gd.angler.checkAllAngler();
    serv.sendNotif(Notif.NEW_DAY);
  }
}
