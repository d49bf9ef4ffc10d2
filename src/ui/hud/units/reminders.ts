/*
 * Describes the reminders that may call the player to mail, invitations, auctions or bosses, as
 * plain records that a strip can work with. The ids in `on` name the news a reminder listens to,
 * `shown` decides from the live game data whether it has a reason to be there, and `tap` opens a
 * window or asks a question. Those that must remember an announcement or a tap come from functions
 * that keep it in a closure. There is one such closure for the whole program, so what it remembers
 * outlives any single strip. Several taps hide their reminder first and ask afterwards, so that it
 * is gone whatever the answer.
 */
import { Notif } from '#data/Notif';
import { type Card, cardKeeps, hasForGood, TrialCard } from '#data/player/trialCards';
import { CallBack3 } from '#logic/CallBack';
import { checkCondition } from '#logic/conditions/check';
import { Global } from '#logic/globals';
import { Html } from '#logic/Html';
import { Lang } from '#logic/Lang';
import { checkLinkOpen2, follow } from '#logic/links';
import { Logic } from '#logic/Logic';
import { checkOpenLevelBtn } from '#logic/conditions/openLevel';
import { entries, numbers } from '#logic/text/joined';
import { DAY_SECONDS, secondsLeft, serverNow } from '#logic/time/server';
import { deliverToFindNpc } from '#logic/maps/travel';
import { DuplicateModel } from '#net/models/DuplicateModel';
import { FriendModel } from '#net/models/FriendModel';
import { GroupModel } from '#net/models/GroupModel';
import { clock } from '#platform/services/Clock';
import { AlertDialog, cm, gd, ncm, uim } from '#registry';
import type { Reminder, ReminderStrip } from './ReminderStrip';

/**
 * Seconds, added to the opening time: a land that opened at 1000 is told of until 8200.
 */
const TREASURE_LAND = 7200;
const CLAIMED = 2;
/** The page of the auction house. */
const GUILD_AUCTION = 1;
/** The text style of warnings. */
const WARNING = 4012;
/**
 * From 95 mails the picture changes and the warning opens; from 100 both take their stronger form.
 */
const FULL_BOX = 95;
const OVERFULL_BOX = 100;
const STAR_HOURS = 43091;
/**
 * Both must hold before the officer is announced.
 */
const STAR_CONDITIONS = [90020, 30060];
/** A call to the flag, and its end. */
const CALLED = 364;
const CALL_ANSWERED = 365;
const CALL_WINDOW = 328;
const SIEGE_MAP = 121379;
/** The hero's level or experience. */
const LEVEL = 20;

/**
 * Whatever follows `data` reaches the window as its arguments, so callers without data write null
 * to get to them.
 */
const open = (id: number, data: unknown = null, ...args: unknown[]) => uim.show(id, { data, args });
const toggle = (id: number, ...args: unknown[]) =>
  uim.showOrHide(id, args.length ? { data: null, args } : null);
/**
 * Makes a tap that passes on only the arguments given here. The strip that a tap receives is
 * dropped and does not end up among the window's arguments.
 */
const toggles =
  (id: number, ...args: unknown[]) =>
  () =>
    toggle(id, ...args);

/** Runs `agree` when the player agrees to a question, `refuse` when he says no. */
const answers = (agree: () => void, refuse?: () => void) =>
  new CallBack3((answer) => {
    // An answer that is neither of the two runs nothing.
    if (answer === AlertDialog.AGREE) agree();
    else if (answer === AlertDialog.CANCEL) refuse?.();
  });

const mailWaits = (): boolean =>
  [gd.email.emails, gd.email.baodians].some((box) => box.some(({ state }) => state !== CLAIMED));

/** The box fills up: its picture warns before mails are lost. */
function mailPicture(): string {
  // Only `emails` counts towards the limits, not `baodians`: 94 give the usual picture, 95 to 99
  // the first warning, 100 the second.
  const { length } = gd.email.emails;
  if (length >= OVERFULL_BOX) return 'icon_ceiling_prompt';
  return length >= FULL_BOX ? 'icon_ceiling' : '1900012564_1';
}

