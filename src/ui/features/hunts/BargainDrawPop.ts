/*
 * Runs a prize draw with its animation, its log and the rewards for numbers of draws. A draw goes
 * out through send; the server's answer arrives in update, which hands it to luck, and play moves
 * the light over the board before it calls done. Meanwhile draw leaves the board and the track
 * alone, so that the result isn't shown early. The progress comes from gd.draws, which holds one
 * activity at a time, so followGroup keeps the last one that belongs here in state.
 */
import { Notif } from '#data/Notif';
import { huntClaim } from '#data/hunts/huntClaims';
import type { Claim } from '#data/shapes/claims';
import { checkCondition } from '#logic/conditions/check';
import { Html } from '#logic/Html';
import { nameOf } from '#logic/items';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { HuntModel } from '#net/models/HuntModel';
import { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, ncm, uim } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { rules } from '#ui/units/common/rules';
import { Draw } from '#ui/units/draws/Draw';
import { leavesFirst } from '#ui/framework/manager/innerParts';
import { LogLine } from './LogLine';

const SPECIALS = 401;
const ACTIVITY = 360006;
/** The key of its costs and of the rewards for numbers of draws. */
const TYPE = 36006;
const ODDS = 2821;
const TIERS = 636;
/** What has no room in the bag stays there. */
const WAREHOUSE = 584;
const SEEN = 1;
const [HUNTS, ALL] = [1, 1];
/** The light's steps in milliseconds: the slowest and the quickest, and how much a step changes. */
const PACE = { slow: 500, quick: 10, less: 50, more: 100 };
/**
 * Laps count from 0, so with ten prizes the light may stop from step 30 on.
 */
const LAST_LAP = 3;

/** Ten prizes, among which a light runs faster, then slower, until it stops. */
export class BargainDrawPop extends skinned(PopUpBase, 'BargainDrawPopSkin') {
  protected override subjects = () => [gd.activity, gd.draws, gd.digs, gd.xunbao, gd.huntStorage, gd.bag];
  private readonly luck = new Draw<readonly number[]>(this, {
    send: (times) => this.send(times),
    play: (won, done) => this.play(won, done),
    told: () => this.takeAll(),
    over: (won) => this.board.fly(won),
    changed: () => this.redraw(),
  });
  /** How far the draws are: the data keeps that of the activity which was told last. */
  private state: typeof gd.draws.miBaoHaoLi = null;
  /**
   * Set just while the light runs; calling it ends the run at once.
   */
  private stopRunning: (() => void) | undefined;

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override tappedBeside(): void {}

  protected override myCreated(): void {
    super.myCreated();
    this.list_log.itemRenderer = LogLine;
    rules(this.txt_draw_desc, ODDS);
    onTap(this.btn_draw_log, () => this.showLog(true));
    onTap(this.btnCloseLog, () => this.showLog(false));
    onTap(this.btn_warehouse, () => uim.show(WAREHOUSE));
    leavesFirst(this.gp_log);
    this.check_skip.selected = gd.hubs.meiRiTeHuiDrawSkip;
    this.check_skip.onChange((on) => {
      gd.hubs.meiRiTeHuiDrawSkip = on;
      // Ticking the box in the middle of a run ends that run too.
      if (on) this.stopRunning?.();
    });
    this.gp_log.visible = false;
  }

  override refr(): void {
    super.refr();
    this.bindSubject(gd.serv);
    this.followGroup();
    this.ask();
    // What had no room the last time may have some now.
    if (gd.huntStorage.checkXunbaoRecycleHint()) this.takeAll();
  }

  private ask(): void {
    ActivityModel.ins().send3(cm.activitys[ACTIVITY]?.group ?? 0);
    ActivityModel.ins().send204(ACTIVITY);
  }

  override update(id: number, news?: unknown): void {
    if (id === Notif.NEW_DAY) this.ask();
    if (id === Notif.DRAWN && Array.isArray(news)) this.luck.take(news as number[]);
    if (id === TIERS) this.followGroup();
  }

  private followGroup(): void {
    const state = gd.draws.miBaoHaoLi;
    // News of another activity leaves the state as it was.
    if (state?.activityId !== ACTIVITY) return;
    // The message needs a group known before, so it doesn't come on the first answer.
    if (this.state && this.state.group !== state.group) ncm.show('奖励已刷新!');
    this.state = state;
  }

  private send(times: number): void {
    const cost = cm.treasuryCost[TYPE]?.[times];
    if (cost) ActivityModel.ins().send138(ACTIVITY, cost.id);
    else ncm.err(`treasuryCost表没有id：${TYPE}配置，或配置错误`);
  }

