/*
 * Connects the replies of the activity, daily instance and Tianmen models to the game data. Most
 * replies go straight to an operation of a data object; others send notifications, refresh red
 * dots or ask the server for a group again. Handlers of the same reply run in the order in which
 * the constructor declares them, so a later declaration can build on what an earlier one has
 * stored. Two fields carry state from one message to the next: the changes gathered for a batch,
 * and the time at which the announced activity began.
 */
import { Notif } from '#data/Notif';
import { Capability } from '#logic/Capability';
import { goodNews } from '#logic/goodNews';
import { serverNow } from '#logic/time/server';
import { withAll } from '#net/backlog';
import type { Reply } from '#net/defineModel';
import { ActivityModel } from '#net/models/ActivityModel';
import { DailyduplicateModel } from '#net/models/DailyduplicateModel';
import { TianmenModel } from '#net/models/TianmenModel';
import { clock } from '#platform/services/Clock';
import { ActivityRemindManager, cm, gd, uim } from '#registry';
import { activityOperations } from './activityOperations';
import { Control } from './Control';

/**
 * The payload of one activity reply, picked by its number, so the field below keeps the type that
 * the model declares for reply 36.
 */
type Sent<N extends keyof (typeof ActivityModel)['replies']> = Reply<typeof ActivityModel, N>;

/**
 * An activity id, not a group: askFor looks up its group in the configuration before it sends.
 */
const ASKED_ANEW = 125;
/**
 * The delay given to the clock between the first change of a batch and the handling of the whole
 * batch.
 */
const BATCH = 200;

/** Groups whose windows wait for a notification of their own. */
const waitedFor: Record<number, number> = { 33: 144, 88: 146, 110: 145, 99: 497, 1: 498 };
/**
 * Notification 199 carries a button id that depends on the interface: 100 for the mobile one, 64
 * otherwise.
 */
const Opening = { group: 24, button: 64, mobileButton: 100 } as const;
/**
 * Compared with a group, not with an activity id.
 */
const RED_EQUIPMENT = 28;

/** The announced activity is to come or has begun; all other states end the announcement. */
const Announced = { Coming: 1, Begun: 3 } as const;
/**
 * The id under which the announcement's button is taken out of the column.
 */
const ANNOUNCEMENT = 1002;
/**
 * The window that holds the column of buttons.
 */
const BUTTONS = 217;
/** An end that comes this soon after a beginning belongs to the activity before. */
const GRACE = 3000;

/** Activities: most messages go to their data as they are; some also ask anew or move red dots and buttons. */
export class ActivityControl extends Control {
  /** Activities that have opened or closed a moment ago. */
  private delayData: Sent<36>[] = [];
  /** The server millisecond at which the announced activity began; 0 for none. */
  private activityXianJieTime = 0;

  constructor() {
    super();
    this.pass(ActivityModel, 'activity', activityOperations.activity);
    this.pass(ActivityModel, 'openings', activityOperations.openings);
    this.pass(ActivityModel, 'races', activityOperations.races);
    this.pass(ActivityModel, 'trials', activityOperations.trials);
    this.pass(ActivityModel, 'sevenDays', activityOperations.sevenDays);
    this.pass(ActivityModel, 'drops', activityOperations.drops);
    this.pass(ActivityModel, 'halls', activityOperations.halls);
    this.pass(ActivityModel, 'investments', activityOperations.investments);
    this.pass(ActivityModel, 'funds', activityOperations.funds);
    this.pass(ActivityModel, 'recharged', activityOperations.recharged);
    this.pass(ActivityModel, 'ring', activityOperations.ring);
    this.pass(ActivityModel, 'offers', activityOperations.offers);
    this.pass(ActivityModel, 'draws', activityOperations.draws);
    this.pass(ActivityModel, 'digs', activityOperations.digs);
    this.pass(ActivityModel, 'passes', activityOperations.passes);
    this.pass(ActivityModel, 'eventBosses', activityOperations.eventBosses);
    this.pass(ActivityModel, 'targets', activityOperations.targets);
    this.pass(ActivityModel, 'feasts', activityOperations.feasts);
    this.pass(ActivityModel, 'xunbao', { 141: 'setChangeRecord', 142: 'xunbaoEnd' });
    this.pass(ActivityModel, 'xiakeData', { 190: 'updatexiakeReward' });
    this.pass(ActivityModel, 'zanZhu', { 192: 'updateGeRen' });
    this.pass(ActivityModel, 'touziData', { 275: 'refreshData' });
    this.pass(ActivityModel, 'newTouziData', { 297: 'refreshXiuXingZhiLuData' });
    // Handlers given to on run at once, without the wait for data objects that pass and onceAll
    // provide, so whatever they touch in gd must exist by then.
    this.on(ActivityModel, {
      4: (group) => tellOf(group.groupId),
      33: () => askFor(ASKED_ANEW),
      36: (change) => {
        // push returns the new length, so only the first change of a batch starts the timer. Three
        // changes within the delay give 1, 2 and 3, and lead to a single call of takeChanges.
        if (this.delayData.push(change) === 1) clock.after(BATCH, () => this.takeChanges());
      },
      70: (level) => {
        // Stored before the two notifications, so that their observers already read the new level.
        gd.trials.ContractLevel = level;
        gd.angler.sendNotif(Notif.RED_DOTS);
        gd.trials.sendNotif(433);
      },
      96: (changed) => cm.onloadCfgAgain(changed),
      116: (level) => void (gd.trials.yupeiLv = level),
      // A reply without a state gives undefined, which announce ignores.
      305: (state) => this.announce(state?.status),
    });
    this.onceAll(ActivityModel, {
      21: (kills, { activityDots, races }) => {
        activityDots.checkActivityAngler(true, kills.groupId);
        races.updateBossKill(kills);
      },
      79: ({ activityId, huntCount }, { digs }) => {
        // An activity id of 0 is skipped, so no count is kept under it.
        if (activityId) digs.xunbaoSum[activityId] = huntCount;
      },
    });
    // Each pair reads as reply number, then notification number; the payload goes along unchanged.
    this.tell(ActivityModel, 'activity', { 2: 165, 98: 132, 153: 571 });
    this.tell(ActivityModel, 'openings', { 37: 164 });
    this.tell(ActivityModel, 'investments', { 71: 530 });
    this.tell(ActivityModel, 'trials', { 74: 235 });
    this.tell(ActivityModel, 'eventBosses', { 298: 776 });
    this.tell(ActivityModel, 'digs', { 343: 835 });
    // Declared after the tell for reply 2, so notification 165 precedes the refresh of the red
    // dots.
    this.after(ActivityModel, [2], () => gd.angler.sendNotif(Notif.RED_DOTS));
    this.after(ActivityModel, [64, 66], ({ activityDots }) => activityDots.checkActivityRecycle());
    this.after(ActivityModel, [65, 78], ({ activityDots }) => activityDots.checkActivitySingle());
    // Replies 65 and 78 run the check above and then this one; 128 runs only this one.
    this.after(ActivityModel, [65, 78, 128], ({ activityDots }) => activityDots.checkActivityZhuanshu());
    this.takeInstances();
  }

