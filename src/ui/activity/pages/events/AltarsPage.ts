/*
 * Lets players offer items at altars and shows how far the whole server has come towards the boss.
 * `standingOf` joins an altar's row with the bag and the server's count; rows, dialog and page all
 * reckon from it. A tap on a row opens the one dialog that the page owns, and its choice goes to
 * the server through the callback given to the constructor. When the bag or the event changes, the
 * page redraws its rows, its total and the dialog if that is open.
 */
import type { RowOf } from '#config/tables';
import { Html } from '#logic/Html';
import { nameOf } from '#logic/items';
import { itemCount } from '#logic/text/items';
import { ActivityModel } from '#net/models/ActivityModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd } from '#registry';
import { ViewHint } from '#ui/framework/ViewHint';
import { marquee } from '#ui/framework/widgets/ScrollerLabel';
import { itemCells, rewardCells } from '#ui/units/rewardCells';
import { ActivityPage } from '#ui/activity/ActivityPage';
import { leavesFirst } from '#ui/framework/manager/innerParts';

type Altar = RowOf<'landopen4'>[number];

/** The altars of the event stand under this key. */
const EVENT = 1;
const NAME_WIDTH = 130;
const BOSS = ['未召唤', '已召唤', '已击杀'];

interface Standing {
  altar: Altar;
  itemId: number;
  /** Items for one offering, and those that the hero has. */
  each: number;
  held: number;
  /** Offerings of the whole server. */
  made: number;
  isFull: boolean;
  /** Asks how many offerings it shall be. */
  offer?(): void;
}

/**
 * `made` may exceed `altar.count`, since nothing is cut off here; callers cap it where they need
 * to. A cost that cannot be read gives item 0 with one piece for each offering.
 */
function standingOf(altar: Altar): Standing {
  const { itemId = 0, count: each = 1 } = itemCount(altar.needItems) ?? {};
  const made = gd.eventBosses.getRenHuangJiSiCount(altar.order);
  return { altar, itemId, each, held: gd.bag.getCount(itemId, true), made, isFull: made >= altar.count };
}

/** What is offered at an altar, how far it is, and what the offering brings. */
class AltarRow extends skinned(ItemRenderer<Standing>, 'AltarRowSkin') {
  private readonly dots = new ViewHint();

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.own(() => this.dots.dispose());
    // The data is read at the tap, so a row that was given another altar meanwhile offers at the
    // new one.
    onTap(this.btn, () => this.data?.offer?.());
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    const { altar, itemId, each, held, made, isFull } = this.data;
    const name = nameOf(itemId);
    this.item.data = itemCells(`${itemId}#1`)[0] ?? null;
    // Rows are drawn again with each change of the bag. The name is set back and its scrolling
    // started again just when the text differs, or it would jump to the start each time.
    if (this.txt_name.text !== name) {
      this.txt_name.x = 0;
      this.txt_name.text = name;
      marquee(this.txt_name, NAME_WIDTH);
    }
    this.txt_each.text = `每次${each}个`;
    // The bar counts items, not offerings. With 10 offerings of 5 items and 12 made, it stands
    // full at 50 of 50, while its label tells 60/50.
    this.bar.maximum = altar.count * each;
    this.bar.value = Math.min(made, altar.count) * each;
    this.bar.labelFunction = () => `${made * each}/${altar.count * each}`;
    this.reward.data = rewardCells(altar.reward)[0] ?? null;
    // The button depends on the items alone, so a full altar can still be offered at; the hint on
    // it goes out once the altar is full.
    const canOffer = held >= each;
    this.btn.visible = canOffer;
    this.txt_lack.visible = !canOffer;
    this.img_full.visible = isFull;
    this.dots.updateHint(this.btn, canOffer && !isFull);
  }
}

/** Asks how many offerings somebody wants to make. */
class OfferingDialog extends skinned(Component, 'OfferingDialogSkin') {
  private altar: Altar | undefined;

