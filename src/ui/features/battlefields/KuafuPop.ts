/*
 * Builds a window with three pages: tabs of battlefields, a shop, and tabs of other worlds. Names
 * and places of the inner tabs come from config tables, where `index` groups several rows under
 * one tab. An inner panel hands the number of its tab to the page as `UIData`, and the page of a
 * world reads it back from `opd.data` to find its rows. What the player picks among those rows is
 * kept in `places.chosen`, and a new choice redraws the page.
 */
import { StoreData } from '#data/trade/StoreData';
import { checkCondition } from '#logic/conditions/check';
import { Html } from '#logic/Html';
import { Lang } from '#logic/Lang';
import { challenge } from '#logic/links';
import { fields, numberAt } from '#logic/text/joined';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, type WindowArgs } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { TabCommon } from '#ui/framework/TabCommon';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import { ViewHint } from '#ui/framework/ViewHint';
import { allowanceAt } from '#ui/units/bosses/allowanceAt';
import { rewardCells } from '#ui/units/rewardCells';
import { ShopPage } from '../shop/ShopPage';
import { BattlefieldPage } from './BattlefieldPage';
import { battlefields, KuafuZhanchangRadioType } from './battlefields';
import { choosePlace } from './chooseField';
import { KuafuChiBiZhiZhanPanel } from './RiftPage';

/** Fields on which servers meet, marked as such. */
const MARKED = ['上古遗迹', '无双神兵城'];

/**
 * The check runs before the flag is read. The window and its tab of battlefields both use this
 * function, so their dots agree.
 */
function staminaWaits(): boolean {
  gd.rewardDots.checkKuafuHint();
  return gd.rewardDots.kuafuHint;
}

/** The names of tabs at the places of their kinds. */
function namesOf(rows: Readonly<Record<number, { index: number; namebtn: string }>>): string[] {
  // The first row of an index names the tab, and later rows with that index change nothing.
  // Indexes 0 and 2 alone leave a hole at 1, which `Array.from` visits and fills with an empty
  // name, so a position in the result stays equal to the kind.
  const names: string[] = [];
  for (const { index, namebtn } of Object.values(rows)) names[index] ??= namebtn;
  return Array.from(names, (name) => name ?? '');
}

/** A tab for each battlefield that the hero may visit. */
class KuafuZhanchangPanel extends TabCommon {
  override radioName = namesOf(cm.kuafuzhanchang);
  /**
   * `battlefields` has no entry for kind 0, so the spread leaves the page of the rift in place.
   */
  override pages = {
    [KuafuZhanchangRadioType.chibizhizhan]: KuafuChiBiZhiZhanPanel,
    ...Object.fromEntries(Object.keys(battlefields).map((kind) => [kind, BattlefieldPage])),
  };
  override tabDots = { [KuafuZhanchangRadioType.chibizhizhan]: staminaWaits };
  protected override subjects = () => [gd.angler, gd.task, gd.kuafu];
  private readonly badges = new ViewHint();

  override checkAddItem(kind: number): boolean {
    // The kind is used as a row key here, not as an index: of several rows that share one index,
    // only the row keyed by the kind decides whether the tab is there.
    return checkCondition(cm.kuafuzhanchang[kind]?.conditions);
  }

  override pageData(kind: number): WindowArgs {
    return new UIData(kind);
  }

  override updaRedHint(): void {
    super.updaRedHint();
    for (const [kind, name] of this.radioName.entries()) {
      const tab = this.radioList?.tabOf(kind);
      // The badge hangs on the shown name, so a name changed in the table must be changed in
      // `MARKED` too.
      if (MARKED.includes(name)) this.badges.updateHint(tab, true, -64, -13, 'kuafu');
    }
  }

  override dispose(): void {
    super.dispose();
    this.badges.dispose();
  }
}

/** A world beyond: its two sides, and the way there. */
class KuaFuYiJieWuXiaPanel extends skinned(UIBase<number>, 'KuaFuYiJieWuXiaPanelSkin') {
  protected override subjects = () => [gd.bossChallengeData];

  private get worlds() {
    const kind = Number(this.opd.data ?? 0);
    // Rows keep the order of the table, which for whole-number keys is rising; `refr` relies on it
    // when it looks for the last open world.
    return Object.values(cm.kuafuyijie).filter(({ index }) => index === kind);
  }

  private get row() {
    // Without a valid choice the first world stands in, so this is undefined only when the kind
    // has no rows.
    return this.worlds.find(({ id }) => id === this.places.chosen) ?? this.worlds[0];
  }

  protected override myCreated(): void {
    super.myCreated();
    // The row is looked up at the tap, so the button follows the latest choice.
    onTap(this.btn_go, () => challenge(this.row?.deliverid));
    this.own(this.places.onChoose(() => this.redraw()));
  }

  override refr(): void {
    super.refr();
    // The last world whose conditions hold is chosen. If none holds, the choice is cleared and
    // `row` falls back to the first.
    this.places.chosen = this.worlds.findLast(({ conditions }) => checkCondition(conditions))?.id;
  }

  protected override draw(): void {
    choosePlace(this.places, this.worlds);
    const { itemid, effect, tips } = this.row ?? {};
    // `tips` joins one text id for each side: with '5|6', side 1 looks up text 6. A missing id
    // gives an empty text.
    const text = (side: number): string => {
      const id = numberAt(tips, side, '|');
      return id ? Lang.getId(id) : '';
    };
    this.list_rwd0.show(rewardCells(fields(itemid, '|')[0]));
    this.list_rwd1.show(rewardCells(fields(itemid, '|')[1]));
    this.allowance.show(this.row && allowanceAt(this.row.deliverid, 0));
    // A single world has no tab that names it.
    const isAlone = Object.values(cm.kuafuyijie).every(({ index }) => index === this.row?.index);
    this.txt_world.text = isAlone ? (this.row?.namebtn ?? '') : '';
    this.effect0.model = numberAt(effect, 0, '|');
    this.effect1.model = numberAt(effect, 1, '|');
    this.txt_desc0.textFlow = Html.toEle(text(0));
    this.txt_desc1.textFlow = Html.toEle(text(1));
  }
}

/** A tab for each world beyond. */
class KuafuYiJiePanel extends TabCommon {
  override radioName = namesOf(cm.kuafuyijie);
  override pages = { 0: KuaFuYiJieWuXiaPanel };
  protected override subjects = () => [gd.angler, gd.task];

  override checkAddItem(kind: number): boolean {
    return checkCondition(cm.kuafuyijie[kind]?.conditions);
  }

  override pageData(kind: number): WindowArgs {
    return new UIData(kind);
  }
}

/**
 * These numbers are positions in `radioName` and `pages` of the window below, so all three must
 * keep the same order.
 */
const KuafuRadioType = { zhanchang: 0, shangdian: 1, yijie: 2 } as const;

/** Where players of several servers meet. */
export class KuafuPop extends PopCommon {
  override radioName = ['战场', '商店', '异界'];
  override pages = [KuafuZhanchangPanel, ShopPage, KuafuYiJiePanel];
  override tabDots = { [KuafuRadioType.zhanchang]: staminaWaits };
  protected override subjects = () => [gd.angler, gd.kuafu];

  override pageData(page: number): WindowArgs | null {
    // The shop needs to know which store to show; the other pages keep the data of the base class.
    return page === KuafuRadioType.shangdian ? new UIData(StoreData.Store_kuafu) : super.pageData(page);
  }
}