/** Tells the player that his mail box is nearly or quite full. */
export function warnOfFullMailBox(): void {
  const { length } = gd.email.emails;
  // With 97 mails the window gets 1, with 100 it gets 2, and below 95 it does not open.
  if (length >= FULL_BOX) open(738, { select: length >= OVERFULL_BOX ? 2 : 1 });
}

function answerInvitation(strip: ReminderStrip): void {
  // Taken from the list before the question is asked, so an invitation is used up even when the
  // player gives no answer. The next tap then asks about the next one.
  const invitation = gd.group.invitations.shift();
  // Stays for those still in the list; with an empty list it goes, also when this tap found
  // nothing.
  strip.show('invite', gd.group.invitations.length > 0);
  if (!invitation) return;
  // Gives a function for each kind, so nothing is sent until the player has answered: 1 when he
  // agrees, 2 when he refuses.
  const answer = (kind: number) => () => GroupModel.ins().send15(kind, invitation.groupId);
  // The text is read as markup, so a name with tags in it has to be escaped to appear as it was
  // written.
  const text = `玩家${Html.escape(invitation.playerName)}邀请你加入队伍，是否同意？`;
  AlertDialog.showAlert(text, '', ['拒绝', '同意'], answers(answer(1), answer(2)));
}

/**
 * Asks about the first applicant but leaves him in the list, unlike an invitation: the reminder
 * goes only when the list itself has been renewed. The kinds differ too, 0 for agreement and 1 for
 * refusal.
 */
function answerFriend(): void {
  const [person] = gd.friend.applyList;
  if (!person) return;
  const answer = (kind: number) => () => FriendModel.ins().send7(kind, person.uid);
  const text = `${Html.escape(person.name)}想要添加你为好友`;
  AlertDialog.showAlert(text, '', ['拒绝添加', '加为好友'], answers(answer(0), answer(1)));
}

/** A card that lent a power has run out: the lasting form is offered for a while. */
function cardGone(card: Card, look: Pick<Reminder, 'name' | 'tip' | 'icon'>): Reminder {
  // The key under which the hero's data keep the time it ran out, and the window that offers the
  // lasting form.
  const { ranOut, window } = cardKeeps[card];
  let told = 0;
  // The later of the announced and the stored time counts, in seconds. With 1000 stored, 1300
  // announced and 600 to remind, the offer ends at 1900.
  const end = () => Math.max(told, gd.player.getRoleGameDataByKey(ranOut)) + gd.player.getTiYanKaRemindTime();
  return {
    ...look,
    on: [Notif.PRIVILEGES, Notif.TRIAL_CARDS, Notif.TRIAL_CARD_GONE],
    shown(value, id) {
      // Every card's reminder hears the same news, so the value must name this card before its
      // time is noted. Server time comes in milliseconds and is kept in seconds.
      if (id === Notif.TRIAL_CARD_GONE && value === card) told = serverNow() / 1000;
      // Whoever owns the lasting form is offered nothing, even while the time still runs.
      return secondsLeft(end()) > 0 && !hasForGood(card);
    },
    until: end,
    tap: () => open(window, card),
  };
}

/** The fire dragon, who collects by himself, has gone within the last day. A tap is the last of it. */
function dragonGone(): Reminder {
  // The end that the player has already tapped away. It starts at 0, so a hero whose end is 0 is
  // not reminded either.
  let told = 0;
  const end = () => gd.player.petOverTime;
  return {
    name: 'huoLingLongEnd',
    tip: '火灵龙到期',
    icon: 'menu_vip',
    on: [Notif.COLLECTING_PET],
    // A renewal moves the end, so it differs from the one that was told and its running out is
    // announced again. An end 100000 seconds ago is too old, as a day has 86400.
    shown: () => end() !== told && !gd.player.autoPet() && secondsLeft(end() + DAY_SECONDS) > 0,
    until: () => end() + DAY_SECONDS,
    tap(strip) {
      told = end();
      strip.hide('huoLingLongEnd');
      const text = `当前${Html.str('火灵龙', Logic.getCol(WARNING))}到期，请前往灵符界面进行续费`;
      const renew = answers(() => follow('1#520#1'));
      AlertDialog.showAlert(text, '提示', ['取消', '立即前往'], renew, true);
    },
  };
}

