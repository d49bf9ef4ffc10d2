/*
 * Shows one ranking at a time, with its tabs, a filter by career, the player's own place and the
 * outfit of whoever is chosen. `turnTo` settles the kind, asks for its list and draws at once from
 * what `gd.rank` holds. `draw` filters and numbers the entries, and when the list is a new one it
 * looks at the first player. `look` sends the request for his details, and `drawOutfit` shows them
 * when the player in `gd.rank.viewed` is the one chosen. `shown` and `chosen` carry this between
 * draws.
 */
import { E_LookOtherPlayer_From } from '#data/social/ChatData';
import type { RankEntry } from '#data/social/RankData';
import { checkCondition } from '#logic/conditions/check';
import { getCareerName } from '#logic/text/texts';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { launchSettings } from '#platform/Vars';
import { cm, gd, ncm, uim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { BlueVipComponent } from '#ui/framework/widgets/BlueVipComponent';
import { openMenu } from '#ui/units/common/openMenu';
import { OtherRolePop_zb } from '../character/OtherRolePop';
import { AURAS, type RankKind, rankKinds } from './rankKinds';

const VIEW = 609;
/**
 * How long after a look the outfit is checked again; until then the former player may still be
 * standing there.
 */
const ANSWER = 500;
/**
 * The index is the career's number in the entries, and 0 lets everybody through, so the order must
 * stay.
 */
const careers = ['全部', '战士', '法师', '道士'] as const;
/** Rows of `global` with the conditions of two kinds. */
const gates: Readonly<Record<number, number>> = { 16: 46048, [AURAS]: 41723 };
const isOpen = (kind: number): boolean => checkCondition(cm.global[gates[kind] ?? 0]?.value);
/** The stored text whose fields tell, by kind, whether looks may leave the preview's frame. */
const UNCLIPPED = 2;
/**
 * On this channel the membership badge is taken from `extraBean` instead of `bean`; it is text
 * because the channel is turned into text before comparing.
 */
const OWN_BADGES = '155';

interface Place {
  rank: number;
  entry: RankEntry;
  kind: RankKind;
}

class RankRow extends skinned(ItemRenderer<Place>, 'RankPlaceSkin') {
  private readonly badge = this.grp_badge.addChild(new BlueVipComponent());

  protected override dataChanged(): void {
    if (!this.data) return;
    const { rank, entry, kind } = this.data;
    // Ranks 1 to 3 get a medal and no number; from 4 on it is the other way round. Both are set
    // each time, so a reused row keeps nothing of its former place.
    this.img_medal.source = rank <= 3 ? `medal_${rank}` : null;
    this.txt_rank.text = rank <= 3 ? '' : rank;
    this.txt_name.text = entry.name;
    this.txt_name.textStyle = entry.uid.equals(gd.player.uid) ? 'good' : 'text';
    this.txt_career.text = getCareerName(entry.career ?? 0);
    this.txt_other.text = kind.value(entry);
    const member = String(launchSettings().channel) === OWN_BADGES ? entry.extraBean : entry.bean;
    // An entry without membership data falls back to these defaults, which also clear the badge of
    // a reused row.
    const { isMember = false, level = 0, yearPay = false, luxury = false } = member ?? {};
    this.badge.setdata(isMember, level, yearPay, luxury);
  }
}

/** The rankings, with what the chosen player wears. */
export class RankPanel extends skinned(UIBase<number>, 'RankPanelSkin') {
  protected override subjects = () => [gd.worn, gd.viewed, gd.kept, gd.rank];
  private kind = rankKinds[0]!;
  private career = 0;
  /**
   * The uid as text, since uids are objects and `===` would compare identity; empty means that
   * nobody is chosen.
   */
  private chosen = '';
  /**
   * The list of the last draw, compared by identity. Setting it to undefined makes the next draw
   * start from the top again.
   */
  private shown: readonly RankEntry[] | undefined;
  private readonly outfit = new OtherRolePop_zb();

  protected override myCreated(): void {
    this.grp_zb.addChild(this.outfit);
    this.list.itemRenderer = RankRow;
    this.list.onItemTap(({ item }) => this.look((item as Place).entry));
    this.tabs.onChoose((kind) => this.turnTo(kind));
    onTap(this.btn_career, () => this.chooseCareer());
    onTap(this.btn_role, () => {
      const place = this.list.selectedItem as Place | undefined;
      if (place) gd.chat.sendGetPlayerInfo(place.entry.uid, E_LookOtherPlayer_From.rank_btn);
    });
    this.btn_hide.onChange((clipped) => {
      // The switch says clipped while the store says unclipped, so the value is turned round here
      // and again in `drawOutfit`.
      gd.kept.setSelectValue(UNCLIPPED, this.kind.kind, !clipped);
      this.outfit.grp_main.clip = clipped;
    });
  }

  override refr(): void {
    gd.kept.initSelected();
    const asked = this.opd.data ?? this.kind.kind;
    // The tab for auras appears when the window was asked for that kind; the others need their
    // condition met.
    const tabs = rankKinds.filter(({ kind }) => (kind === AURAS ? asked === AURAS : isOpen(kind)));
    this.tabs.show(tabs.map(({ kind, name }) => ({ key: kind, name })));
    this.tabs.chosen = asked;
    this.turnTo(asked);
  }

  private turnTo(kind: number): void {
    this.kind = rankKinds.find((one) => one.kind === kind) ?? this.kind;
    // Kinds without careers hide the button, so a filter left over from the last tab would drop
    // entries with no way to undo it.
    if (!this.kind.careers) this.career = 0;
    this.shown = undefined;
    if (isOpen(kind)) gd.rank.ask(kind);
    else ncm.err('开服第2天开启');
    this.draw();
  }

  protected override draw(): void {
    const { kind, heading, careers: hasCareers } = this.kind;
    const all = isOpen(kind) ? (gd.rank.lists[kind] ?? []) : [];
    const kept = all.filter(({ career }) => this.career === 0 || career === this.career);
    // Ranks are counted after the filter. With careers 1, 2, 2 and a filter for 2, the last player
    // is second and not third.
    const places = kept.map((entry, i): Place => ({ rank: i + 1, entry, kind: this.kind }));
    this.txt_other.text = heading;
    this.btn_career.visible = !!hasCareers;
    this.btn_career.label = careers[this.career] ?? '';
    this.list.show(places);
    const own = places.find(({ entry }) => entry.uid.equals(gd.player.uid));
    this.txt_own.text = `我的排名：${own?.rank ?? '未上榜'}`;
    this.txt_none.visible = places.length === 0;
    this.btn_role.visible = this.btn_hide.visible = places.length > 0;
    // A redraw with the same list keeps the scroll position and the choice. While a kind has no
    // list, `all` is a fresh empty array on each draw, so the choice is simply cleared again.
    if (all !== this.shown) {
      this.shown = all;
      this.scroller.scrollTo({ v: 0 });
      // Cleared before the first entry is looked at, so an empty list leaves nobody chosen.
      this.chosen = '';
      if (places[0]) this.look(places[0].entry);
    }
    // Comes after the block above, which may have chosen somebody new. If the chosen player isn't
    // among the places, the index is -1.
    this.list.selectedIndex = places.findIndex(({ entry }) => entry.uid.toString() === this.chosen);
    this.drawOutfit();
  }

  /** Whoever is asked for stands there once his details have come. */
  private drawOutfit(): void {
    // Answers may come late or out of order, so the viewed player has to match the chosen one
    // before he is shown.
    const isThere = !!this.chosen && gd.rank.viewed?.toString() === this.chosen;
    if (isThere) this.outfit.show(null);
    this.outfit.visible = isThere;
    this.btn_hide.selected = this.outfit.grp_main.clip = !gd.kept.getSelectValue(UNCLIPPED, this.kind.kind);
  }

  private look({ uid }: RankEntry): void {
    this.chosen = uid.toString();
    gd.chat.sendGetPlayerInfo(uid, E_LookOtherPlayer_From.rank_look);
    // Nobody answers for who has left: the one before doesn't stand there in his place.
    clock.after(ANSWER, () => this.inView && this.drawOutfit(), this);
  }

  private chooseCareer(): void {
    const acts = careers.map((caption, career) => ({
      caption,
      run: () => {
        // The stored list is the same object as before, so `shown` has to be reset for the draw to
        // look at the first player of this career.
        this.career = career;
        this.shown = undefined;
        this.draw();
      },
    }));
    openMenu(acts, this.btn_career);
  }

  protected override closed(): void {
    this.outfit.hide();
    uim.hide(VIEW);
  }
}
