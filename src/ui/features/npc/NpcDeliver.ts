/*
 * Shows groups of destinations in `list0` and the places of the chosen group in `list1`. `refr`
 * parses the NPC's row and shows the first group; a tap on a place runs through the checks in
 * `choose` before `travel` is asked. The number of shoes is redrawn by itself when the bag
 * changes, so the chosen group stays as it is.
 */
import type { RowOf } from '#config/tables';
import { Notif } from '#data/Notif';
import { checkCondition } from '#logic/conditions/check';
import { getConditionShow } from '#logic/conditions/show';
import { Html } from '#logic/Html';
import { travel } from '#logic/links';
import { entries, fields, numbers } from '#logic/text/joined';
import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm } from '#registry';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';
import { PopUpBase } from '#ui/framework/PopUpBase';
import type { NpcRow } from './NpcDialogBase';

type Destination = RowOf<'deliver'>;

/** A group of destinations. */
interface Region {
  label: string;
  ids: number[];
}

const FLYING_SHOES = 240;
const LINE_TIME = 1500;

/**
 * Travels in flying shoes. `new UIData(npc)`, or `new UIData(null, npc id)`; its `deliver` holds groups joined by "&": a
 * label and destinations, joined by "#".
 */
export class NpcDeliver extends skinned(PopUpBase<NpcRow>, 'NpcDeliverSkin') {
  private hideLine: (() => void) | undefined;

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    this.list1.itemRenderer = NpcDeliverItem1;
    this.own(this.list0.onChange(({ item }) => this.showRegion(item as Region)));
    this.own(this.list1.onItemTap(({ item }) => this.choose(item as Destination)));
  }

  override refr(): void {
    this.bindSubject(gd.bag);
    const npc = this.opd.data ?? cm.npc[Number(this.opd.args[0])];
    const regions = entries(npc?.deliver).map((group): Region => {
      const [label = ''] = fields(group);
      // The label takes the first position, so it is cut from the numbers: `A#11#12` gives label A
      // with ids 11 and 12.
      return { label, ids: numbers(group).slice(1) };
    });
    this.txt_title.text = npc?.title ?? '';
    this.list0.dataProvider = regions;
    this.list0.selectedIndex = 0;
    this.txt_line.visible = false;
    if (regions[0]) this.showRegion(regions[0]);
    this.showShoes();
  }

  override update(id: number): void {
    if (id === Notif.BAG) this.showShoes();
  }

  private showShoes(): void {
    const count = gd.bag.getCount(FLYING_SHOES, true);
    this.txt_shoes.textFlow = Html.toEle(
      `当前小飞鞋：${Html.str(count, count > 0 ? Html.New101 : Html.New106)}`,
    );
  }

  private showRegion({ ids }: Region): void {
    // Ids without a row vanish, and so do places whose `showCondition` is empty or unmet. Places
    // that fail only `condition` stay in the list, locked.
    this.list1.dataProvider = ids
      .flatMap((id) => cm.deliver[id] ?? [])
      .filter(({ showCondition }) => showCondition && checkCondition(showCondition));
  }

  /**
   * The first check that fails decides the answer: condition, then shoes, then being there
   * already. A row with a `transferType` skips the last one, so it can lead to the map the hero is
   * on. The window closes only when `travel` returns true.
   */
  private choose({ id, condition, showText, showName, toMapId, transferType }: Destination): void {
    this.list1.selectedIndex = -1;
    if (!checkCondition(condition)) {
      // Both reasons are told, one after the other, and empty ones are skipped.
      for (const text of [getConditionShow(condition), showText]) if (text) ncm.err(text);
    } else if (gd.bag.getCount(FLYING_SHOES, true) === 0) gd.using.showLack(FLYING_SHOES);
    else if (!transferType && toMapId === gd.map.curMapId) this.tell(`您当前正处于${showName}，无需传送`);
    else if (travel(id)) this.closeUI();
  }

  /** Shows a line under the list for a while. */
  private tell(text: string): void {
    // The earlier timer has to go first. With lines at 0 and 1000 ms, it would hide the second at
    // 1500 instead of 2500.
    this.hideLine?.();
    this.txt_line.text = text;
    this.txt_line.visible = true;
    this.hideLine = clock.after(LINE_TIME, () => (this.txt_line.visible = false), this);
  }
}

class NpcDeliverItem1 extends skinned(ItemRendererBase<Destination>, 'NpcDeliverItem1Skin') {
  protected override toInitDataBase(): void {
    this.txt_name.text = this.data!.showName;
  }

  /** A lock shows whatever the list has chosen. */
  protected override setSelected(): void {
    // This tests the same `condition` as `choose`, so the lock agrees with what a tap will do.
    this.currentState = checkCondition(this.data?.condition) ? 'unlock' : 'lock';
  }
}
