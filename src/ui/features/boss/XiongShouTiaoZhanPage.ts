/*
 * Fills a boss page with groups of steps taken from gd.xiongshou.arrCfgs, where a boss's key is
 * its group number, counted from 1. bosses() makes an entry from the step that placeOf() picks,
 * and drawBoss, actOf and helpOf find that same step again through stepOf(key). Tapping a step tab
 * stores a place in the looked map and redraws; refr() empties the map and asks the server for
 * news. Progress and prize state are read from xiongShouInfo, while claims go out through
 * XiongshouModel.
 */
import type { RowOf } from '#config/tables';
import type { Claim } from '#data/shapes/claims';
import { checkCondition } from '#logic/conditions/check';
import { getConditionListShow } from '#logic/conditions/show';
import { Html } from '#logic/Html';
import { leave } from '#logic/links';
import { present } from '#logic/lists';
import { entries, toNumber } from '#logic/text/joined';
import { serverNow } from '#logic/time/server';
import { DuplicateModel } from '#net/models/DuplicateModel';
import { RoleModel } from '#net/models/RoleModel';
import { XiongshouModel } from '#net/models/XiongshouModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { normalTips } from '#ui/framework/tipOn';
import type { Boss } from '#ui/units/bosses/Boss';
import { BossPage } from '#ui/units/bosses/BossPage';
import type { Act } from '#ui/units/common/Act';
import { ChatAnnounce } from '#ui/units/people/ChatAnnounce';
import { rewardCells } from '#ui/units/rewardCells';

type Step = RowOf<'xiongshoutiaozhan'>[number];

/** The step with the prize of its group. */
const FINAL = 4;
/** The client remembers by these settings which groups were looked at. */
const SEEN = 100;
/**
 * Indexed by place, so place 0 reads 第一关. Past the fifth character drawBoss falls back to digits,
 * as in 第6关.
 */
const NUMBERS = '一二三四五';

/**
 * Until the server has told of any progress the chain yields undefined, which counts as not
 * cleared.
 */
const isCleared = ({ duplicateid }: Step): boolean =>
  !!gd.xiongshou.xiongShouInfo?.duplicate.includes(duplicateid);
/**
 * Groups count from 1 and the array from 0. Group 0, which drawBoss uses when there is no boss,
 * reads index -1 and gets an empty list.
 */
const stepsOf = (group: number): Step[] => gd.xiongshou.arrCfgs[group - 1] ?? [];

/** Four beasts, each a ladder of five steps with a prize at its end, open for some days. */
export class XiongShouTiaoZhanPage extends skinned(BossPage, 'XiongShouTiaoZhanPageSkin') {
  protected override subjects = () => [gd.kept, gd.xiongshou, gd.angler, gd.serv];
  /** The steps that the player looks at, by group; else it is the next one. */
  private readonly looked = new Map<number, number>();

  protected override myCreated(): void {
    super.myCreated();
    this.steps.onChoose((step) => {
      // Kept by group, so a look at another beast and back does not lose the chosen step.
      this.looked.set(this.list.chosen ?? 0, step);
      this.draw();
    });
    this.txt_about.onLink((link) => ChatAnnounce.onLink(link));
  }

  /** A prize that waits, or else the last open group in which something is left. */
  protected override wanted(): { boss?: number } {
    // The first step's condition decides for the whole group. Closed or empty groups drop out, but
    // i + 1 is taken before that, so the numbers stay right.
    const open = gd.xiongshou.arrCfgs.flatMap(([first], i) =>
      first && checkCondition(first.startCondition) ? i + 1 : [],
    );
    // Hints are searched from the lowest group up, unfinished groups from the highest down. When
    // all is done the last open group is shown; with none open the result is empty.
    const boss =
      open.find((group) => gd.xiongshou.redHint1(group)) ??
      open.findLast((group) => !gd.xiongshou.checkAll(group)) ??
      open.at(-1);
    return boss ? { boss } : {};
  }

  override refr(): void {
    super.refr();
    this.looked.clear();
    XiongshouModel.ins().send1();
  }

  /** The place of the step that shows of a group: the first that is not cleared, unless the player looks at another. */
  private placeOf(group: number): number {
    const steps = stepsOf(group);
    const next = steps.findIndex((step) => !isCleared(step));
    // With the first two of five steps cleared, next is 2. When all are cleared findIndex gives -1
    // and the last place, 4, is used. An empty group gives -1, for which stepOf finds undefined.
    return this.looked.get(group) ?? (next === -1 ? steps.length - 1 : next);
  }

  private stepOf(group: number): Step | undefined {
    return stepsOf(group)[this.placeOf(group)];
  }

