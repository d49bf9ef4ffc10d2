import { serverNow } from '#logic/time/server';
import { cm, gd } from '#registry';
import { MonsterObject } from '#scene/record/MonsterObject';
import { of, type Openings } from '../../../tests/harness/opening';

export const openings: Openings = {
  199: () => {
    const config = Object.values(cm.monster).find(({ type }) => type === 4);
    const monster = Object.assign(new MonsterObject(), { uid: '9', truehp: 3400, maxHp: 5000, config });
    return of({ uid: '9', gameObject: monster, monsterObject: monster });
  },
  218: () => of({ desc: cm.global[45506]?.value, x: 500, y: -70 }),
  221: () => {
    Object.assign(gd.serv, { curZeroTime: serverNow(), openDay: 1 });
    return of(cm.dailyActivityTime[11]);
  },
  718: () => {
    const buffs = Object.values(cm.buff).slice(0, 5);
    return of(
      buffs.map(({ id }) => ({ buffId: id, endTime: 4000 })),
      2,
    );
  },
  845: () => of(4_000_000_000),
};