  /**
   * Continues the constructor for the two instance models; it must run once only, because handlers
   * are appended and a second call would double them.
   */
  private takeInstances(): void {
    this.pass(DailyduplicateModel, 'halls', {
      1: 'updateDailyBossTimes',
      5: 'updateCMDResRandomDailyDuplicateMessage',
      7: 'updateCMDResEnterDailyDuplicateMessage',
    });
    this.on(DailyduplicateModel, {
      3: (wave) => gd.running.keep('monsterWaveInfo', wave, 551),
      10: (count) => void (gd.halls.moneyShengYanNum = count),
      12: (library) => {
        gd.halls.cangJinGeInfo = library;
        // Tells the player that the sweep succeeded, only if the reply is marked as one;
        // notification 653 goes out in both cases.
        if (library.sweep) goodNews('扫荡成功！');
        gd.halls.sendNotif(653);
      },
    });
    this.on(TianmenModel, {
      1: (time) => {
        // The time is set first, so that observers of 568 find it.
        gd.halls.tianMenTime = time;
        gd.halls.sendNotif(568);
      },
    });
  }

  /** What has opened or closed is asked for anew, each group once. */
  private takeChanges(): void {
    // Two changed activities of group 24 and one without a configuration row give the set 24 and
    // undefined, hence one request for 24; the loop drops the undefined.
    const groups = new Set(this.delayData.map(({ activityId }) => cm.activitys[activityId]?.group));
    // Without a fresh list the next push would not return 1, and no timer would start again.
    this.delayData = [];
    for (const group of groups) if (group) ActivityModel.ins().send3(group);
  }

  /**
   * An end takes the announcement down unless it follows a beginning too closely. With a beginning
   * at 10000, an end at 12500 is 2500 later, below 3000, and is ignored; one at 13000 counts.
   */
  private announce(status: number | undefined): void {
    if (status === undefined) return;
    if (status === Announced.Coming || status === Announced.Begun) {
      ActivityRemindManager?.instance.settime();
      // A repeated Begun sets the time anew, so the grace runs from the latest one.
      if (status === Announced.Begun) this.activityXianJieTime = serverNow();
      return;
    }
    const hasJustBegun = serverNow() - this.activityXianJieTime < GRACE;
    // Cleared even when this end is ignored: the next end is then measured from 0 and takes
    // effect.
    this.activityXianJieTime = 0;
    if (hasJustBegun) return;
    gd.hubs.isShowAdvanceBtn = false;
    gd.activity.sendNotif(36);
    // The window may not be there, in which case there is no button to remove.
    const column = uim.getUI(BUTTONS) as { removeButton(id: number): void } | null;
    column?.removeButton(ANNOUNCEMENT);
  }
}

/**
 * An activity id that the configuration lacks sends no request.
 */
function askFor(activityId: number): void {
  const row = cm.activitys[activityId];
  if (row) ActivityModel.ins().send3(row.group);
}

/** A group's goals have changed: its red dots, and who else waits for them. */
function tellOf(group: number): void {
  // Only this check waits for the data objects; the notifications below do not depend on that
  // wait.
  withAll(({ activityDots }) => activityDots.checkActivityAngler(true, group));
  if (group === Opening.group) {
    gd.angler.sendNotif(435);
    gd.angler.sendNotif(199, Capability.mobileUI ? Opening.mobileButton : Opening.button);
  }
  if (group === RED_EQUIPMENT) gd.openings.mergeRedEquipTip();
  // Group 33 sends 144, for example; a group outside the table gives undefined and sends nothing
  // more.
  const notification = waitedFor[group];
  if (notification) gd.activity.sendNotif(notification);
}