/** Bosses of a battle between servers have come: the way there. */
function battleBoss(boss: {
  name: string;
  /**
   * What the news 799 carries when this boss has come.
   */
  value: number;
  title: string;
  where: string;
  page: string;
  /**
   * The row of the battle in `cm.kuafuzhanchang`, from which the way there is taken.
   */
  row: number;
}): Reminder {
  const { name, value, title, where, page, row } = boss;
  // Once set, it stays until the tap. Without it, news with value 2 would take away the reminder
  // that value 1 had brought.
  let isHere = false;
  return {
    name,
    tip: title,
    icon: 'menu_boss',
    on: [799],
    event: true,
    // The news of another boss leaves this one where it is.
    shown: (told) => (isHere ||= told === value),
    tap(strip) {
      isHere = false;
      strip.hide(name);
      const text = `<font color='#00ff00'>${title}</font> 已在${where}刷新，打开赤壁之战—${page}界面前往挑战，丰厚奖励等您来拿！`;
      const go = () => {
        // Without a row, or with 0 for its `deliverid`, agreeing leads nowhere.
        const deliver = cm.kuafuzhanchang[row]?.deliverid;
        if (deliver) deliverToFindNpc(deliver);
      };
      AlertDialog.showAlert(text, '', ['前往挑战'], answers(go));
    },
  };
}

/**
 * In seconds; without an opening time it is 0, a moment long gone.
 */
function treasureLandEnd(): number {
  const openTime = gd.baodi.data?.openTime;
  return openTime ? openTime + TREASURE_LAND : 0;
}

/**
 * The deadline comes as a long integer and is made a plain number; with no information it is 0, so
 * nothing shows.
 */
function siegeDeadline(): number {
  return gd.union.sbkFPInfo?.deadTime.toNumber() ?? 0;
}

/** The star officer has tea at certain times of the day, and receives those who are far enough. */
function starOfficer(): Reminder {
  /** The end of the last time whose button was tapped. */
  let seen = 0;
  // Each time is a pair of minutes after midnight: '10#20|30#40' gives midnight + 600 to + 1200
  // and midnight + 1800 to + 2400, in seconds.
  const times = (): [from: number, to: number][] =>
    entries(entries(cm.global[STAR_HOURS]?.value)[0], '|').map((time) => {
      // `curZeroTime` is in milliseconds, hence the division. A time without its second number
      // ends at 0 and so can never be now.
      const [from = 0, to = 0] = numbers(time).map((minute) => gd.serv.curZeroTime / 1000 + minute * 60);
      return [from, to];
    });
  // The start belongs to the time, the end no longer does.
  const isNow = ([from, to]: readonly [number, number]) => secondsLeft(from) <= 0 && secondsLeft(to) > 0;
  const end = () => times().find(isNow)?.[1] ?? 0;
  return {
    name: 'starOfficer',
    tip: '星官下凡',
    icon: 'menu_welfare',
    on: [LEVEL, 457],
    // Outside his hours `end` is 0 and never exceeds `seen`. After a tap both are equal until the
    // next time begins, whose end is later.
    shown: () => end() > seen && STAR_CONDITIONS.every((condition) => checkCondition(condition)),
    until: end,
    // The start of the first listed time that still lies ahead today, or 0 when there is none.
    again: () => times().find(([from]) => secondsLeft(from) > 0)?.[0] ?? 0,
    tap(strip) {
      seen = end();
      strip.hide('starOfficer');
      const question = gd.task.showXingGuanTip();
      // The question goes when his time is over: `seen` is in seconds, the server's clock in
      // milliseconds, and the difference is the delay.
      clock.after(seen * 1000 - serverNow(), () => question.closeUI(), question);
    },
  };
}

