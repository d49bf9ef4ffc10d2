/*
 * Runs the side panel of a digging map. On opening it settles which activity is being dug for,
 * keeps it in gd.digMap.xunbaoWaAct for the dig buttons too, and opens the window that fits the
 * map. News of the server's count shows when a round is over, and then the spots are cleared and
 * asked for again. The lines are built from the same activity: progress of the digs, a link to
 * bead rewards, or a story text.
 */
import { HuntTarget } from '#config/rows/fortreasures';
import { Lang } from '#logic/Lang';
import { nameOf } from '#logic/items';
import { numberAt } from '#logic/text/joined';
import { HuntModel } from '#net/models/HuntModel';
import { PlayModel } from '#net/models/PlayModel';
import { clock } from '#platform/services/Clock';
import { cm, gd, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import { placeName } from '#ui/units/panels/ends';
import { good, type Line } from '#ui/units/panels/PanelLine';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';

const DUG = 586;
const DIGS = 12;
const [DIG_MYSTERY, DIG, HUB, WAREHOUSE, POOL, COUNT_REWARDS] = [200, 205, 536, 584, 652, 740];
/** Milliseconds after a round until its spots are filled again: longer while a find is shown. */
const Pause = { USUAL: 1000, SHOWING: 3600 } as const;
const MYSTERY_STORY = 3010;
const stories: Readonly<Record<number, number | undefined>> = { 121314: 2658, 160017: 2793 };
/** Activities with a page of their own in another hub, and its group. */
const SHOWN_APART = [22051111, 22051121];
const APART = 36;

/** The activity whose spots lie on the map, where the map isn't told by the activity itself. */
function activityHere() {
  // A mystery map gives its activity id directly. Elsewhere it is found through the first spot on
  // the map, so without spots there is no activity.
  const mystery = gd.map.checkInShenMiWaBaoMap();
  const [spot] = gd.digMap.FortreasureItems;
  return cm.activitys[mystery || (cm.fortreasures[spot?.fortreasureId ?? 0]?.activityId ?? 0)];
}

/** A map where treasures are dug up: how far the digs have come, and what they lead to. */
export class H5HuangLinMiJingCtrl extends SidePanel {
  private served = 0;
  private target = 0;
  protected override subjects = () => [gd.activity, gd.digMap];

  override refr(): void {
    // Keeps the earlier activity when none can be found, as happens while no spots lie on the map.
    gd.digMap.xunbaoWaAct = activityHere() ?? gd.digMap.xunbaoWaAct;
    const row = gd.digMap.xunbaoWaAct;
    if (!row) return;
    const window = gd.map.checkInShenMiWaBaoMap() > 0 ? DIG_MYSTERY : DIG;
    if (cm.fortreasureCost[row.id]) uim.show(window, new UIData(row.id));
    if (row.showType === DIGS) this.askDigs();
  }

  override update(id: number, kind?: unknown): void {
    // Only the server's count tells of a new round; news of other kinds is ignored.
    if (id !== DUG || kind !== HuntTarget.SERVER) return;
    const count = gd.digMap.shenjiaData[HuntTarget.SERVER]?.summaryCount ?? 0;
    // Fewer digs than before: a new round has begun.
    if (count < this.served) {
      const wait = gd.digMap.xunbaomsg ? Pause.SHOWING : Pause.USUAL;
      clock.after(
        wait,
        () => {
          // The old spots must go before new ones are asked for.
          gd.digMap.clearXunbaoEntity(true);
          this.askDigs();
        },
        this,
      );
    }
    // Stored after the comparison: going from 40 to 0 starts a new round once, and the next count
    // is measured against 0.
    this.served = count;
  }

  private askDigs(): void {
    const id = gd.digMap.xunbaoWaAct?.id ?? 0;
    HuntModel.ins().send33(id);
    HuntModel.ins().send30(id, gd.map.curMapId);
  }

  protected override content(): PanelContent {
    const { curMapId } = gd.map;
    const row = gd.digMap.xunbaoWaAct;
    const isMystery = gd.map.checkInShenMiWaBaoMap() > 0;
    const story = isMystery ? MYSTERY_STORY : stories[curMapId];
    const goal = gd.digMap.beadHunt;
    // The bead hunt counts only if the first number of its link is the activity being dug for.
    const beads = goal && numberAt(goal.link, 0) === row?.id ? goal : undefined;
    // Beads take the place of the progress lines, and the story appears only when there are no
    // such lines.
    const showsDigs = row?.showType === DIGS && !beads;
    const toHub =
      (group: number, id = row?.id ?? 0) =>
      () =>
        uim.showOrHide(HUB, new UIData(null, group, id));
    return {
      title: placeName(),
      prizes: isMystery
        ? () => uim.showOrHide(COUNT_REWARDS, new UIData(null, row?.id))
        : () => uim.showOrHide(POOL),
      lines: [
        ...(showsDigs ? this.digs() : []),
        ...(beads ? [{ text: '龙珠奖励', value: good('查看'), go: toHub(beads.group, beads.id) }] : []),
        ...(row && SHOWN_APART.includes(row.id)
          ? [{ text: '活动详情', value: good('查看'), go: toHub(APART) }]
          : []),
        ...(story && !showsDigs ? [Lang.getId(story)] : []),
      ],
      acts: [
        { caption: '寻宝仓库', run: () => uim.showOrHide(WAREHOUSE) },
        { caption: '离开', run: () => PlayModel.ins().send24() },
      ],
    };
  }

  /** Two ways to the grand prize: the digs of all, and those of the hero. */
  private digs(): Line[] {
    const row = gd.digMap.xunbaoWaAct;
    const prize = numberAt(row?.param, 0);
    const goals = Object.values(cm.fortreasures).filter(({ activityId }) => activityId === row?.id);
    const served = gd.digMap.shenjiaData[HuntTarget.SERVER]?.summaryCount ?? 0;
    const own = gd.digMap.shenjiaData[HuntTarget.HERO]?.personCount ?? 0;
    // The 0 keeps the result finite when the activity has no goal for the server; without it the
    // maximum of nothing would be minus infinity.
    const ofServer = Math.max(
      0,
      ...goals.filter(({ request }) => request === HuntTarget.SERVER).map(({ num }) => num),
    );
    // Takes the first match, so it relies on the table listing the hero's goals in ascending
    // order.
    const next = goals.find(({ request, num }) => request === HuntTarget.HERO && num > own);
    // With goals of 10 and 50, 12 digs aim at 50. At 50 no goal is left and the last target stays,
    // giving 50/50. A panel first opened at 60 has no earlier target and shows 60/60.
    this.target = next?.num ?? (this.target || own);
    // Held at 1 for digs beyond the goal, and 0 where there is no goal to divide by.
    const part = (now: number, most: number): number => (most > 0 ? Math.min(1, now / most) : 0);
    return [
      { text: '全服进度', value: `${served}/${ofServer}`, part: part(served, ofServer) },
      { text: '个人进度', value: `${own}/${this.target}`, part: part(own, this.target) },
      ...(prize ? [{ text: `任一进度满得 <a href="event:item|0|${prize}">${good(nameOf(prize))}</a>` }] : []),
    ];
  }

  override dispose(): void {
    super.dispose();
    gd.digMap.clearXunbaoEntity(true);
    // Either dig window may have been opened by refr, so both are hidden, whatever map the hero is
    // on by now.
    uim.hide(DIG);
    uim.hide(DIG_MYSTERY);
  }
}
