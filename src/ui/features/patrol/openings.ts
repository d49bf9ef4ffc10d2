/*
 * Prepares what windows 695, 911 and 912 need to open: settings in `gd.autopatrol` written as
 * `place#map`, arguments naming one place, or a time nine seconds back.
 */
import { serverNow } from '#logic/time/server';
import { gd } from '#registry';
import { of, type Openings } from '../../../../tests/harness/opening';

export const openings: Openings = {
  695: () => {
    const setPatrolMap = ['400001#500101', '400002#500201'];
    gd.autopatrol.updateAutoPatrolInfo({ setType: ['200001#1'], setPatrolMap, jiHuo: 1, randomCount: 0 });
    return of(null);
  },
  911: () => of({ cfgId: 400001, xunhangId: 500201 }),
  912: () => {
    gd.autopatrol.zhuchengTime = serverNow() - 9000;
    return of(null);
  },
};