/** The guild calls its people to the flag of a siege between servers. */
const siegeCall: Reminder = {
  name: 'siegeCall',
  tip: '攻城召集',
  icon: 'menu_camp',
  on: [CALLED, CALL_ANSWERED],
  event: true,
  // Besides answering, this opens and closes the window of the call. Any news other than a call
  // closes it, and so does a call that reaches the player on another map.
  shown(_told, id) {
    const isCalled = id === CALLED && gd.map.curMapId === SIEGE_MAP;
    if (isCalled) open(CALL_WINDOW, gd.kuafusbk.kfSbkDeliverInfo);
    else uim.hide(CALL_WINDOW);
    return isCalled;
  },
  // Brings the window back after the player has closed it, since the reminder stays.
  tap: () => open(CALL_WINDOW, gd.kuafusbk.kfSbkDeliverInfo),
};

/**
 * The tap comes later than the news and gets no value of its own, so the last announcement is kept
 * for it. A second call replaces the first.
 */
function bossCalled(): Reminder {
  let announced: unknown;
  return {
    name: 'bossZhaohuan',
    tip: '首领召唤',
    icon: 'menu_boss',
    on: [572],
    event: true,
    shown(value) {
      announced = value;
      return true;
    },
    tap(strip) {
      open(749, 0, announced);
      strip.hide('bossZhaohuan');
    },
  };
}

