/*
 * Lists places of the deliver table and travels to the one tapped. The typed text serves twice:
 * its numbers pick the rows, and the whole of it is also shown as rich text whose links can be
 * tapped. Both are renewed on each change of the text and on a refresh.
 */
import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { Html } from '#logic/Html';
import { deliverToFindNpc } from '#logic/maps/travel';
import { numbers } from '#logic/text/joined';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, uim } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { ChatAnnounce } from '#ui/units/people/ChatAnnounce';

type Deliver = RowOf<'deliver'>;
const CONSOLE = 901;

class DeliverRow extends skinned(ItemRenderer<Deliver>, 'GmPlaceSkin') {
  protected override dataChanged(): void {
    this.txt_name.text = this.data && `${this.data.id} ${this.data.showName}`;
  }
}

/** Travels to the rows of `deliver` that are typed in, or to any. */
export class GmNpcPop extends skinned(PopUpBase, 'GmNpcPopSkin') {
  protected override myCreated(): void {
    // The console that opens this window gives way to it.
    uim.hide(CONSOLE);
    this.list.itemRenderer = DeliverRow;
    this.list.onItemTap(({ item }) => deliverToFindNpc((item as Deliver).id, true));
    this.own(this.txt_ids.onChange(() => this.fill()));
    this.own(this.txt_shown.onLink((link, { global }) => ChatAnnounce.onLink(link, global)));
  }

  override refr(): void {
    this.fill();
  }

  private fill(): void {
    const { text } = this.txt_ids;
    // Numbers without a row are dropped, since an empty array vanishes in flatMap; an empty field
    // lists the whole table. The show condition is applied afterwards, so a typed number can still
    // yield nothing.
    const rows = text ? numbers(text).flatMap((id) => cm.deliver[id] ?? []) : Object.values(cm.deliver);
    this.list.show(rows.filter(({ showCondition }) => checkCondition(showCondition)));
    this.txt_shown.textFlow = Html.toEle(text);
  }
}
