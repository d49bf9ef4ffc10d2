/*
 * Gives the test harness sample states in which to open the rebirth windows. live returns a
 * function that fills the shared data in gd with a player, bag, rebirth, refining, dragon souls
 * and gifts, and then hands back the arguments for the opening.
 */
import { fillBag } from '../../../../tests/harness/bag';
import { of, type Openings } from '../../../../tests/harness/opening';
import { gd } from '#registry';

/** A hero in the middle of his way: he has been reborn, tempered and refined. */
const live =
  (zhuanSheng: number, ...args: unknown[]) =>
  () => {
    Object.assign(gd.player, { level: 60, career: 1 });
    fillBag(
      { itemId: 5651, count: 36 },
      { itemId: 5635, count: 40 },
      { itemId: 8021, count: 5 },
      { itemId: 1, count: 9000 },
    );
    gd.zhuansheng.updateZhuanShengInfo({
      zhuanSheng,
      canZhuanSheng: 0,
      zhuanShengPoint: [{ key: 2, value: 205 }],
      mapId: [],
    });
    gd.liantiData.setLianTiInfo({ lianTiInfo: [{ key: 1, value: 17 }], bossKillCount: 3, pack: [1] });
    const [first, second, third] = [123, 205, 300];
    // Keys count from 1, so dragon 1 holds row 123, dragon 2 row 205 and dragon 3 row 300.
    gd.longHunData.updateLongHunData([first, second, third].map((value, i) => ({ key: i + 1, value })));
    const group = Object.fromEntries([660001, 660002].map((id) => [id, {}]));
    gd.activity.activitygroups[66] = group as (typeof gd.activity.activitygroups)[number];
    for (const [activityId, gifts] of Object.entries({
      660001: [6600011, 6600012, 6600013],
      660002: [6600021, 6600022, 6600023],
    })) {
      // Each gift starts with the value 0.
      const info = gifts.map((key) => ({ key, value: 0 }));
      gd.gifts.updateTongYongGiftInfo({ activityId: Number(activityId), info, ziXuan: [], buyTime: [] });
    }
    return of(null, ...args);
  };

/**
 * Only the first opening of window 300 fills the data, and it is called at once; the others build
 * on what it leaves. The arguments are the tab and then the trial, so 1, 2 is the third trial on
 * the second tab.
 */
export const openings: Openings = {
  300: () => [live(2, 0)(), of(null, 1), of(null, 1, 1), of(null, 1, 2), of(null, 2), of(null, 3)],
  397: live(2),
  503: live(2),
  3570: live(2),
};
