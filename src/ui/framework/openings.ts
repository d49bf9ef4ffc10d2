/*
 * Holds sample data under numbers, each entry a function that returns what `of` makes of its
 * arguments. Some first write state that outlives the call, through `know`, on `gd.player` or on
 * the global object. Because they are functions, `cm` and `gd` are read when an entry is called
 * and not when the module loads.
 */
import { Long } from '#platform/Long';
import { launchSettings } from '#platform/Vars';
import { cm, gd } from '#registry';
import { know, of, type Openings } from '../../../tests/harness/opening';

const rules = Array.from(
  { length: 14 },
  (_, i) => `${i + 1}. 活动期间，击败首领可获得<font color="#01f801">积分</font>，积分越高奖励越好。`,
).join('<br>');

export const openings: Openings = {
  428: () =>
    of('<font color="#ffd76a">人皇BOSS</font>已经现身，各路英雄速来共战！<br>奖励：灵符、元宝、稀有装备。'),
  449: () => {
    const taskInfo = [
      { key: 102, value: 30 },
      { key: 201, value: 0 },
    ];
    know('tianmo', { tianMoTaskInfo: { taskInfo, reward: [101, 301] } });
    return of(null);
  },
  683: () => of(3, [101, Long.fromNumber(5), -1, 36]),
  706: () => {
    know('union', {
      unionLevel: 3,
      unionInfo: { unionId: Long.Zero, unionNum: 24 },
      unionPosition: { master: 1, master2: 2, numberTree: 1, numberFour: 0 },
    });
    return of({ id: Long.fromNumber(9), memberName: '小灯笼', position: 1 });
  },
  708: () => of(0, rules, '用户隐私政策', true),
  // Object keys are strings, hence Number; integer keys come in ascending order, so this is the
  // lowest one in the table.
  711: () => of({ storeId: Number(Object.keys(cm.store)[0]), initNum: 3 }),
  727: () =>
    of({
      items: [101, 102, 103].map((itemId) => ({ itemId, lid: Long.fromNumber(itemId) })),
      cfg: Object.values(cm.store)[0],
      count: 2,
    }),
  737: () => of({ rcfg: { id: 1, rmb: 30 }, type: 1 }),
  749: () => of(0, rules),
  808: () => of(null, 101),
  856: () => of({ pox: 400, poy: 300, info: { buffId: 14101, endTime: 4_000_000_000 } }),
  992: () => of({ killerId: Long.Zero, killerName: '血手人屠', time: 30, cost: 20 }),
  2000: () => of('亲爱的玩家：<br><br>服务器将于今晚23:00进行维护，预计1小时，请提前下线。'),
  3101: () => {
    // Fills in only an empty name; one that is set stays.
    gd.player.roleName ||= '小灯笼';
    return of(null);
  },
  3102: () => {
    const names = ['小灯笼', '雷大锤', '白芷', '獠牙大王的表弟', '过路的'];
    // Index 2 carries the player's own uid, so he stands third with 900000 - 2 * 130000 = 640000.
    const playerRankList = names.map((roleName, i) => ({
      rank: i + 1,
      rId: i === 2 ? gd.player.uid : Long.fromNumber(i + 900),
      roleName,
      totalHurt: Long.fromNumber(900_000 - i * 130_000),
    }));
    know('bossMaps', { worldBossResultHurtRank: { playerRankList } });
    return of(null);
  },
  3103: () => {
    const first = { roleName1: '小灯笼', level1: 32, career1: 1, sex1: 2, uid1: Long.fromNumber(7) };
    const record = { qufunameshow: '青石镇1服', createRoleMsg: first };
    // `record` is spread last and wins over launch settings of the same name.
    Object.assign(globalThis, { js_gameVars: { ...launchSettings(), ...record } });
    return of(null);
  },
};
