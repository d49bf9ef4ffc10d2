import { Notif } from '#data/Notif';
import type { Claim } from '#data/shapes/claims';
import { goalState } from '#data/shapes/goals';
import { AutoFight } from '#data/world/ArpgInstanceData';
import { checkCondition } from '#logic/conditions/check';
import { getDiscontentCondition } from '#logic/conditions/show';
import { showRow } from '#ui/framework/scrolling/showRow';
import { seek } from '#logic/links';
import { Html } from '#logic/Html';
import { bestWays, waysTo } from '#logic/maps/ways';
import { mapOfWay } from '#logic/maps/travel';
import { inOrder } from '#logic/rows';
import { TaskState } from '#logic/states';
import { entries, numberAt } from '#logic/text/joined';
import { XuanshangModel } from '#net/models/XuanshangModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { comesUnasked } from '#platform/ui/touch';
import { cm, gd, guim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { type Choice, ChoiceTab } from '#ui/units/common/ChoiceTabs';

interface Target {
  monster: number;
  tip: string;
  isKilled: boolean;
}

/** The task that asks for a bounty. */
const ASKING_TASK = 25;
/** Guides that end with the page: the hero fights on by himself. */
const GUIDES = [57, 65];
/** New players needn't know that rewards are claimed. */
const SELF_CLAIMED = 1;
const PATIENCE = 5;
/** Milliseconds for which a reward that was taken shows its stamp. */
const STAMPED = 1500;
const LAST_TAKEN = 1500;
const SPECIAL = 2;
/** The height of a tab with its gap. */
const TAB = 52;

class BountyTab extends skinned(ChoiceTab, 'BountyTabSkin') {
  protected override dataChanged(): void {
    super.dataChanged();
    this.img_special.visible = cm.xuanShang[this.data?.key ?? 0]?.showtype === SPECIAL;
  }
}

/** One that is wanted: where it is, and whether it has been brought down. */
class BountyTarget extends skinned(ItemRenderer<Target>, 'BountyTargetSkin') {
  protected override dataChanged(): void {
    if (!this.data) return;
    const { monster, tip, isKilled } = this.data;
    const row = cm.monster[monster];
    this.preview.monster = monster;
    this.preview.alpha = isKilled ? 0.4 : 1;
    this.txt_name.text = (row?.name3 || row?.name) ?? '';
    this.txt_count.text = `任务数量: ${Number(isKilled)}/1`;
    this.txt_count.textStyle = isKilled ? 'good' : 'bad';
    this.txt_tip.textFlow = Html.toEle(tip);
    this.img_killed.visible = isKilled;
  }
}

/** Where the way to it leads just now: some live at several places, of which the row names one. */
function placeOf(monster: number, named: string): string {
  const [way = 0] = bestWays(waysTo(monster), monster);
  const place = cm.map[mapOfWay(way) ?? 0]?.name ?? '';
  return named.includes(place) ? named : place;
}

/** Bounties: bosses that are wanted, each with a reward once all of them are down. */
export class XuanShang extends skinned(UIBase, 'XuanShangSkin') {
  protected override subjects = () => [gd.xuanShang, gd.serv];
  private stopWaiting: (() => void) | undefined;
  /** Those that have paid on this page: their tabs stay, so that none moves away under the finger of who takes several. */
  private readonly paid = new Set<number>();

  protected override myCreated(): void {
    super.myCreated();
    this.tabs.itemRenderer = BountyTab;
    this.targets.itemRenderer = BountyTarget;
    this.tabs.onChoose(() => this.draw());
  }

  override refr(): void {
    super.refr();
    this.tabs.chosen = undefined;
    this.paid.clear();
    // Which of them live, and where.
    XuanshangModel.ins().send6();
    const task = gd.task.currentMainTask;
    if (task?.id === ASKING_TASK && task.state === TaskState.Accepted)
      gd.task.sendNotif(Notif.MAIN_TASK, task);
  }

  protected override closed(): void {
    super.closed();
    this.endWait();
    if (!guim || !GUIDES.includes(guim.nowType)) return;
    guim.cancelGuide(guim.nowType);
    gd.arpgInst.setAutoFight(AutoFight.FIGHT);
  }

  private get open(): Choice[] {
    const { allTypeData, hintData } = gd.xuanShang;
    return inOrder(cm.xuanShang)
      .filter(({ condition2 }) => checkCondition(condition2))
      .filter(({ type }) => !allTypeData[type]?.hasDraw || this.paid.has(type))
      .map(({ type, typeName }) => ({ key: type, name: typeName, dot: !!hintData[type] }));
  }

  /** What the hero lacks for the next bounties. */
  private get nextOpens(): string {
    const next = inOrder(cm.xuanShang).find(({ condition2 }) => !checkCondition(condition2));
    return next ? getDiscontentCondition(next.condition2) : '';
  }

  protected override draw(): void {
    const { open } = this;
    if (!open.some(({ key }) => key === this.tabs.chosen)) {
      this.tabs.chosen = gd.xuanShang.minType ?? 1;
      const place = open.findIndex(({ key }) => key === this.tabs.chosen);
      showRow(this.scroller, TAB, Math.max(0, place));
    }
    this.tabs.show(open);
    const type = this.tabs.chosen ?? 0;
    const row = cm.xuanShang[type];
    this.txt_none.text = row
      ? ''
      : gd.xuanShang.isXsAllComplete()
        ? '全部完成'
        : `前往新大陆，可解锁更多BOSS\n${this.nextOpens}`;
    this.prize.visible = !!row;
    const killed = gd.xuanShang.allTypeData[type]?.killInfoList ?? [];
    const tips = entries(row?.tips);
    const wanted = entries(row?.monsterId).map((entry, i): Target => {
      const [monster, isKilled, tip = ''] = [numberAt(entry, 0), killed[i] === 1, tips[i]];
      return { monster, tip: isKilled ? tip : placeOf(monster, tip), isKilled };
    });
    this.targets.show(wanted);
    const claim = row && this.claimOf(type, wanted);
    if (claim) this.prize.data = claim;
    if (!claim || type !== SELF_CLAIMED || claim.state !== 'ready') this.endWait();
    else if (!this.stopWaiting) this.waitFor(claim);
  }

  private claimOf(type: number, wanted: readonly Target[]): Claim {
    const isDown = wanted.every(({ isKilled }) => isKilled);
    const next = wanted.find(({ isKilled }) => !isKilled);
    return {
      key: `bounty${type}`,
      title: cm.xuanShang[type]?.typeName ?? '',
      reward: cm.xuanShang[type]?.reward,
      state: goalState(isDown, !!gd.xuanShang.allTypeData[type]?.hasDraw),
      claim: () => this.take(type),
      go: () => void seek(next?.monster ?? 0),
    };
  }

  /** The way to the next bounty doesn't come under the player's finger. */
  private take(type: number): void {
    XuanshangModel.ins().send2(type);
    this.paid.add(type);
    const moveOn = (): void => {
      const hasPaid = (bounty: number): boolean => !!gd.xuanShang.allTypeData[bounty]?.hasDraw;
      if (this.open.every(({ key }) => hasPaid(key))) this.paid.clear();
      // The player has turned to another one himself.
      if (!hasPaid(type) || this.tabs.chosen !== type) return this.draw();
      this.tabs.chosen = undefined;
      this.draw();
      // It may have paid by itself. Who takes one reward after the other reads first that the next one has yet to be won.
      comesUnasked(this.prize, this.prize.data?.state === 'ready' ? undefined : LAST_TAKEN);
    };
    clock.after(STAMPED, moveOn, this);
  }

  private endWait(): void {
    this.stopWaiting?.();
    this.stopWaiting = undefined;
    this.txt_auto.text = '';
  }

  /** News meanwhile doesn't begin it anew. */
  private waitFor(claim: Claim): void {
    let left = PATIENCE;
    const tick = (): void => {
      this.txt_auto.text = `立即领取(${left})`;
      if (left-- > 0) return;
      this.endWait();
      claim.claim();
    };
    this.stopWaiting = clock.every(1000, tick, this);
    tick();
  }
}
