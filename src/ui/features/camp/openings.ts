/*
 * Prepares the game's data for opening the camp windows by number in the test harness. An entry
 * runs when its window is wanted, fills the stores through `serve`, and then hands back through
 * `of` what the window is opened with. Only 871 skips `serve`, since its task comes straight from
 * the tables. The stores have to be filled before the return, because some entries read their rows
 * from them.
 */
import { serverNow } from '#logic/time/server';
import { Long } from '#platform/Long';
import { cm, gd } from '#registry';
import { fillBag, items } from '../../../../tests/harness/bag';
import { dress, of, type Openings } from '../../../../tests/harness/opening';

/** The player's guild has chosen the first camp, and he has done something for it. */
function serve(camp = 1): void {
  dress();
  gd.zhenying.updateChooseZhenYing({ type: camp, lastExit: Long.Zero });
  const counts = { jingYunCount: 3, shenFengCount: 2 };
  gd.zhenying.updateZYShiLiInfo({ jingYun: 620, shenFeng: 410, ...counts, buffer: 0 });
  gd.zhenying.updateZhenYingGiftInfo([{ key: 3, value: 1 }]);
  gd.weiwang.updateWeiWangInfo({ level: 1, isRequired: false, isLevelUp: false });
  // The state follows the position: 2531 gets 2 and 2532 gets 3, so two different states are on
  // show.
  const tasks = [2531, 2532].map((id, i) => ({
    id,
    type: id,
    state: 2 + i,
    goalDataList: [{ curCount: 4 }],
  }));
  for (const task of tasks) gd.task.dailyTaskDic[task.type] = task as never;
  const worn = items(17102, 17103, 17104).map((piece, i) => ({ ...piece, index: 72 + i }));
  gd.worn.setEquipInfo(worn as never);
}

export const openings: Openings = {
  723: () => {
    serve();
    return of(null, 0);
  },
  731: () => {
    serve();
    return of(null);
  },
  801: () => {
    serve();
    // One opening for each of the three views, all over the same served data.
    return [1, 2, 4].map((view) => of(null, view));
  },
  862: () => {
    serve();
    return of(null);
  },
  869: () => {
    serve();
    return of({ held: 20009357, row: gd.zhenying.getZhenYingBanZhaunCfg(2), isPaid: false });
  },
  870: () => {
    serve();
    fillBag(20009357);
    // Counted from the server's clock at the moment of opening, so the time still lies ahead. Its
    // key 2 is the one handed over below.
    gd.zhenying.banzhuanTime = { 2: serverNow() + 12_000 };
    return of([20009357, 2]);
  },
  871: () => of(cm.task[2602]),
  872: () => {
    serve();
    return of(gd.zhenying.getZhenYingBanZhaunCfg(2));
  },
};