  private play(won: readonly number[], done: () => void): void {
    // Clears stopRunning first, so that the box can't end a finished run again and call done
    // twice.
    const stop = () => {
      this.stopRunning = undefined;
      this.board.light(won);
      done();
    };
    const places = this.board.placesOf(won);
    if (this.check_skip.selected || places.length === 0) return stop();
    this.board.light([]);
    const { length } = this.board.prizes;
    // More prizes make each change of pace smaller: with one prize the first wait is 450 ms, with
    // five it is 90 ms.
    const share = 1 / places.length;
    let wait = PACE.slow * share;
    let at = 0;
    let reached = 0;
    let cancel = (): void => {};
    const step = (): void => {
      const laps = Math.floor(at / length);
      // With one prize the waits run 450, 400 and so on down to 50, then swing between 100 and 50,
      // until from the third lap on each is 50 longer than the last.
      wait = Math.max(PACE.quick, wait - PACE.less * share);
      this.board.point(at % length);
      // Stops are met in the order of places: one that lies behind the light, or the same place
      // twice, is reached a lap later.
      if (laps >= LAST_LAP && at % length === places[reached]) {
        reached++;
        // Keys without a place on the board are dropped, so that the number lit agrees with
        // reached.
        this.board.light(won.filter((key) => this.board.placesOf([key]).length > 0).slice(0, reached));
        if (reached === places.length) return stop();
      }
      cancel = clock.after(wait, step, this);
      // Comes after the timer is set, so it counts from the next step, which takes half of it off
      // again.
      if (laps >= LAST_LAP - 1 || PACE.less * share >= wait) wait += PACE.more * share;
      at++;
    };
    this.stopRunning = () => {
      // Without this the pending step would still run after done.
      cancel();
      stop();
    };
    step();
  }

  /** The prizes go from the warehouse of hunts into the bag. */
  private takeAll(): void {
    ActivityModel.ins().send139(ACTIVITY, SEEN);
    HuntModel.ins().send6(HUNTS, Long.Zero, 0, 0, ALL);
  }

  protected override draw(): void {
    const { luck, btn_one, btn_ten } = this;
    for (const button of [btn_one, btn_ten]) {
      const { times } = button;
      luck.offer(button, { caption: `抽 ${times} 次`, price: cm.treasuryCost[TYPE]?.[times]?.cost });
    }
    this.list_log.show(this.log());
    this.btn_warehouse.visible = !luck.busy && gd.huntStorage.checkXunbaoRecycleHint();
    if (luck.busy) return;
    const prizes = inOrder(cm.treasuryReward[ACTIVITY]).filter(({ conditions }) =>
      checkCondition(conditions),
    );
    this.board.show(
      prizes.map(({ id, itemId, special }) => ({ key: id, item: itemId, special: special > 0 })),
    );
    const claims = this.claims();
    this.text_total_draw.text = `累计抽奖：${claims[0]?.now ?? 0}次`;
    this.track.show(claims);
  }

  private claims(): Claim[] {
    const { state } = this;
    const all = cm.treasuryCountCfg[TYPE] ?? [];
    // Before the server has told the state, the group of the first row stands in.
    const current = state?.group ?? all[0]?.group;
    const rows = all.filter(({ group }) => group === current);
    const claims = rows.map(({ id, items, showTimes }) =>
      huntClaim({
        key: `bargain ${id}`,
        reward: items,
        now: state?.times ?? 0,
        target: showTimes,
        isClaimed: !!state?.reward.includes(id),
        claim: () => ActivityModel.ins().send202(ACTIVITY, id),
      }),
    );
    // True when no claim before the last is ready. Otherwise the last one merely tells the player
    // to take the earlier ones: with targets of 10 and 20 draws, both reached and neither claimed,
    // the one for 20 has to wait.
    const isFirst = !claims.slice(0, -1).some((claim) => claim.state === 'ready');
    const last = claims.at(-1);
    return last && !isFirst
      ? [...claims.slice(0, -1), { ...last, claim: () => ncm.err('请先领取前面的奖励') }]
      : claims;
  }

  private showLog(on: boolean): void {
    this.gp_log.visible = on;
    if (on) ActivityModel.ins().send272(ACTIVITY);
  }

  private log(): string[] {
    // The name is free text put into markup, so it is escaped before it is coloured.
    const name = Html.str(Html.escape(gd.player.roleName), Html.New161);
    return present(gd.digs.wabaoLogInfo[ACTIVITY] ?? []).map(
      ({ itemId, count }) => `${name} 获得 ${Html.str(`${nameOf(itemId)}*${count}`, 0xffb040)}`,
    );
  }

  /** Its cross leads back to the packs. */
  override closeUI(): void {
    super.closeUI();
    uim.show(SPECIALS);
  }
}
