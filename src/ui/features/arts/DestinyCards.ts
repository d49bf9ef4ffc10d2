/*
 * Shows the destiny cards of one continent at a time, with the means to activate them and to claim
 * the continent's title. Taps send requests through LinggentianmingModel; the view draws again
 * when gd.linggentianmingData or the bag reports a change. draw hands each card its id and whether
 * it is only looked at, and the card reads its own state from gd. LinggenLifeShow reuses all of it
 * without requests or buttons.
 */
import { ItemColumn } from '#config/rows/item';
import { getAttr } from '#logic/text/attributeText';
import { GridFactory } from '#logic/items/GridFactory';
import { Html } from '#logic/Html';
import { nameOf } from '#logic/items';
import { LinggentianmingModel } from '#net/models/LinggentianmingModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { ViewHint } from '#ui/framework/ViewHint';
import { dressButton, showSource } from '#ui/units/common/Act';
import { ChatAnnounce } from '#ui/units/people/ChatAnnounce';
import { celebrate } from '#ui/units/common/celebrate';

/**
 * Cards and titles share these two states.
 */
const [READY, ACTIVE] = [1, 2];
const continents = (): number[] => Object.keys(cm.linggentianming).map(Number);

interface Card {
  id: number;
  /** It is only looked at. */
  isShown?: boolean;
}

/** A destiny card: faint until the hero has activated it. */
class DestinyCard extends skinned(ItemRenderer<Card>, 'DestinyCardSkin') {
  private readonly dots = new ViewHint();

  /**
   * The tap reads this.data when it happens, so it acts for the card that is shown at that moment.
   */
  constructor() {
    super();
    onTap(this.btn, () => {
      const { id = 0 } = this.data ?? {};
      LinggentianmingModel.ins().send2(id);
      // The request goes out in either case; without the card in the bag, the player is also shown
      // where to get it.
      if (gd.bag.getCount(id, true) === 0) showSource({ price: `${id}#1` });
    });
    this.own(() => this.dots.dispose());
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    const { id, isShown = false } = this.data;
    const state = gd.linggentianmingData.getCanlockById(id);
    this.item.data = GridFactory.createItemGridVo(id, null, 1);
    this.txt_name.text = nameOf(id);
    this.light.visible = this.img_ylq.visible = state === ACTIVE;
    this.item.alpha = state === ACTIVE ? 1 : 0.6;
    this.txt_gains.textFlow = Html.toEle(
      getAttr(cm.item[id]?.[ItemColumn.attributes], { colour: 4013, nameColour: 4007 }),
    );
    const held = gd.bag.getCount(id, true);
    // The button and the count belong together: both go once the card is active, or when it is
    // only looked at.
    this.btn.visible = this.txt_held.visible = !isShown && state !== ACTIVE;
    this.txt_held.textFlow = Html.toEle(`拥有：${Html.str1(`${held}/1`, held > 0 ? 4013 : 4012)}`);
    this.dots.updateHint(this.btn, !isShown && state === READY);
  }
}

/** The destiny cards of a continent, and the title for all of them. */
export class LinggenLifeUpView extends skinned(UIBase, 'DestinyPageSkin') {
  protected override subjects = () => [gd.linggentianmingData, gd.bag];
  /**
   * A subclass sets its value only after this constructor has run, so read it in refr or draw, not
   * in a constructor or field initialiser.
   */
  protected readonly isShown: boolean = false;
  /**
   * How many cards were active at the last draw; -1 means that nothing has been drawn yet.
   */
  private active = -1;

  protected override myCreated(): void {
    this.list_item.itemRenderer = DestinyCard;
    this.tabs.onChoose(() => this.draw());
    this.own(this.txt_info.onLink((link, { global }) => ChatAnnounce.onLink(link, global)));
    onTap(this.btn_up, () => LinggentianmingModel.ins().send3(this.tabs.chosen ?? 1));
  }

  override refr(): void {
    if (!this.isShown) LinggentianmingModel.ins().send1();
    // The second argument of the opening names the continent; a missing one, a zero or one that is
    // no number leads to 1.
    this.tabs.chosen = Number(this.opd.args[1]) || 1;
  }

  protected override draw(): void {
    const { linggentianmingData: data } = gd;
    this.tabs.show(
      continents().map((key) => {
        const canActivate = (cm.linggentianming[key] ?? []).some(
          ({ id }) => data.getCanlockById(id) === READY,
        );
        // A tab gets its dot for a card that can be activated or for the title, so a continent can
        // call even when all its cards are active.
        const dot = !this.isShown && (canActivate || data.canChenghaoByType(key) === READY);
        return { key, name: `第${key}大陆`, dot };
      }),
    );
    const area = this.tabs.chosen ?? 1;
    const cards = cm.linggentianming[area] ?? [];
    this.list_item.show(cards.map(({ id }) => ({ id, isShown: this.isShown })));
    this.txt_info.textFlow = Html.toEle(cm.linggentianmingGoal[area]?.tips);
    const title = data.canChenghaoByType(area);
    this.btn_up.visible = !this.isShown;
    const caption = title === ACTIVE ? '已激活' : '激活称号';
    // run stays empty because the tap handler set in myCreated sends the request.
    dressButton(this.btn_up, title === READY ? { caption, run: () => {} } : { caption });
    this.updateHint(this.btn_up, !this.isShown && title === READY);
    const active = data.getHasNum();
    // Celebrates growth only: going from 5 to 6 bursts, while the first draw, from -1 to 5, does
    // not.
    if (this.active >= 0 && active > this.active) celebrate(this.list_item, 'celebrate/burst');
    this.active = active;
  }
}

/** The same to look at. */
export class LinggenLifeShow extends LinggenLifeUpView {
  protected override readonly isShown = true;
}
