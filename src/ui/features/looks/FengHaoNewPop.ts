/*
 * Shows the titles that materials buy as a row of cards that can be turned by arrows or swipes.
 * The rank in gd.cuitiData is the title held, looked is the one the player has turned to, and
 * middle decides between them. A turn changes looked and lets the cards glide, while drawKey sets
 * them in place at once and forgets looked when the rank has risen. The step to buy follows the
 * rank alone, so looking ahead doesn't change what is bought.
 */
import { checkCondition } from '#logic/conditions/check';
import { Global } from '#logic/globals';
import { Html } from '#logic/Html';
import { inOrder, lastReached, nextRow } from '#logic/rows';
import { getAttr } from '#logic/text/attributeText';
import { fields } from '#logic/text/joined';
import type { RowOf } from '#config/tables';
import { CuitiModel } from '#net/models/CuitiModel';
import { Ease } from '#platform/services/ease';
import { Tween } from '#platform/services/Tween';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { onDrag, onTap } from '#platform/ui/touch';
import { cm, gd, ncm, uim } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { UIData } from '#ui/framework/UIData';
import { rules } from '#ui/units/common/rules';
import type { Step } from '#ui/units/growth/Gains';
import { GrowthPage } from '#ui/units/growth/GrowthPage';

const RULES = 2802;
const [TALENTS, TITLES] = [389, 558];
/** The rank of who has no title yet. */
const NONE = 1;
/** How far ahead the player may look. */
const AHEAD = 2;
const TURN = 450;
const SWIPE = 30;
/** Where the cards stand: before the left one, left, in the middle, right, and after it. */
const PLACES = [
  { x: 40, y: 270, scale: 0.1 },
  { x: 65, y: 285, scale: 0.55 },
  { x: 250, y: 300, scale: 0.7 },
  { x: 435, y: 285, scale: 0.55 },
  { x: 460, y: 270, scale: 0.1 },
] as const;

/**
 * Careers count from 1, so career 2 takes the second name in nameTop. A missing row or name gives
 * an empty text.
 */
const nameOf = (row: RowOf<'fenghao_fugu'> | undefined): string =>
  fields(row?.nameTop)[gd.player.career - 1] ?? '';

/** The points that a title brings, and the tier that all points reach with them. */
function noteOf({ gainPoint }: RowOf<'fenghao_fugu'>): string {
  const { hasPoint } = gd.cuitiData;
  // Compares the tier before and after the gain. With tiers at 10 and 20 points, 18 held and 3
  // gained, 21 reaches the second tier and the note names it; from 12 to 15 nothing is added.
  const tierAt = (points: number) => lastReached(cm.cuitiDanYaocfgs, ({ count }) => count <= points);
  const tier = tierAt(hasPoint + gainPoint);
  const isNew = tier && tier !== tierAt(hasPoint);
  return `升级获得天赋点：${gainPoint}${isNew ? `\n丹灵之心升到${tier.id}阶：\n${getAttr(tier.attribute)}` : ''}`;
}

/** The card of a title. */
class TitleCard extends skinned(Component, 'TitleCardSkin') {
  constructor(readonly rank: number) {
    super();
    // Makes the card scale about its middle. The size has to be known by then, so this follows the
    // base constructor.
    this.origin.set(this.width / 2, this.height / 2);
  }

  show(): void {
    const row = cm.fenghao_fugu[this.rank];
    const held = gd.cuitiData.danyaoData?.fengHaoId ?? NONE;
    // Behind the last title stands that there is none.
    this.txt_name.text = row ? nameOf(row) : '封号已满级';
    this.img_title.source = row && (row.resource || `honour_${this.rank}`);
    this.img_held.visible = this.rank <= held;
    this.alpha = this.rank <= held ? 1 : 0.75;
  }
}

/** Titles that materials buy one by one; each brings talent points. */
class HonourPage extends skinned(GrowthPage, 'HonourPageSkin') {
  protected override subjects = () => [gd.cuitiData, gd.bag];
  private readonly cards = new Map<number, TitleCard>();
  /** The title in the middle; none: that of the hero. */
  private looked: number | undefined;
  private held = 0;

  protected override myCreated(): void {
    super.myCreated();
    CuitiModel.ins().send4();
    onTap(this.btn_left, () => this.turn(-1));
    onTap(this.btn_right, () => this.turn(1));
    onTap(this.btn_fenghaotianfu, () => uim.show(TALENTS, new UIData(null, TITLES)));
    rules(this.btn_help, RULES);
    let from = 0;
    onDrag(this.group_touch, {
      start: ({ x }) => void (from = x),
      end: ({ x }) => {
        // From 200 to 160 is 40 to the left, more than SWIPE, and turns to the next title. A move
        // of 30 or less does nothing.
        if (Math.abs(x - from) > SWIPE) this.turn(x < from ? 1 : -1);
      },
    });
  }