  constructor(private readonly offered: (altar: Altar, count: number) => void) {
    super();
    this.visible = false;
    this.eventMode = 'static';
    onTap(this.closeBtn, () => this.close());
    leavesFirst(this, () => this.close());
    onTap(this.btn_sure, () => this.offer());
  }

  /**
   * The dialog must be visible before `draw`, which returns at once while it is hidden.
   */
  open(altar: Altar): void {
    this.altar = altar;
    this.visible = true;
    const { made } = standingOf(altar);
    // Proposes what the altar still lacks: with 7 of 10 made that is 3, and for a full altar 1.
    // `draw` then lowers it to what the player can pay.
    this.draw(Math.max(1, altar.count - made));
  }

  close(): void {
    this.visible = false;
  }

  /** The bag or the altar has changed; `count` sets the choice anew. */
  draw(count?: number): void {
    if (!this.altar || !this.visible) return;
    const { itemId, each, held } = standingOf(this.altar);
    // Whole offerings only: 23 items at 5 each make 4.
    const most = Math.floor(held / each);
    this.item.data = itemCells(`${itemId}#1`)[0] ?? null;
    this.txt_held.text = `拥有${held}  可提交${most}次`;
    // With too few items the range is 0 to 0; otherwise it starts at 1. Without `count` the
    // player's own choice is kept, but lowered when the bag no longer covers it.
    this.picker.setRange(Math.min(1, most), most, Math.min(count ?? this.picker.value, most));
    this.picker.enough = most;
  }

  /**
   * A choice of 0 sends nothing, yet the dialog closes just the same.
   */
  private offer(): void {
    const count = this.picker.value;
    if (this.altar && count > 0) this.offered(this.altar, count);
    this.close();
  }
}

/** The whole server offers at altars; when all are full, a boss comes. */
export class AltarsPage extends skinned(ActivityPage, 'AltarsPageSkin') {
  static readonly showTypes = [221];
  protected override readonly rulesId = 2758;
  protected override subjects = () => [gd.eventBosses, gd.bag];
  private readonly dialog = new OfferingDialog(({ phase, order }, count) =>
    ActivityModel.ins().send215(this.row.id, phase, order, count),
  );

  protected override myCreated(): void {
    super.myCreated();
    Object.assign(this.addChild(this.dialog), { horizontalCenter: 0, verticalCenter: 30 });
    this.list.itemRenderer = AltarRow;
  }

  override refr(): void {
    super.refr();
    ActivityModel.ins().send236(this.row.id);
  }

  protected override draw(): void {
    // `toSorted` works on a copy, so the shared table keeps its order.
    const altars = (cm.landopen4[EVENT] ?? []).toSorted((a, b) => a.order - b.order);
    const standings = altars.map((altar) => ({ ...standingOf(altar), offer: () => this.dialog.open(altar) }));
    // Full altars sink to the end. The sort is stable, so within both halves the altars keep their
    // order.
    this.list.show(standings.toSorted((a, b) => Number(a.isFull) - Number(b.isFull)));
    // An offering weighs as much as the `degree` of its altar. Take one altar with count 10,
    // degree 2 and 12 made, and one with count 5, degree 4 and 1 made: the whole is 20 + 20 = 40,
    // and what is made is 20 + 4 = 24.
    const sum = (valueOf: (one: Standing) => number): number =>
      standings.reduce((all, one) => all + valueOf(one) * one.altar.degree, 0);
    const all = sum(({ altar }) => altar.count);
    // What lies on one altar beyond its measure fills no other.
    const made = sum((one) => Math.min(one.made, one.altar.count));
    // Kept at 1 or more, so that the bar has a range even without altars.
    this.bar.maximum = Math.max(1, all);
    this.bar.value = Math.min(made, all);
    this.bar.labelFunction = () => `${made}/${all}`;
    this.txt_boss.textFlow = Html.toEle(`首领：${BOSS[gd.eventBosses.renHuangBossState] ?? ''}`);
    // Called without a count, so an open dialog takes up the new stock and keeps the player's
    // choice; a closed one ignores it.
    this.dialog.draw();
  }
}
