/*
 * Sells packs that also give one item of the player's choice. Each draw turns the table rows and
 * the server's purchase data into offers, and an offer carries a choose function that opens the
 * panel shared by all cards. The panel keeps its pick to itself until it is confirmed, then the
 * page sends it to the server. A card shows the new choice only after gd.offers has it and the
 * page draws again.
 */
import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { GridFactory } from '#logic/items/GridFactory';
import type { GridData } from '#logic/items/GridData';
import { nameOf } from '#logic/items';
import { itemCount } from '#logic/text/items';
import { entries } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd } from '#registry';
import { itemCells } from '#ui/units/rewardCells';
import { choiceText, isSoldOut, money, type Offer } from '#ui/units/offers/Offer';
import { OfferRow } from '#ui/units/offers/OfferRow';
import { ActivityPage } from '#ui/activity/ActivityPage';
import { leavesFirst } from '#ui/framework/manager/innerParts';

type Pack = RowOf<'libaozixuan'>[number];

interface ChoiceOffer extends Offer {
  /** What the player has chosen; none before he has. */
  extra: string | undefined;
  choose(): void;
}

const choicesOf = ({ extraReward }: Pack): string[] => entries(extraReward, '|');

/** Counted from 0; -1 for none. */
function chosenOf(activityId: number, { id }: Pack): number {
  const choices = gd.offers.libaozixuanInfo[activityId]?.selectReward ?? [];
  // The server counts choices from 1, so a stored 3 becomes 2 here, and no entry becomes 0 - 1 =
  // -1.
  return (choices.find((choice) => choice?.key === id)?.value ?? 0) - 1;
}

/** A pack with its reward, and a place for what the player chooses besides. */
class ChoicePackCard extends skinned(OfferRow, 'ChoicePackCardSkin') {
  constructor() {
    super();
    this.grp_choice.cursor = 'pointer';
    onTap(this.grp_choice, () => {
      // A pack that is sold out no longer lets its choice be changed.
      if (this.data && !isSoldOut(this.data)) (this.data as ChoiceOffer).choose();
    });
  }

  protected override draw(offer: Offer): void {
    super.draw(offer);
    const { extra } = offer as ChoiceOffer;
    const isOpen = !isSoldOut(offer);
    this.choice.data = extra ? (itemCells(extra)[0] ?? null) : null;
    // While the pack can be bought, the item inside takes no taps of its own, so that they count
    // for the group and open the panel. Once sold out, the item answers for itself again.
    this.choice.interactiveChildren = !isOpen;
    this.img_add.visible = !extra && isOpen;
    this.txt_choice.text = choiceText(offer, !!extra);
  }
}

interface Option {
  cell: GridData;
  pick(): void;
}

/** An item to choose, with its name. */
class OptionCell extends skinned(ItemRenderer<Option>, 'OptionCellSkin') {
  constructor() {
    super();
    onTap(this, () => this.data?.pick());
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    this.item.data = this.data.cell;
    this.txt_name.text = nameOf(this.data.cell.itemId);
  }
}

/** Lets the player choose what a pack gives besides. */
class PackChoicePanel extends skinned(Component, 'PackChoicePanelSkin') {
  private pack: Pack | undefined;
  /**
   * A pick not yet confirmed; -1 while there is none.
   */
  private chosen = -1;

  constructor(private readonly confirm: (pack: Pack, place: number) => void) {
    super();
    this.visible = false;
    this.eventMode = 'static';
    this.list.itemRenderer = OptionCell;
    // Closing this way drops the pick, since confirm is not called.
    onTap(this.closeBtn, () => (this.visible = false));
    leavesFirst(this);
    onTap(this.btn_sure, () => {
      // The button closes the panel in any case, but without a pick nothing is sent.
      if (this.pack && this.chosen >= 0) this.confirm(this.pack, this.chosen);
      this.visible = false;
    });
  }

  /**
   * Starts from the choice already stored, so that it is marked when the panel opens; pick then
   * fills the list.
   */
  open(pack: Pack, chosen: number): void {
    this.pack = pack;
    this.visible = true;
    this.txt_price.text = `${money(pack.recharge, pack.money).rmb}元`;
    this.pick(chosen);
  }

  private pick(chosen: number): void {
    this.chosen = chosen;
    // The options are built anew on each pick, because the mark of the selected one is part of its
    // cell data.
    const options = (this.pack ? choicesOf(this.pack) : []).map((entry, place): Option => {
      const { itemId = 0, count = 1 } = itemCount(entry) ?? {};
      const pick = (): void => this.pick(place);
      // The item's own click and a tap elsewhere on the option share one function, so both choose
      // the same place.
      const look = { selected: place === chosen, isLongPressShowTip: true, clickCallback: pick };
      return { cell: Object.assign(GridFactory.createItemGridVo(itemId, null, count), look), pick };
    });
    this.list.show(options);
  }
}

/** Packs for money that also give one thing of the player's choice. */
export class ChoicePacksPage extends skinned(ActivityPage, 'ChoicePacksPageSkin') {
  static readonly showTypes = [20_008];
  protected override subjects = () => [gd.offers, gd.recharge];
  private readonly panel = new PackChoicePanel(({ id }, place) =>
    ActivityModel.ins().send248(this.row.id, id, place + 1),
  );

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = ChoicePackCard;
    Object.assign(this.addChild(this.panel), { horizontalCenter: 0, verticalCenter: 30 });
  }

  private offerOf(pack: Pack): ChoiceOffer {
    const { id, reward, recharge, money: rmb, count } = pack;
    const times = gd.offers.libaozixuanInfo[this.row.id]?.buyTimes ?? [];
    // A pack missing from the purchase list has not been bought: with a count of 3, all 3 are
    // left.
    const bought = times.find((one) => one?.key === id)?.value ?? 0;
    const chosen = chosenOf(this.row.id, pack);
    // An index of -1 finds nothing, so extra stays undefined and the offer below carries its
    // refusal.
    const extra = choicesOf(pack)[chosen];
    return {
      key: id,
      title: nameOf(itemCount(reward)?.itemId ?? 0),
      reward,
      price: money(recharge, rmb),
      bought,
      left: count - bought,
      total: count,
      activity: this.row,
      // Nothing is paid before the choice is made.
      refusal: extra ? undefined : '请先选择一个奖励',
      extra,
      choose: () => this.panel.open(pack, chosen),
    };
  }

  protected override draw(): void {
    // Before the server has answered, every pack would look unbought and without a choice, so the
    // list stays empty until then.
    const isTold = !!gd.offers.libaozixuanInfo[this.row.id];
    // Packs whose conditions do not hold are left out altogether rather than shown as closed.
    const packs = (cm.libaozixuan[this.row.id] ?? []).filter(({ conditions }) => checkCondition(conditions));
    this.list.show(isTold ? packs.map((pack) => this.offerOf(pack)) : []);
  }
}