/** Every reminder by its name. A layout chooses its own, in its own order. */
export const reminders = {
  fcm: {
    name: 'fcm',
    tip: '实名认证',
    icon: 'menu_help',
    on: [119],
    shown: () => uim.has(527) && gd.fcm.fcmOpen && !gd.fcm.statue,
    tap: toggles(527),
  },
  email: {
    name: 'email',
    tip: '邮件',
    icon: mailPicture,
    on: [122, 123, 124],
    shown: mailWaits,
    tap: () => mailWaits() && open(526, null, 0),
  },
  invite: {
    name: 'invite',
    tip: '组队邀请',
    icon: 'menu_team',
    on: [347],
    shown: () => gd.group.invitations.length > 0,
    tap: answerInvitation,
  },
  apply: {
    name: 'apply',
    tip: '入队申请',
    icon: 'menu_team',
    on: [352],
    // Whoever has looked at them needs no reminder.
    shown: (waits) => waits !== false && gd.group.applyInfor.length > 0,
    tap: toggles(655),
  },
  deal: {
    name: 'deal',
    tip: '交易邀请',
    icon: 'menu_auction',
    on: [355],
    event: true,
    // The news itself is the reason to show; `until` sets the end.
    shown: () => true,
    until: () => gd.trade.invitator?.endTime ?? 0,
    counts: true,
    tap(strip) {
      strip.hide('deal');
      toggle(663);
    },
  },
  friend: {
    name: 'friend',
    tip: '好友申请',
    icon: 'menu_friend',
    on: [345],
    // Also closes window 660 when no applicant is left, so that no empty list stays open.
    shown() {
      const waits = gd.friend.applyList.length > 0;
      if (!waits && uim.getUI(660)) uim.hide(660);
      return waits;
    },
    tap: answerFriend,
  },
  asuram: {
    name: 'asuram',
    tip: '联盟申请',
    icon: 'menu_union',
    on: [56],
    shown: () => gd.asuram.asuramApplyList.length > 0,
    tap: toggles(661),
  },
  alliance: {
    name: 'alliance',
    tip: '结盟申请',
    icon: 'menu_union',
    on: [519],
    shown: () => gd.union.unionAffairApply.length > 0,
    tap: toggles(724),
  },
  unionRedbag: {
    name: 'unionRedbag',
    tip: '行会红包',
    icon: 'menu_welfare',
    on: [51],
    shown: () => gd.union.unionRedPackList.some(({ isGet, isNull }) => !isGet && !isNull),
    tap: toggles(506, 2),
  },
  shabakeRedbag: {
    name: 'shabakeRedbag',
    tip: '攻城红包',
    icon: 'menu_welfare',
    on: [815],
    // If the red packet is gone while its window is open, the window closes and the player is told
    // that it has expired.
    shown() {
      const { hasRedPacket, shaBaKeRedInfo } = gd.union;
      if (shaBaKeRedInfo && !hasRedPacket && uim.getUI(642)) {
        uim.hide(642);
        ncm.err('红包已过期');
      }
      return hasRedPacket;
    },
    tap: toggles(642),
  },
  firstget: {
    name: 'firstget',
    tip: '首次获得',
    icon: 'menu_activity',
    on: [162],
    shown: () => !gd.bag.equipFirstGetTips && gd.angler.activitySingleArmHint === 1,
    tap: () => open(536, null, 1, 419),
  },
  zhuangbeishoubao: {
    name: 'zhuangbeishoubao',
    tip: '装备首爆',
    icon: 'menu_activity',
    on: [783],
    shown: () => gd.activity.zhuangBeiShouBaoRedPoint(),
    tap: () => checkLinkOpen2(cm.global[Global.FIRST_DROP_LINK]?.value),
  },
  maiyao: {
    name: 'maiyao',
    tip: '补充药品',
    icon: 'menu_store',
    on: [248],
    event: true,
    shown: (value) => value === 1,
    tap(strip) {
      strip.hide('maiyao');
      // Switched off by the tap itself, so it stays off even if he then declines to buy.
      gd.setting.showBuyYaoRemind = false;
      const buy = answers(() => void open(520, null, 0, 0));
      AlertDialog.showAlertById(174, buy);
    },
  },
  spboss: {
    name: 'spboss',
    tip: '活动首领',
    icon: 'menu_boss',
    on: [537],
    shown: () => uim.has(722) && gd.activity.specialActivityBossAlive,
    tap: toggles(722),
  },
  mijing: {
    name: 'mijing',
    tip: '仙灵秘境',
    icon: 'menu_map',
    on: [LEVEL, 792, 793],
    shown: () => gd.honghuang.checkXianLingMiJingHint(),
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
      // The number is read again when the player agrees, while `row` is the one from the tap.
      const enter = answers(() => DuplicateModel.ins().send2(gd.boss.gmTreasureFuli));
      // Without a row there is no text to fill in, and no question is asked.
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
  /** The guild's auction. */
  deal0: {
    name: 'deal0',
    tip: '行会拍卖',
    icon: 'menu_auction',
    on: [40],
    shown: () => gd.paimai.paimaiUnionHit,
    tap(strip) {
      // `shown` reads this flag, so without clearing it the next look would bring the reminder
      // back.
      gd.paimai.paimaiUnionHit = false;
      strip.hide('deal0');
      const look = answers(() => void open(591, null, GUILD_AUCTION));
      AlertDialog.showAlertById(175, look);
    },
  },
  baodi: {
    name: 'baodi',
    tip: '行会宝地',
    icon: 'menu_union',
    on: [726],
    // Silent while window 506 is open.
    shown: () => secondsLeft(treasureLandEnd()) >= 0 && !uim.getUI(506),
    until: treasureLandEnd,
    tap(strip) {
      strip.hide('baodi');
      const enter = answers(() => toggle(506, 2, 2));
      AlertDialog.showAlert(Lang.getId(2801), '提示', ['取消', '确定'], enter, true);
    },
  },
  huangbang: {
    name: 'huangbang',
    tip: '皇榜令',
    icon: 'menu_task',
    on: [637],
    // Missing data count as state 0, which is neither of the two.
    shown: () => gd.huangbangling.checkData() && [2, 3].includes(gd.huangbangling.data?.state ?? 0),
    until: () => gd.huangbangling.data?.time ?? 0,
    tap: () => gd.huangbangling.checkData() && toggle(452),
  },
  fenpei: {
    name: 'fenpei',
    tip: '攻城奖励分配',
    icon: 'menu_union',
    on: [169],
    shown: () => secondsLeft(siegeDeadline()) > 0,
    until: siegeDeadline,
    tap: toggles(759),
  },
  tiyanka_pick: cardGone(TrialCard.PICKUP, { name: 'tiyanka_pick', tip: '自动拾取', icon: 'menu_bag' }),
  tiyanka_recycle: cardGone(TrialCard.RECYCLE, {
    name: 'tiyanka_recycle',
    tip: '自动回收',
    icon: 'menu_compound',
  }),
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
  huoLingLongEnd: dragonGone(),
  starOfficer: starOfficer(),
  siegeCall,
} satisfies Record<string, Reminder>;
