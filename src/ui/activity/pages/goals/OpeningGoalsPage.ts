/*
 * Shows goals that need both a personal and a server-wide count. Each refresh asks the server for
 * the counts, and draw joins them with the kaifumubiao rows of this activity into claims, group by
 * group. The claims carry the four numbers that the custom row writes as two progress lines, so
 * page and row depend on each other through that wider claim.
 */
import type { RowOf } from '#config/tables';
import { type Claim, readyFirst } from '#data/shapes/claims';
import { follow } from '#logic/links';
import { present } from '#logic/lists';
import { groupBy, inOrder } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { ClaimView, writeCount } from '#ui/units/claims/ClaimView';
import { rewardCells } from '#ui/units/rewardCells';
import { ActivityPage } from '#ui/activity/ActivityPage';

/** Rows of groups above aren't goals, but what the page shows off. */
const SHOWCASE = 1000;

type Goal = NonNullable<RowOf<'kaifumubiao'>>;
interface Counts {
  own: number;
  ownTarget: number;
  all: number;
  allTarget: number;
}

function openingClaim(goal: Goal): Claim & Counts {
  const { id, activityId, gerenCount: ownTarget, quanfuCount: allTarget, reward, showAim, link } = goal;
  const { info = [], reward: taken = [] } = gd.feasts.kaifumubiaoInfo ?? {};
  // A goal the server has not mentioned counts as 0 on both sides.
  const { roleCount = 0, worldCount = 0 } = present(info).find(({ cfgId }) => cfgId === id) ?? {};
  // Both targets must be met: with targets 5 and 100, counts of 9 and 80 leave the goal ahead. The
  // shown counts are capped, so the 9 reads as 5 of 5.
  const isReached = roleCount >= ownTarget && worldCount >= allTarget;
  return {
    key: `opening ${id}`,
    reward,
    title: showAim,
    state: taken.includes(id) ? 'claimed' : isReached ? 'ready' : 'ahead',
    own: Math.min(roleCount, ownTarget),
    ownTarget,
    all: Math.min(worldCount, allTarget),
    allTarget,
    claim: () => ActivityModel.ins().send284(activityId, id),
    go: () => follow(link),
  };
}

class OpeningGoalRow extends skinned(ClaimView, 'OpeningGoalRowSkin') {
  protected override dataChanged(): void {
    super.dataChanged();
    // The cast holds because the page fills these rows with nothing but results of openingClaim.
    const { own, ownTarget, all, allTarget } = this.data as Claim & Counts;
    writeCount(this.txt_personal_progress, own, ownTarget);
    writeCount(this.txt_total_progress, all, allTarget);
  }
}

/** Goals of a new server, which the player and everybody together must reach. */
export class OpeningGoalsPage extends skinned(ActivityPage, 'OpeningGoalsPageSkin') {
  static readonly showTypes = [40601];
  protected override subjects = () => [gd.feasts];

  protected override myCreated(): void {
    super.myCreated();
    this.groups.list.itemRenderer = OpeningGoalRow;
  }

  override refr(): void {
    super.refr();
    ActivityModel.ins().send283(this.row.id);
  }

  protected override draw(): void {
    const rows = inOrder(cm.kaifumubiao).filter(({ activityId }) => activityId === this.row.id);
    // Rows above SHOWCASE are only used here: the last of them gives the two items on display, and
    // a missing one empties its place.
    const [first, second] = rewardCells(rows.findLast(({ group }) => group > SHOWCASE)?.reward);
    this.item1.data = first ?? null;
    this.item2.data = second ?? null;
    const groups = groupBy(
      rows.filter(({ group }) => group <= SHOWCASE),
      ({ group }) => group,
    );
    // Groups are sorted by number, so the tabs do not depend on the order in which the rows
    // brought them up.
    this.groups.show(
      [...groups]
        .sort(([a], [b]) => a - b)
        .map(([key, goals]) => ({
          key,
          name: spaced(goals[0]?.groupName ?? ''),
          claims: readyFirst(goals.map(openingClaim)),
        })),
    );
  }
}

/** Two characters stand as wide as others. */
const spaced = (name: string): string => (name.length === 2 ? `${name[0]}  ${name[1]}` : name);
