/** What the windows are opened with when all of them are looked at. Those without an entry open with nothing. */
import { serverNow } from '#logic/time/server';
import { Long } from '#platform/Long';
import { Subject } from '#platform/Subject';
import { launchSettings } from '#platform/Vars';
import { cm, gd, type WindowArgs } from '#registry';
import { fillBag, items } from './bag';
import { MonsterObject } from '#scene/record/MonsterObject';

const of = (data: unknown, ...args: unknown[]): WindowArgs => ({ data, args });

/** Gives a data object what a window shows of it. */
function know(name: string, fields: object): void {
  const objects = gd as unknown as Record<string, object | undefined>;
  objects[name] = Object.assign(objects[name] ?? new Subject(), fields);
}

/** A hero with gear on him and a bag to choose from. */
function dress(): void {
  const worn = { 1: 11012, 4: 10042, 5: 11052, 6: 10061, 7: 10071, 8: 10082, 2: 10022, 9: 10021, 402: 14021 };
  const pieces = items(...Object.values(worn));
  gd.player.setEquipInfo(pieces.map((piece, i) => ({ ...piece, index: Number(Object.keys(worn)[i]) })));
  Object.assign(gd.player.attribute, { 1: 860, 4: 31, 5: 58, 6: 12, 7: 27, 12: 350, 36: 120 });
  const gear = [11011, 11013, 12012, 13013, 10043, 10062, 10073, 10032, 10083, 31901];
  const stacks = [101, 102, 103, 104, 105, 404, 407].map((itemId, i) => ({ itemId, count: 3 + 7 * i }));
  fillBag(...gear, ...stacks);
}

const rules = Array.from(
  { length: 14 },
  (_, i) => `${i + 1}. 活动期间，击败首领可获得<font color="#01f801">积分</font>，积分越高奖励越好。`,
).join('<br>');

export const openings: Readonly<Record<number, () => WindowArgs>> = {
  199: () => {
    const config = Object.values(cm.monster).find(({ type }) => type === 4);
    const monster = Object.assign(new MonsterObject(), { uid: '9', truehp: 3400, maxHp: 5000, config });
    return of({ uid: '9', gameObject: monster, monsterObject: monster });
  },
  301: () => {
    const goalDataList = [{ goalId: 20202, curCount: 1 }];
    gd.task.dailyTaskDic = { 202: { id: 20203, type: 202, state: 2, goalDataList } as never };
    return of(null);
  },
  428: () =>
    of('<font color="#ffd76a">人皇BOSS</font>已经现身，各路英雄速来共战！<br>奖励：仙玉、元宝、稀有装备。'),
  449: () => {
    const taskInfo = [
      { key: 102, value: 30 },
      { key: 201, value: 0 },
    ];
    know('tianmo', { tianMoTaskInfo: { taskInfo, reward: [101, 301] } });
    return of(null);
  },
  450: () => {
    know('iceTreasure', { changanmijingInfo: { buyCount: 2 } });
    return of(3);
  },
  501: () => {
    dress();
    return of(null);
  },
  541: () => {
    dress();
    return of(null);
  },
  542: () => {
    dress();
    const grids = { emptyGridCount: 30, maxGridCount: 36 };
    gd.bag.storageInfo([{ page: 1, ...grids, itemList: items(11014, 10063, 10033) }]);
    return of(null);
  },
  548: () => {
    know('yabiao', { emsMaxNum: 3, emsNum: 1 });
    return of(null);
  },
  634: () => of({ id: 1, type: 1, itemid1: '101#3', product: '103#1' }),
  665: () => of({ isSuccess: true, isDouble: true }),
  670: () => {
    dress();
    gd.bag.recycleLog = { 11011: { 1: true }, 12012: { 1: true } };
    return of(null);
  },
  683: () => of(3, [101, Long.fromNumber(5), -1, 36]),
  695: () => {
    const setPatrolMap = ['400001#500101', '400002#500201'];
    gd.autopatrol.updateAutoPatrolInfo({ setType: ['200001#1'], setPatrolMap, jiHuo: 1, randomCount: 0 });
    return of(null);
  },
  706: () => {
    know('union', {
      unionLevel: 3,
      unionInfo: { unionNum: 24 },
      unionPosition: { master: 1, master2: 2, numberTree: 1, numberFour: 0 },
    });
    return of({ id: Long.fromNumber(9), memberName: '小灯笼', position: 1 });
  },
  708: () => of(0, rules, '用户隐私政策', true),
  711: () => of({ storeId: Number(Object.keys(cm.store)[0]), initNum: 3 }),
  718: () => {
    const buffs = Object.values(cm.buff).slice(0, 5);
    return of(
      buffs.map(({ id }) => ({ buffId: id, endTime: 4000 })),
      2,
    );
  },
  727: () =>
    of({
      items: [101, 102, 103].map((itemId) => ({ itemId, lid: Long.fromNumber(itemId) })),
      cfg: Object.values(cm.store)[0],
      count: 2,
    }),
  737: () => of({ rcfg: { id: 1, rmb: 30 }, type: 1 }),
  749: () => of(0, rules),
  791: () => {
    dress();
    return of(11011);
  },
  804: () => {
    gd.map.enter(1001);
    return of(null);
  },
  808: () => of(null, 101),
  819: () => of({ npcid: Number(Object.keys(cm.zstj)[0]) }),
  845: () => of(4_000_000_000),
  856: () => of({ pox: 400, poy: 300, info: { buffId: 14101, endTime: 4_000_000_000 } }),
  911: () => of({ cfgId: 400001, xunhangId: 500201 }),
  912: () => {
    gd.autopatrol.zhuchengTime = serverNow() - 9000;
    return of(null);
  },
  992: () => of({ killerId: Long.Zero, killerName: '血手人屠', time: 30, cost: 20 }),
  2000: () => of('亲爱的玩家：<br><br>服务器将于今晚23:00进行维护，预计1小时，请提前下线。'),
  3101: () => {
    gd.player.roleName ||= '小灯笼';
    return of(null);
  },
  3102: () => {
    const names = ['小灯笼', '雷大锤', '白芷', '獠牙大王的表弟', '过路的'];
    const playerRankList = names.map((roleName, i) => ({
      rank: i + 1,
      rId: i === 2 ? gd.player.uid : Long.fromNumber(i + 900),
      roleName,
      totalHurt: Long.fromNumber(900_000 - i * 130_000),
    }));
    know('boss', { worldBossResultHurtRank: { playerRankList } });
    return of(null);
  },
  3103: () => {
    const first = { roleName1: '小灯笼', level1: 32, career1: 1, sex1: 2, uid1: Long.fromNumber(7) };
    const record = { qufunameshow: '青石镇1服', createRoleMsg: first };
    Object.assign(globalThis, { js_gameVars: { ...launchSettings(), ...record } });
    return of(null);
  },
  3104: () => of(null, 2016),
  3301: () => of(cm.npc[1001]),
};