  private get rank(): number {
    return gd.cuitiData.danyaoData?.fengHaoId ?? NONE;
  }

  private get middle(): number {
    // Whoever has no title yet looks at the first one that can be bought, 2; with rank 5 the
    // middle is 5.
    return this.looked ?? Math.max(this.rank, NONE + 1);
  }

  private isShown(rank: number): boolean {
    // With rank 5 the titles 2 to 7 may stand in the middle, as far as they have rows. The card
    // behind the last title has none, so it can't be turned to.
    return rank > NONE && rank <= this.rank + AHEAD && !!cm.fenghao_fugu[rank];
  }

  private turn(by: number): void {
    if (!this.isShown(this.middle + by)) return;
    this.looked = this.middle + by;
    this.place(TURN);
    this.drawArrows();
  }

  protected override stepOf(): Step | undefined {
    const now = cm.fenghao_fugu[this.rank];
    const next = nextRow(cm.fenghao_fugu, now);
    // Until the data has come there is no step, because NONE would otherwise pass for the hero's
    // true rank.
    if (!gd.cuitiData.danyaoData) return undefined;
    return {
      now,
      next,
      note: next && noteOf(next),
      deal: { caption: '提升封号', price: next?.material, run: () => CuitiModel.ins().send9() },
    };
  }

  protected override drawKey(): void {
    const { rank } = this;
    const row = cm.fenghao_fugu[rank];
    // The title has risen while the player looked on.
    if (this.held > 0 && rank > this.held) {
      // held is 0 until the first draw is done, so that draw announces nothing. Clearing looked
      // brings the new title to the middle.
      ncm.show(`获得天赋${row?.gainPoint ?? 0}点`, Html.New101);
      this.looked = undefined;
    }
    this.held = rank;
    const areOpen = checkCondition(cm.global[Global.TALENTS_OPEN]?.value);
    this.btn_fenghaotianfu.visible = areOpen;
    this.updateHint(this.btn_fenghaotianfu, areOpen && gd.cuitiData.getFenghaoTianfuHint());
    this.txt_none.visible = rank <= NONE;
    this.place(0);
    this.drawArrows();
  }

  /** Puts the cards about the one in the middle. */
  private place(time: number): void {
    // Adding 1 skips the rank NONE and makes room for the card behind the last title: ids 1 to 4
    // give cards 2 to 5.
    const ranks = inOrder(cm.fenghao_fugu).map(({ id }) => id + 1);
    for (const id of ranks) {
      // With 5 in the middle, card 3 takes the first place, 5 the third and 7 the last. Cards
      // further off have no place and are disposed of.
      const spot = PLACES[id - this.middle + 2];
      const known = this.cards.get(id);
      if (!spot || id > this.rank + AHEAD) {
        known?.dispose();
        this.cards.delete(id);
        continue;
      }
      const card = known ?? this.grp_cards.addChild(new TitleCard(id));
      this.cards.set(id, card);
      card.show();
      // Cards two steps away are placed but not shown, which gives them a spot to glide in from at
      // the next turn.
      card.visible = Math.abs(id - this.middle) < 2;
      card.zIndex = -Math.abs(id - this.middle);
      const { x, y, scale } = spot;
      const goal = { x: x + 24 - card.width / 2, y: y - 50 - card.height / 2 };
      // A new card has no earlier spot to glide from, so it is set directly even during a turn.
      if (time === 0 || !known) {
        card.position.set(goal.x, goal.y);
        card.scale.set(scale * 1.3);
        continue;
      }
      // Position and scale belong to two objects, so each gets a tween of its own with the same
      // time and easing.
      Tween.get<TitleCard>(card, { replace: true }).to(goal, time, Ease.cubicOut);
      Tween.get(card.scale, { owner: card, replace: true }).to(
        { x: scale * 1.3, y: scale * 1.3 },
        time,
        Ease.cubicOut,
      );
    }
    this.txt_name.text = nameOf(cm.fenghao_fugu[this.middle]);
  }

  private drawArrows(): void {
    this.btn_left.visible = this.isShown(this.middle - 1);
    this.btn_right.visible = this.isShown(this.middle + 1);
  }
}

/** The window of titles that the hero buys. */
export class FengHaoNewPop extends PopCommon {
  override radioName = ['封号'];
  override pages = [HonourPage];
}
