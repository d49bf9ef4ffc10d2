/*
 * Describes reminder buttons by the notices they listen to, the test whether they show, sometimes
 * the time they end, and what a tap does. The tests read the game's data anew at each call; what
 * has to outlast a call, such as the end already seen, is kept in the closure of `cardGone` or
 * `dragonGone`.
 */
import { Notif } from '#data/Notif';
import { type Card, cardKeeps, hasForGood, TrialCard } from '#data/player/trialCards';
import { Global } from '#logic/globals';
import { Html } from '#logic/Html';
import { checkLinkOpen2, follow } from '#logic/links';
import { getCol } from '#logic/text/colour';
import { DAY_SECONDS, secondsLeft, serverNow } from '#logic/time/server';
import { AlertDialog, cm, gd, uim } from '#registry';
import type { Reminder } from '../units/ReminderStrip';
import { answers, open, toggles } from './opening';

/** The activity that rewards who finds a piece first. */
const FIRST_FINDS = 419;
/** The text style of warnings. */
const WARNING = 4012;

/** A card that lent a power has run out: the lasting form is offered for a while. */
function cardGone(card: Card, look: Pick<Reminder, 'name' | 'tip' | 'icon'>): Reminder {
  const { ranOut, window } = cardKeeps[card];
  let told = 0;
  // In seconds. The later of the two times counts, so the button can show before the stored time
  // has arrived: told at 1000 with 0 stored and a remind time of 300 gives 1300.
  const end = () => Math.max(told, gd.times.getRoleGameDataByKey(ranOut)) + gd.times.getTiYanKaRemindTime();
  return {
    ...look,
    on: [Notif.PRIVILEGES, Notif.TRIAL_CARDS, Notif.TRIAL_CARD_GONE],
    shown(value, id) {
      // Has to come before the test below, which reads `told` through `end`. The notice names the
      // card in its value, so the end of another card changes nothing here.
      if (id === Notif.TRIAL_CARD_GONE && value === card) told = serverNow() / 1000;
      return secondsLeft(end()) > 0 && !hasForGood(card);
    },
    until: end,
    tap: () => open(window, card),
  };
}

/** The fire dragon, who collects by himself, has gone within the last day. A tap is the last of it. */
function dragonGone(): Reminder {
  let told = 0;
  const end = () => gd.times.petOverTime;
  return {
    name: 'huoLingLongEnd',
    tip: '火灵龙到期',
    icon: 'menu_vip',
    on: [Notif.COLLECTING_PET],
    // `told` starts at 0, so a dragon that was never had, with an end of 0, shows no button. After
    // a renewal the end is a new one, and the button can come again.
    shown: () => end() !== told && !gd.times.autoPet() && secondsLeft(end() + DAY_SECONDS) > 0,
    until: () => end() + DAY_SECONDS,
    tap(strip) {
      // Set before the question is asked: whoever cancels isn't reminded of this end again.
      told = end();
      strip.hide('huoLingLongEnd');
      const text = `当前${Html.str('火灵龙', getCol(WARNING))}到期，请前往灵符界面进行续费`;
      const renew = answers(() => follow('1#520#1'));
      AlertDialog.showAlert(text, '提示', ['取消', '立即前往'], renew, true);
    },
  };
}

/** What the hero has found, lacks or has had for a time. */
export const ofBelongings = {
  fcm: {
    name: 'fcm',
    tip: '实名认证',
    icon: 'menu_help',
    on: [119],
    shown: () => uim.has(527) && gd.fcm.fcmOpen && !gd.fcm.statue,
    tap: toggles(527),
  },
  firstget: {
    name: 'firstget',
    tip: '首次获得',
    icon: 'menu_activity',
    on: [162],
    shown: () => !gd.wearOffers.equipFirstGetTips && gd.activityDots.activitySingleArmHint === 1,
    tap(strip) {
      // Set before hiding, so that the next notice 162 doesn't bring the button back.
      gd.wearOffers.equipFirstGetTips = true;
      strip.hide('firstget');
      open(536, null, cm.activitys[FIRST_FINDS]?.group ?? 1, FIRST_FINDS);
    },
  },
  zhuangbeishoubao: {
    name: 'zhuangbeishoubao',
    tip: '装备首爆',
    icon: 'menu_activity',
    on: [Notif.FIRST_DROPS],
    shown: () => gd.drops.zhuangBeiShouBaoRedPoint(),
    tap: () => checkLinkOpen2(cm.global[Global.FIRST_DROP_LINK]?.value),
  },
  maiyao: {
    name: 'maiyao',
    tip: '补充药品',
    icon: 'menu_store',
    on: [248],
    event: true,
    // Only the value 1 calls the button; any other value of notice 248 doesn't show it.
    shown: (value) => value === 1,
    tap(strip) {
      strip.hide('maiyao');
      gd.setting.showBuyYaoRemind = false;
      const buy = answers(() => void open(520, null, 0, 0));
      AlertDialog.showAlertById(174, buy);
    },
  },
  tiyanka_pick: cardGone(TrialCard.PICKUP, { name: 'tiyanka_pick', tip: '自动拾取', icon: 'menu_bag' }),
  tiyanka_recycle: cardGone(TrialCard.RECYCLE, {
    name: 'tiyanka_recycle',
    tip: '自动回收',
    icon: 'menu_compound',
  }),
  huoLingLongEnd: dragonGone(),
} satisfies Record<string, Reminder>;
