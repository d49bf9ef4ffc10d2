import { Notif } from '#data/Notif';
import { checkCondition } from '#logic/conditions/check';
import { checkOpenLevelBtn } from '#logic/conditions/openLevel';
import { entries, numberAt, numbers } from '#logic/text/joined';
import { secondsLeft, serverNow } from '#logic/time/server';
import { globalNumber } from '#logic/globals';
import { Lang } from '#logic/Lang';
import { onAgree } from '#logic/onAgree';
import { deliverToFindNpc } from '#logic/maps/travel';
import { rewardsLeft } from '#logic/maps/bossRewards';
import { fieldFor } from '#logic/maps/battlefields';
import { challenge } from '#logic/links';
import { DuplicateModel } from '#net/models/DuplicateModel';
import { EscortModel } from '#net/models/EscortModel';
import { clock } from '#platform/services/Clock';
import { AlertDialog, cm, gd, uim } from '#registry';
import { isEscorting } from '../right/getInstanceType';
import type { Reminder } from '../units/ReminderStrip';
import { answers, newsEnd, open, toggle, toggles } from './opening';

const STAR_HOURS = 43091;
/** The row of `global` with the way to the star officer. */
const STAR_OFFICER = 43092;
const STAR_CONDITIONS = [90020, 30060];
/** The hero's level or experience. */
const LEVEL = 20;

/** Asks whether to go to the star officer. */
function showXingGuanTip(): ReturnType<typeof AlertDialog.showAlert> {
  const go = onAgree(() => deliverToFindNpc(globalNumber(STAR_OFFICER)));
  return AlertDialog.showAlert(Lang.getId(2766), '', ['取消', '确定'], go);
}

/** Bosses of a battle between servers have come: the way there. */
function battleBoss(boss: {
  name: string;
  value: number;
  title: string;
  where: string;
  page: string;
  row: number;
}): Reminder {
  const { name, value, title, where, page, row } = boss;
  let isHere = false;
  return {
    name,
    tip: title,
    icon: 'menu_boss',
    on: [799],
    event: true,
    // The news of another boss leaves this one where it is. Who has had his share of the day isn't called any more.
    shown(told) {
      const { mapid = 0, monsterid } = fieldFor(row) ?? {};
      isHere = (isHere || told === value) && (rewardsLeft(mapid, numberAt(monsterid, 0)) ?? 1) > 0;
      return isHere;
    },
    tap(strip) {
      isHere = false;
      strip.hide(name);
      const text = `<font color='#00ff00'>${title}</font> 已在${where}刷新，打开赤壁之战—${page}界面前往挑战，丰厚奖励等您来拿！`;
      const go = () => {
        const deliver = fieldFor(row)?.deliverid;
        if (deliver) challenge(deliver);
      };
      AlertDialog.showAlert(text, '', ['前往挑战'], answers(go), true);
    },
  };
}

function bossCalled(): Reminder {
  let announced: unknown;
  return {
    name: 'bossZhaohuan',
    tip: '首领召唤',
    icon: 'menu_boss',
    on: [Notif.BOSS_CALLED],
    event: true,
    shown(value) {
      announced = value;
      return true;
    },
    until: newsEnd,
    tap(strip) {
      open(749, 0, announced, '首领召唤');
      strip.hide('bossZhaohuan');
    },
  };
}

/** The star officer has tea at certain times of the day, and receives those who are far enough. */
function starOfficer(): Reminder {
  /** The end of the last time whose button was tapped. */
  let seen = 0;
  const times = (): [from: number, to: number][] =>
    entries(entries(cm.global[STAR_HOURS]?.value)[0], '|').map((time) => {
      const [from = 0, to = 0] = numbers(time).map((minute) => gd.serv.curZeroTime / 1000 + minute * 60);
      return [from, to];
    });
  const isNow = ([from, to]: readonly [number, number]) => secondsLeft(from) <= 0 && secondsLeft(to) > 0;
  const end = () => times().find(isNow)?.[1] ?? 0;
  return {
    name: 'starOfficer',
    tip: '星官下凡',
    icon: 'menu_welfare',
    on: [LEVEL, 457],
    shown: () => end() > seen && STAR_CONDITIONS.every((condition) => checkCondition(condition)),
    until: end,
    again: () => times().find(([from]) => secondsLeft(from) > 0)?.[0] ?? 0,
    tap(strip) {
      seen = end();
      strip.hide('starOfficer');
      const question = showXingGuanTip();
      clock.after(seen * 1000 - serverNow(), () => question.closeUI(), question);
    },
  };
}

/** A cart stands still until its guard is back. */
const cart: Reminder = {
  name: 'cart',
  tip: '镖车停在半路，赶去护送',
  icon: 'menu_cart',
  on: [Notif.SCENE, Notif.ESCORTS],
  shown: () => isEscorting() && !gd.yabiao.isWithCart,
  until: () => gd.yabiao.endTime,
  counts: true,
  tap: () => EscortModel.ins().send7(gd.yabiao.emsType),
};

/** Bosses have come, and doors are open for a while. */
export const ofEvents = {
  spboss: {
    name: 'spboss',
    tip: '活动首领',
    icon: 'menu_boss',
    on: [537],
    shown: () => uim.has(722) && gd.eventBosses.specialActivityBossAlive,
    tap: toggles(722),
  },
  mijing: {
    name: 'mijing',
    tip: '仙灵秘境',
    icon: 'menu_map',
    on: [LEVEL, 792, 793],
    shown: () => gd.fairyRealms.checkXianLingMiJingHint(),
    tap: () =>
      void AlertDialog.showAlertById(
        224,
        answers(() => void open(402, null, 2)),
      ),
  },
  tianguan: {
    name: 'tianguan',
    tip: '天官赐福',
    icon: 'menu_map',
    on: [382],
    shown: () => gd.boss.gmTreasureFuli > 0,
    tap(strip) {
      strip.hide('tianguan');
      const row = cm.duplicate[gd.boss.gmTreasureFuli];
      const enter = answers(() => DuplicateModel.ins().send2(gd.boss.gmTreasureFuli));
      if (row) AlertDialog.showAlertById(193, enter, row.tips);
    },
  },
  paimai: {
    name: 'paimai',
    tip: '世界拍卖',
    icon: 'menu_auction',
    on: [39, LEVEL],
    shown: () =>
      checkOpenLevelBtn(591) && gd.paimai.isOpenWorldPaiMai && gd.paimai.worldPaiMaiData.length > 0,
    tap: () => open(591, null, 2, 1),
  },
  huangbang: {
    name: 'huangbang',
    tip: '皇榜令',
    icon: 'menu_task',
    on: [637],
    shown: () => gd.huangbangling.checkData() && [2, 3].includes(gd.huangbangling.data?.state ?? 0),
    until: () => gd.huangbangling.huntEnd,
    tap: () => gd.huangbangling.checkData() && toggle(452),
  },
  qunxiong: battleBoss({
    name: 'qunxiong',
    value: 1,
    title: '群雄BOSS',
    where: '赤壁之战',
    page: '群雄挑战',
    row: 3,
  }),
  zhanxian: battleBoss({
    name: 'zhanxian',
    value: 2,
    title: '上仙BOSS',
    where: '上仙秘境',
    page: '上仙秘境',
    row: 6,
  }),
  /** Somebody has called a boss; what was announced stands in the notice that a tap opens. */
  bossZhaohuan: bossCalled(),
  starOfficer: starOfficer(),
  cart,
} satisfies Record<string, Reminder>;
