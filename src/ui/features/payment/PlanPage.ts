/*
 * Shows a tower's investment plan one round at a time, with a free reward for each floor and a
 * second one for buyers of the round. The tower's number leads to the activity, the activity to
 * its rounds, and `draw` turns the steps of the chosen round into claims for the rows. The page
 * picks the round by itself and follows news of the tower until the player uses an arrow; `refr`
 * gives the choice back to the page.
 */
import type { Observable } from '#ui/framework/Bindings';
import type { RowOf } from '#config/tables';
import { type Claim, readyFirst } from '#data/shapes/claims';
import { numberedState, READY_FIRST } from '#data/shapes/goals';
import { Html } from '#logic/Html';
import { present } from '#logic/lists';
import { toPay } from '#logic/host/pay';
import { numberAt } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { RoleModel } from '#net/models/RoleModel';
import { TongtianroadModel } from '#net/models/TongtianroadModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, uim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import type { Deal } from '#ui/units/common/Act';
import { rewardCells } from '#ui/units/rewardCells';
import { floorIn, TOWERS } from '#data/towers/towers';

export type Step = RowOf<'linglongtouzi'>;
export type StepClaim = Claim & { step: Step };

/** The player's setting that tells that he has seen the plan. */
const SEEN = 6;
const TOWER_NEWS = 617;
/** Has both towers among its tabs. */
const TRIALS = 354;

/**
 * The floor is the count of the first goal of the step's task. It is 0 when the task or the goal
 * can't be found.
 */
const floorOf = ({ task }: Step): number => cm.goals[numberAt(cm.task[task]?.goals, 0)]?.count ?? 0;
const stateOf = (step: Step) => numberedState(gd.linglongtouziData.checkHintState(step), READY_FIRST);

/** A floor to clear: a reward for everybody, and a second one for who has bought the round. */
class PlanRow extends skinned(ItemRenderer<StepClaim>, 'PlanRowSkin') {
  protected override dataChanged(): void {
    if (!this.data) return;
    const { step } = this.data;
    const { activityId, id, rounds } = step;
    const { freeRewardMap, rewardMap } = gd.linglongtouziData.getDataByActid(activityId);
    const isBought = gd.linglongtouziData.isBuy({ id: activityId }, rounds);
    this.txt_title.textFlow = Html.toEle(this.data.title);
    this.free.show(rewardCells(step.reward));
    this.paid.show(rewardCells(step.zhanlingReward));
    // The free mark needs only the record that it was taken. The second one also needs the round
    // to be bought.
    this.img_free.visible = !!freeRewardMap[id];
    this.img_paid.visible = isBought && !!rewardMap[id];
    this.img_lock.visible = !isBought;
    this.btn.show(this.data);
  }
}

/** The investment plan of a climbing tower, round by round. It is shown with the tower's number. */
export class PlanPage extends skinned(UIBase<number>, 'PlanPageSkin') {
  protected override subjects = (): readonly Observable[] => [gd.linglongtouziData, gd.tongtianroad];
  /** What buying a round is called. */
  protected readonly word: string = '激活';
  private round = 1;
  /** The player has turned to a round himself. */
  private hasTurned = false;

  protected get tower(): number {
    // Without a number the page shows tower 1.
    return this.opd.data ?? 1;
  }

  private get activityId(): number {
    return gd.linglongtouziData.getTouZiCfg(this.tower)?.activityId ?? 0;
  }

