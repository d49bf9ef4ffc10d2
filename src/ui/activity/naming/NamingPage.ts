/*
 * Shows the server's title, the player who leads the ranking of payments, and the buttons to name
 * the server or claim a reward. `refr` finds the current activity, fills in what depends on its
 * row and sends the requests; `draw` then shows the state held by the models and the last known
 * title. The title and the leader's looks arrive later, and each answer leads to another draw.
 * `leader` remembers whose looks were asked for, so that repeated draws do not repeat the request.
 */
import { E_LookOtherPlayer_From } from '#data/social/ChatData';
import { askTitle, type ServerTitle } from '#logic/activities/naming';
import { type ActivityRow, isRunning } from '#logic/activities/running';
import { GridFactory } from '#logic/items/GridFactory';
import { Html } from '#logic/Html';
import { DAY_MS, serverDate, serverNow } from '#logic/time/server';
import { ActivityModel } from '#net/models/ActivityModel';
import type { Long } from '#platform/Long';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, ncm, uim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import { fullScoreOf, ranking } from '#ui/units/races/ranking';
import { rewardCells } from '#ui/units/rewardCells';

const [RANKING, NAMING] = [322, 323];
const NAMED = 824;
const State = { OPEN: 0, SUBMITTED: 1, CLOSED: 2 } as const;
/** On this day of each month the next title can be given; a young server skips a month. */
const RESET_DAY = 4;
/**
 * In milliseconds, to be added to the server's opening time.
 */
const YOUNG = 15 * DAY_MS;

/** When the title is given anew. */
export function resetDate(now: number, openTime: number): string {
  const today = serverDate(now);
  // Date carries months past December into the next year, so one month on from December is 1
  // January.
  const monthsOn = (months: number, day = 1) => new Date(today.getFullYear(), today.getMonth() + months, day);
  // A server opened on 22 March is young until 6 April. That is later than the last second of 3
  // April, so the reset moves from 1 April to 1 May.
  const isYoung = openTime + YOUNG > monthsOn(1, RESET_DAY).getTime() - 1000;
  const reset = monthsOn(isYoung ? 2 : 1);
  return `${reset.getFullYear()}年${reset.getMonth() + 1}月1日0时0分冠名重置`;
}

/** Who pays most may give the server a title. */
export class NamingPage extends skinned(UIBase, 'NamingPageSkin') {
  protected override subjects = () => [gd.feasts, gd.chat, gd.rank, gd.races, gd.viewed];
  private row: ActivityRow | undefined;
  private title: ServerTitle = { name: '', state: State.OPEN };
  /**
   * The player whose looks were last asked for; undefined makes the next draw ask again.
   */
  private leader: Long | undefined;

  protected override myCreated(): void {
    super.myCreated();
    // The row is read at the tap, since `refr` may replace it; without a row nothing opens.
    onTap(this.btn_rank, () => this.row && uim.show(RANKING, new UIData(this.row)));
    onTap(this.btn_name, () => uim.show(NAMING));
    onTap(this.btn_get, () => this.claim());
    onTap(this.btn_look, () => {
      if (this.leader) gd.chat.sendGetPlayerInfo(this.leader, E_LookOtherPlayer_From.chat_menu);
    });
    this.own(() => uim.hide(RANKING));
  }

  override refr(): void {
    super.refr();
    this.leader = undefined;
    const row = (this.row = gd.feasts.getQuFuNameCurConfig());
    // Without a current activity nothing is filled in or requested, and `draw` stops at the same
    // check.
    if (!row) return;
    gd.hubs.markOpened(row.id);
    const naming = cm.guanming[row.id];
    this.txt_desc.textFlow = Html.toEle(naming?.txt);
    this.txt_time.until(row);
    this.item.data = naming ? GridFactory.createItemGridVo(naming.showItem, null, 1) : null;
    this.rewards.show(rewardCells(naming?.reward));
    ActivityModel.ins().send3(row.group);
    ActivityModel.ins().send27(row.id);
    ActivityModel.ins().send331();
    this.ask();
  }

  private ask(): void {
    // The answer comes through a callback, so until then `draw` works with the last known title,
    // at first an empty and open one.
    askTitle((title) => {
      this.title = title;
      this.redraw();
    }, this);
  }

  override update(id: number): void {
    // NamingPop sends this number through gd.feasts after a title is accepted, and the page then
    // asks for the new one.
    if (id === NAMED) this.ask();
  }

  private claim(): void {
    const { row } = this;
    // The first obstacle found is the one told: already taken, then not running, then too little
    // paid. The request goes out only when none of them holds.
    if (gd.feasts.qufuNameInfo?.required) ncm.err('奖励已领取');
    else if (!isRunning(row)) ncm.err('活动开放期间可领取');
    else if (!gd.feasts.checkQuFuNameRechargeCondition(cm.guanming[row?.id ?? 0]?.condition ?? 0)) {
      ncm.err('充值金额不满足');
    } else ActivityModel.ins().send330();
  }

  protected override draw(): void {
    // Another month has begun meanwhile.
    if (gd.feasts.getQuFuNameCurConfig() !== this.row) this.refr();
    // Read after the refresh above, which may have replaced the row.
    const { row, title } = this;
    if (!row) return;
    const { hasGuanMingPower = false, required = false } = gd.feasts.qufuNameInfo ?? {};
    const need = cm.guanming[row.id]?.condition ?? 0;
    this.txt_title.text = title.name || '还没有名字';
    // Having the right is not enough: a submitted or closed title hides the button, and a
    // submitted one shows the state text instead.
    this.btn_name.visible =
      hasGuanMingPower && title.state !== State.SUBMITTED && title.state !== State.CLOSED;
    this.txt_state.visible = hasGuanMingPower && title.state === State.SUBMITTED;
    this.btn_get.visible = !required;
    this.img_taken.visible = required;
    this.updateHint(this.btn_get, gd.feasts.quFuNameHint(row));
    this.txt_paid.text = `已充值：${gd.feasts.getQuFuNameRechargeCount()}/${need}元`;
    this.txt_reset.text = resetDate(serverNow(), gd.serv.openTime);
    this.drawLeader(row);
  }

  private drawLeader(row: ActivityRow): void {
    const first = ranking(row).at(1);
    this.btn_look.visible = !!first;
    // Asks only when the leader has changed. With no leader remembered, the optional call gives
    // undefined and the request is sent.
    if (first && !this.leader?.equals(first.rid)) {
      gd.chat.sendGetPlayerInfo(first.rid, E_LookOtherPlayer_From.rank_look);
    }
    // Must follow the comparison above, which needs the old value. Without it, each draw would
    // send the request again.
    this.leader = first?.rid;
    const { otherPlayer, otherPlayerEquip } = gd.viewed;
    const worn = (slot: number): number => otherPlayerEquip[slot]?.itemId ?? 0;
    // gd.viewed may hold another player, for instance one looked at elsewhere. Comparing the ids
    // keeps foreign clothes off the leader, who has no dress until the right answer is there.
    const shown = first && otherPlayer?.uid.equals(first.rid) ? otherPlayer : undefined;
    this.first.show({
      rank: 1,
      name: first?.roleName ?? '暂无',
      note: first && fullScoreOf(row, first.param),
      dress: shown
        ? {
            ...shown,
            weapon: worn(1),
            cloth: worn(5),
            more: [worn(402), worn(401) || worn(4), worn(406), worn(319)],
          }
        : null,
    });
  }
}