  protected override bosses(): readonly Boss[] {
    return gd.xiongshou.arrCfgs.flatMap((_, i): Boss[] => {
      const group = i + 1;
      const step = this.stepOf(group);
      // An empty array leaves the group out without shifting the keys of those after it.
      if (!step) return [];
      const isOpen = checkCondition(step.startCondition);
      return [
        {
          key: group,
          name: cm.monster[step.monsterid]?.name ?? step.typeName,
          monster: step.monsterid,
          living: step.difficulty,
          dot: gd.xiongshou.redHint(group),
          need: { text: isOpen ? this.stateOf(step) : waitOf(step), met: isOpen },
          drops: () => rewardCells(step.reward),
          ...(isOpen ? {} : { closed: '挑战尚未开始' }),
        },
      ];
    });
  }

  private stateOf(step: Step): string {
    // Asked first, because a step of a finished group is cleared too and would otherwise read 已挑战.
    if (gd.xiongshou.checkAll(step.type)) return '已通关';
    return isCleared(step) ? '已挑战' : '可挑战';
  }

  protected override actOf({ key }: Boss): Act | undefined {
    const step = this.stepOf(key);
    if (!step || isCleared(step)) return undefined;
    // This condition belongs to the instance. It is separate from startCondition, which decides
    // whether the group is shown as open.
    const condition = cm.duplicate[step.duplicateid]?.condition;
    const run = (): void => {
      this.look(key);
      // Tested anew on the tap, since the caption was made when the page was drawn. A refusal
      // returns before leave(), so the window stays.
      if (!checkCondition(condition)) return ncm.err(getConditionListShow(condition));
      DuplicateModel.ins().send2(step.duplicateid);
      gd.xiongshou.cfg = step;
      leave();
    };
    return { caption: checkCondition(condition) ? '前往挑战' : '未满足', run };
  }

  protected override helpOf = ({ key }: Boss): number => this.stepOf(key)?.langid ?? 0;

  /** The group is new to the player no more. */
  private look(group: number): void {
    // The setting of group 2 is 102. Sending only while it reads -1 keeps redraws from repeating
    // the request once the mark is stored.
    if (gd.kept.getClientSet(SEEN + group) === -1) RoleModel.ins().send77(SEEN + group, 1);
  }

  protected override drawBoss(boss: Boss | undefined): void {
    const group = boss?.key ?? 0;
    // A group that is still closed is not marked, so it counts as new when it opens.
    if (boss?.need?.met) this.look(group);
    const step = this.stepOf(group);
    // The prize belongs to the fifth row, whichever step is looked at. A group with fewer rows
    // hides it.
    const final = stepsOf(group)[FINAL];
    this.steps.show(stepsOf(group).map((_, i) => ({ key: i, name: `第${NUMBERS[i] ?? i + 1}关` })));
    this.steps.chosen = this.placeOf(group);
    this.txt_about.textFlow = Html.toEle(step?.txt);
    this.img_cleared.visible = !!step && isCleared(step);
    this.prize.visible = !!final?.victoryReward;
    if (final) this.drawPrize(final);
  }

  private drawPrize(final: Step): void {
    const info = gd.xiongshou.xiongShouInfo;
    const start = present(info?.startTime).find(({ key }) => key === final.type)?.value ?? 0;
    const end = start + final.time;
    // serverNow() is in milliseconds, while start and time are in seconds.
    const isOver = serverNow() / 1000 > end;
    const isTaken = !!info?.reward.includes(final.id);
    // After the end, an untaken prize can still be claimed if isReward says so for the group.
    const canTake = isCleared(final) && !isTaken && (!isOver || gd.xiongshou.isReward(final.type));
    // Without a start time, end equals the bare duration and isOver is true at once. The test of
    // start keeps such a group from reading as closed.
    const isClosed = start > 0 && isOver && !canTake;
    const claim: Claim = {
      key: `beast${final.id}`,
      title: '终极大奖',
      reward: final.victoryReward,
      state: canTake ? 'ready' : isTaken ? 'claimed' : isClosed ? 'closed' : 'ahead',
      claim: () => XiongshouModel.ins().send2(final.id),
    };
    this.prize.data = claim;
    normalTips(this.prize.txt_title ?? this.prize, final.text);
    this.txt_time.visible = start > 0 && !isClosed && !isTaken && !isCleared(final);
    this.txt_time.until(end);
  }
}

/** Days until a group opens, as its second condition says. */
function waitOf({ startCondition }: Step): string {
  // The second entry of startCondition is looked up for its day: day 5 on open day 3 gives 2天后解锁.
  // Once no days remain, the text of the conditions themselves is shown.
  const day = toNumber(cm.conditions[entries(startCondition)[1] ?? 0]?.conditionParam);
  const days = day - gd.serv.openDay;
  return days > 0 ? `${days}天后解锁` : getConditionListShow(startCondition);
}

/** The same in a window of its own. */
export class XiongShouTiaoZhanPop extends PopCommon {
  override radioName = ['凶兽挑战'];
  override pages = [XiongShouTiaoZhanPage];
}
