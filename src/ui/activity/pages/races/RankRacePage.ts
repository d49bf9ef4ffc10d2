/*
 * Shows two kinds of race: a ranking with rewards per band of places, and one that sets the leader
 * apart and adds a goal for the player. The shared base sends the requests on each refresh and
 * wires the button for the whole ranking. The pages' `draw` then reads `ranking`, `bands` and the
 * tables afresh, so it also has to cope with no leader, no own place and no bands.
 */
import type { Claim } from '#data/shapes/claims';
import { goalClaim } from '#data/activity/goalClaims';
import { checkCondition } from '#logic/conditions/check';
import { Html } from '#logic/Html';
import { follow } from '#logic/links';
import { toNumber } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import type { Button } from '#platform/ui/Button';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import { bands, ranking, scoreOf } from '#ui/units/races/ranking';
import { rewardCells } from '#ui/units/rewardCells';
import { ActivityPage } from '#ui/activity/ActivityPage';
import { measures } from './measures';

const WHOLE_RANKING = 736;
/** Races for what was spent or done: how much is told apart. */
const COUNTED = [20009, 4200];

/**
 * A rank of 0 counts as unplaced, just like a missing one, because the test is for truth and not
 * for undefined.
 */
const ownPlace = (rank: number | undefined): string =>
  `我的排名：${rank ? Html.str1(rank, 4013) : Html.str1('未上榜', 50)}`;

/** A race, with a button for its whole ranking. */
abstract class Race extends ActivityPage {
  declare readonly btn_look: Button;

  protected override myCreated(): void {
    super.myCreated();
    // The row is read at the tap and not here, so the window gets the activity that the page shows
    // by then.
    onTap(this.btn_look, () => uim.show(WHOLE_RANKING, new UIData(this.row)));
    this.own(() => uim.hide(WHOLE_RANKING));
  }

  override refr(): void {
    super.refr();
    const { id, activityType, group } = this.row;
    ActivityModel.ins().send27(id);
    // Only the types in `COUNTED` send this request; a race of type 435 sends just the other two.
    if (COUNTED.includes(activityType)) ActivityModel.ins().send251(id);
    // Goes by group, not by activity, so every race of the same group asks with the same number.
    ActivityModel.ins().send3(group);
  }
}

/** A race with rewards for the best, and something for everybody else. */
export class RankRacePage extends skinned(Race, 'RankRacePageSkin') {
  static readonly showTypes = [3];
  protected override subjects = () => [
    gd.worn,
    gd.races,
    gd.activity,
    gd.bag,
    gd.angler,
    gd.player,
    gd.zhuansheng,
    gd.forge,
  ];

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_lvup, () => follow(this.row.link));
  }

  protected override draw(): void {
    const { row } = this;
    const { own } = ranking(row);
    const measure = measures[row.activityType];
    const places = bands(row);
    this.list.show(places);
    // A player in a band sees that band's reward. Anybody else sees the last band's, the least
    // that a place brings; with bands 1, 2 and 3-5 that is the one for 3-5.
    const prize = places.find((place) => place.own);
    this.txt_prize.text = prize ? '你这一名可得' : '上榜至少可得';
    this.rewards.show(rewardCells((prize ?? places.at(-1))?.reward));
    this.txt_rank.textFlow = Html.toEle(ownPlace(own?.rank));
    // A type without an entry in `measures` leaves this text empty and gives the button its
    // general caption.
    this.txt_level.text = measure?.text(row.id, own?.param ?? 0) ?? '';
    this.btn_lvup.label = measure?.way ?? '前往提升';
    this.btn_lvup.visible = row.link !== '';
  }
}

/** A race whose leader stands there for all to see, and a goal on the way to him. */
export class GoalRacePage extends skinned(Race, 'GoalRacePageSkin') {
  static readonly showTypes = [1510];
  protected override subjects = () => [gd.races, gd.activity, gd.bag, gd.angler];

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_race, () => follow(this.row.link));
  }

  /** The first goal that is still to be taken, else the last. */
  private get goal(): Claim | undefined {
    // `toSorted` copies, so the shared table keeps its own order.
    const goals = (cm.activitygoals[toNumber(this.row.showGroup)] ?? []).toSorted(
      (a, b) => a.index - b.index,
    );
    // A goal without a bean has no reward state and so still counts as open; only state 2 passes
    // it over.
    const next = goals.find(
      ({ id, goal, type, conditions }) =>
        checkCondition(conditions) && gd.activity.getActivityBean(id, goal, type)?.rewardState !== 2,
    );
    const shown = next ?? goals.at(-1);
    if (!shown) return undefined;
    const claim = goalClaim(shown);
    const target = Html.str1(claim.target ?? 0, claim.state === 'ahead' ? 4012 : 4013);
    return { ...claim, title: shown.goalShow.replaceAll('{s}', target) };
  }

  protected override draw(): void {
    const { row, goal } = this;
    const { told, own, at } = ranking(row);
    // The band that starts at 1 supplies the first reward, and the note as long as nobody leads.
    const first = cm.activityranks[row.id]?.find(({ start }) => start === 1);
    const leader = at(1);
    this.first.show({
      rank: 1,
      name: leader?.roleName,
      note: leader ? scoreOf(row, leader.param) : `${first?.remarks ?? ''}<br>${first?.rankNeedDesc ?? ''}`,
      dress: told?.firstRoleBean,
      effect: toNumber(row.interfaceEffects),
    });
    this.prize.show(rewardCells(first?.showReward));
    // The first place has its own display above, so it is left out here.
    this.list.show(bands(row).filter(({ rank }) => rank !== 1));
    this.txt_rank.textFlow = Html.toEle(ownPlace(own?.rank));
    this.goal_row.visible = !!goal;
    this.goal_row.data = goal ?? null;
    this.btn_race.visible = row.link !== '';
  }
}
