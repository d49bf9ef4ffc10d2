/*
 * Two pages over the same table of drops, each keeping the rows of its own activity whose
 * condition holds. The hero's page turns rows into claims with a state from gd.zanZhu, and can
 * claim them singly or all together. The server's page starts from the records in gd.drops
 * instead, so a piece without a record is not listed, and adds the names of its finders to each
 * row.
 */
import type { RowOf } from '#config/tables';
import { type Claim, isReady, readyFirst } from '#data/shapes/claims';
import { numberedState } from '#data/shapes/goals';
import { checkCondition } from '#logic/conditions/check';
import { Html } from '#logic/Html';
import { colouredName } from '#logic/items';
import { present } from '#logic/lists';
import { rowsWith } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { Asking } from '#ui/units/common/Asking';
import { ClaimView } from '#ui/units/claims/ClaimView';
import { rewardCells } from '#ui/units/rewardCells';

type Drop = RowOf<'huishouQuanFu'>;

/** The activities of the first finds: of the whole server, and of the hero. */
export const [TIMED_DROPS, OWN_DROPS] = [419, 455];
const [TIMED_NOTE, OWN_NOTE] = [2724, 2723];

const isShown = ({ condition }: Drop): boolean => checkCondition(condition);

interface OwnDrop extends Claim {
  found: number;
}

/**
 * Turns a row into a claim whose state is looked up at this moment, so draw has to build the
 * claims again to show a change.
 */
const ownClaim = ({ id, activityId, equipId, reward }: Drop): OwnDrop => ({
  key: `first find ${id}`,
  reward,
  title: colouredName(equipId),
  found: equipId,
  state: numberedState(gd.zanZhu.getGeRenShouBaoState(activityId, id)),
  claim: () => ActivityModel.ins().send193(activityId, id),
});

/** A piece, and what the hero gets for his first one. */
class OwnDropRow extends skinned(ClaimView, 'OwnDropRowSkin') {
  protected override dataChanged(): void {
    super.dataChanged();
    // The cast holds because OwnDropsPage gives this renderer nothing but the results of ownClaim.
    const { found } = this.data as OwnDrop;
    this.piece.data = rewardCells(`${found}#1`)[0] ?? null;
  }
}

/** What the hero gets for each piece that he finds for the first time. */
export class OwnDropsPage extends skinned(UIBase, 'OwnDropsPageSkin') {
  protected override subjects = () => [gd.zanZhu];
  private readonly asking = new Asking();

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = OwnDropRow;
    this.txt_note.textFlow = Html.toEle(cm.lang[OWN_NOTE]);
    // One request covers the whole activity, and the guard keeps a double tap from sending it
    // twice.
    onTap(this.btn_getAll, () => this.asking.once(() => ActivityModel.ins().send194(OWN_DROPS)));
  }

  protected override draw(): void {
    const drops = rowsWith(cm.huishouQuanFu, 'activityId', OWN_DROPS).filter(isShown);
    const claims = readyFirst(drops.map(ownClaim));
    this.list.show(claims);
    // The hint needs just one claim that is ready; with an empty list it goes out.
    this.updateHint(this.btn_getAll, claims.some(isReady));
  }
}

type Found = Drop & { finders: readonly string[] };

/** A piece, its reward, and who found it first. */
class TimedDropRow extends skinned(ItemRenderer<Found>, 'TimedDropRowSkin') {
  protected override dataChanged(): void {
    if (!this.data) return;
    const { equipId, reward, finders } = this.data;
    // The piece is written as item and count, so item 500 becomes "500#1", and the first cell made
    // from it is shown.
    this.piece.data = rewardCells(`${equipId}#1`)[0] ?? null;
    this.txt_title.textFlow = Html.toEle(colouredName(equipId));
    this.rewards.show(rewardCells(reward));
    // The labels stand for places in the order of finders. With two names the third label gets the
    // text for a vacant place, and names after the third are not shown.
    [this.txt_first, this.txt_second, this.txt_third].forEach((label, i) => {
      const name = finders[i];
      label.text = name ?? '虚位以待';
      // A vacant place is tested first, then the player's own name, which stands out from those of
      // others.
      label.textStyle = !name ? 'hint' : name === gd.player.roleName ? 'good' : 'text';
    });
  }
}

/** Who found what first on this server, as long as the activity runs. */
export class TimedDropsPage extends skinned(UIBase, 'TimedDropsPageSkin') {
  protected override subjects = () => [gd.drops, gd.activity, gd.angler];

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = TimedDropRow;
    this.txt_note.textFlow = Html.toEle(cm.lang[TIMED_NOTE]);
  }

  protected override draw(): void {
    const activity = cm.activitys[TIMED_DROPS];
    // Without a row for the activity the time label is left as it is.
    if (activity) this.txt_time.until(activity);
    const found = present(gd.drops.singleLimitArr ?? []).flatMap(({ recycleCfgId, playNames }) => {
      const row = cm.huishouQuanFu[recycleCfgId];
      // The spread makes a new object, so the finders are never written into the shared table.
      // Records of other activities, or with no row at all, fall out here.
      return row?.activityId === TIMED_DROPS && isShown(row) ? [{ ...row, finders: playNames }] : [];
    });
    // Sorting by id makes the order independent of the one in which the records are held.
    this.list.show(found.toSorted((a, b) => a.id - b.id));
  }
}
