/*
 * Shows an item and the ways to get it, looked up by the NPC's id. The first way supplies the
 * item's cell and name, and all ways fill the list. A tap on a way opens a window or follows a
 * link, then closes both the NPC's dialog and this popup.
 */
import type { RowOf } from '#config/tables';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { nameOf } from '#logic/items';
import { GridFactory } from '#logic/items/GridFactory';
import { follow } from '#logic/links';
import { fields, numbers } from '#logic/text/joined';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, NpcDialogManager, uim } from '#registry';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { ScrollerButton } from '#ui/framework/scrolling/ScrollerButton';
import { UIData } from '#ui/framework/UIData';

type Access = RowOf<'zstj'>[number];

/** The height of a row, and how many show at once. */
const STEP = 46;
const SHOWN = 5;

/** Where to get the item that an NPC's way takes: `new UIData({ npcid })`. */
export class NpcPropAccessDialog extends skinned(PopUpBase<{ npcid: number }>, 'NpcPropAccessDialogSkin') {
  private readonly arrows = new ScrollerButton(this.scroller, this.btn_up, this.btn_down, STEP);

  protected override myCreated(): void {
    this.list_access.itemRenderer = NpcPropAccessItemRender;
    this.own(this.list_access.onItemTap(({ item }) => this.follow(item as Access)));
  }

  override refr(): void {
    const npcId = this.opd.data?.npcid ?? 0;
    const ways = cm.zstj[npcId] ?? [];
    const [first] = ways;
    // Without ways the popup still opens, with an empty cell, no name and a list of no height.
    if (!first) console.error(`cfg_zstj表中无npcid:${npcId}的配置`);
    this.item.data = first ? GridFactory.createItemGridVo(first.itemid, null, 1) : null;
    this.txt_name.text = first ? nameOf(first.itemid) : '';
    this.list_access.dataProvider = ways;
    // Three ways give 138, while eight are cut to five rows, 230, and the rest scroll. The arrows
    // are updated after this, once the new height is set.
    this.scroller.height = Math.min(ways.length, SHOWN) * STEP;
    this.arrows.updatebtnDelay();
  }

  private follow({ link }: Access): void {
    console.log(`link=${link}`);
    // A link starting with "d" carries window and page numbers, and `slice(1)` drops that mark.
    // Any other link goes to the imported `follow`, not to this method.
    if (fields(link)[0] === 'd') openFirst(numbers(link).slice(1));
    else follow(link);
    NpcDialogManager?.Instance.closeTip();
    this.closeUI();
  }
}

/** Opens the first of two windows, each with its page, that is open to the player. */
function openFirst([window = 0, page = 0, other = 0, otherPage = 0]: number[]): void {
  const choices = [
    [window, page],
    [other, otherPage],
  ] as const;
  // [12, 1, 30, 2] opens window 12 at page 1 if the level allows, else window 30 at page 2. A
  // window of 0 counts as absent, and when neither fits nothing opens.
  const choice = choices.find(([id, at]) => id && checkOpenLevel(id, at));
  if (choice) uim.show(choice[0], new UIData(null, choice[1]));
}

class NpcPropAccessItemRender extends skinned(ItemRendererBase<Access>, 'NpcPropAccessItemRenderSkin') {
  protected override toInitDataBase(): void {
    this.txt_name.text = this.data!.name;
  }
}
