/*
 * Lists the places named in `duplicateId` and gives each a second page to read before entering. A
 * tap in the list turns to that page with its description, one option to enter and the base
 * class's way back. The box rewards below the text belong to the second page only, so each refresh
 * hides them. Entering sends a request for an instance or follows the link for a field, then ends
 * the talk.
 */
import { Notif } from '#data/Notif';
import { enterField } from '#logic/links';
import { BoxUtil } from '#logic/items/BoxUtil';
import { fields, numbers } from '#logic/text/joined';
import { DuplicateModel } from '#net/models/DuplicateModel';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import type { NpcRow } from './NpcDialogBase';
import { NpcTextDialog } from './NpcTextDialog';
import { barrierOf, entryHint } from './barriers';
import { lacking, type NpcOption } from './OptionRow';

const BACK = 26;

/** Instances, and maps that many play on, to read about before one enters: the ids of `duplicateId`. */
export class NpcDuplicateDialog1 extends NpcTextDialog {
  readonly spoils = new Spoils();

  protected override myCreated(): void {
    super.myCreated();
    this.grp_talk.addChildAt(this.spoils, 1);
  }

  protected override refresh(npc: NpcRow): void {
    this.bindSubject(gd.bag);
    // `turnTo` leaves this component alone, so without this line the rewards of the last place
    // read would stay under the list.
    this.spoils.visible = false;
    super.refresh(npc);
  }

  override update(id: number): void {
    // A bag change redraws the list only. On a turned page it would throw the reader back to the
    // start.
    if (id === BACK || (id === Notif.BAG && !this.isTurned)) this.refr();
  }

  protected override options({ duplicateId }: NpcRow): NpcOption[] {
    return [
      ...fields(duplicateId).flatMap((id) => this.place(Number(id))),
      { caption: '退出', run: () => this.endTalk() },
    ];
  }

  private place(id: number): NpcOption[] {
    const instance = cm.duplicate[id];
    // An id is looked up as an instance first, then as a shared map; one found in neither table
    // gives no option.
    const row = instance ?? cm.mapPlay[id];
    if (!row) return [];
    const barrier = barrierOf(row);
    // Only an instance without a barrier gets an entry hint. With no barrier, `lacking` adds
    // nothing and the row looks open.
    const about = barrier === undefined && instance ? entryHint(id) : lacking(barrier);
    const caption = instance?.name ?? cm.map[id]?.name ?? '';
    const enter = (): void => {
      if (instance) DuplicateModel.ins().send2(id);
      else enterField(id);
      this.endTalk();
    };
    const read = (): void => {
      this.turnTo(row.depiction || caption, [{ caption: `进入${caption}`, ...about, run: enter }]);
      this.spoils.show(numbers(row.showRewards));
    };
    return [{ caption, ...about, run: read }];
  }
}

/** What can be won in a place, out of its boxes. */
class Spoils extends skinned(Component, 'SpoilsSkin') {
  show(boxes: number[]): void {
    // The contents of several boxes are joined into one list; when that is empty the whole
    // component stays hidden.
    const cells = boxes.flatMap((id) => BoxUtil.getBoxList(id));
    this.visible = cells.length > 0;
    this.list_spoils.show(cells);
  }
}