  private get rounds(): Record<number, readonly Step[]> {
    // An activity without a plan gives no rounds. `current` then falls back to 1 and the list
    // stays empty.
    return gd.linglongtouziData.fmtConfig[this.activityId] ?? {};
  }

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = PlanRow;
    onTap(this.btn_left, () => this.turn(-1));
    onTap(this.btn_right, () => this.turn(1));
    // Sent only while the setting still has the value -1, so later openings don't repeat it once
    // it is stored.
    if (gd.kept.getClientSet(SEEN) === -1) RoleModel.ins().send77(SEEN, 1);
    ActivityModel.ins().send277();
  }

  override refr(): void {
    super.refr();
    this.hasTurned = false;
    TongtianroadModel.ins().send1(this.tower);
    this.choose();
  }

  override update(id: number): void {
    // News of other kinds leaves the round alone, and so does news of the tower after the player
    // has turned.
    if (id === TOWER_NEWS && !this.hasTurned) this.choose();
  }

  /** The round whose floors the hero climbs now. */
  private get current(): number {
    const rounds = Object.keys(this.rounds).map(Number);
    const floor = floorIn(this.tower);
    // The last step of a round stands for its highest floor, so the steps have to be in rising
    // order. If rounds end at 50 and 100, floor 50 is still in the first and floor 51 in the
    // second; beyond 100 the last round stays current.
    const isAhead = (round: number) => floorOf(this.rounds[round]!.at(-1)!) >= floor;
    return rounds.find(isAhead) ?? rounds.at(-1) ?? 1;
  }

  /** Turns to the first round with something to claim, else to the current one. */
  private choose(): void {
    const steps = Object.values(this.rounds).flat();
    // The rounds are searched from the lowest up, so a reward left behind in an early round is
    // found before one in the current round.
    this.round = steps.find((step) => stateOf(step) === 'ready')?.rounds ?? this.current;
  }

  private turn(by: number): void {
    this.hasTurned = true;
    // The limits come from `draw`, which hides the left arrow in round 1 and the right one from
    // the current round on. A new caller has to keep to them itself.
    this.round += by;
    this.redraw();
  }

  /** Back to the tower, which lies below the window unless that came from the icon column. */
  protected climb(): void {
    const { plan = 0, window = 0 } = TOWERS[this.tower] ?? {};
    uim.hide(plan);
    // The tower's window is opened only if neither it nor the window with both towers is there, so
    // that a window already below simply comes into view.
    if (![window, TRIALS].some((id) => uim.getUI(id))) uim.show(window);
  }

  protected override draw(): void {
    const { round, activityId, tower } = this;
    const data = gd.linglongtouziData;
    const activity = cm.activitys[activityId];
    const isBought = data.isBuy({ id: activityId }, round);
    this.txt_round.text = `第${round}轮`;
    this.txt_floor.textFlow = Html.toEle(`当前层数：${Html.str(String(floorIn(tower)), Html.New101)}`);
    this.btn_left.visible = round > 1;
    this.btn_right.visible = round < this.current;
    this.updateHint(this.btn_left, !!activity && data.checkArrowHint(activity, round, 0));
    this.updateHint(this.btn_right, !!activity && data.checkArrowHint(activity, round, 1));
    this.deal.show(this.dealOf(isBought));
    // The prizes are read from the first step of the round. The skin has a state of its own for
    // rounds that have any.
    const prizes = rewardCells(this.rounds[round]?.[0]?.show);
    this.prizes.show(prizes);
    this.currentState = prizes.length > 0 ? 'praised' : '';
    const shines = !isBought && !data.isMaxLun(activityId);
    this.updateUIEff(this.deal.btn, shines ? 'btn_eff_red' : null);
    const claims = (this.rounds[round] ?? []).map((step) => this.claimOf(step, isBought));
    this.list.show(readyFirst(claims));
  }

  protected dealOf(isBought: boolean): Deal {
    // A bought round has no `run`, only a hint with the same words as the caption.
    if (isBought) return { caption: `已${this.word}`, hint: `已${this.word}` };
    const recharge = gd.linglongtouziData.getRecharge(this.activityId, this.round);
    return {
      caption: recharge ? `${recharge.rmb}元${this.word}` : this.word,
      // Without a recharge for this round the button shows the bare word and does nothing.
      run: () => recharge && toPay(recharge.id),
    };
  }

  protected claimOf(step: Step, isBought: boolean): StepClaim {
    const { id, activityId, task } = step;
    const data = gd.linglongtouziData;
    const [goal] = present(data.getTask(activityId, task)?.goalDataList ?? []);
    const floor = floorOf(step);
    // The floor changes colour once the goal's count has reached it. A task without data counts as
    // 0.
    const colour = (goal?.curCount ?? 0) >= floor ? Html.New101 : Html.New106;
    const { freeRewardMap, rewardMap } = data.getDataByActid(activityId);
    // Buying the round changes the key, so the step then counts as another claim. Its second
    // reward is added only for a bought round, and empty parts are dropped so that no stray `&` is
    // left.
    return {
      step,
      key: `tower plan ${id} ${isBought}`,
      reward: [step.reward, isBought ? step.zhanlingReward : ''].filter(Boolean).join('&'),
      title: `通关${TOWERS[this.tower]?.name ?? ''}${Html.str(String(floor), colour)}层`,
      state: stateOf(step),
      // Asks only for what hasn't been taken. A player who took the free reward and bought the
      // round later sends just the second request, and one who has bought it but taken nothing
      // sends both.
      claim: () => {
        if (!freeRewardMap[id]) data.sendReward(id, false);
        if (isBought && !rewardMap[id]) data.sendReward(id, true);
      },
      go: () => this.climb(),
    };
  }
}
