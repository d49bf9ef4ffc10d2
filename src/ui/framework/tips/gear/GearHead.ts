/*
 * Draws the head of an equipment tooltip from a `ShownPiece`: icon, coloured name with level,
 * lines of facts, marks, stars and moving effects. `draw` clears first, because effects and the
 * pulsing of the treasure mark would otherwise pile up from piece to piece. The functions below
 * the class turn a piece into text and touch no view. A gem set into the piece can decide the
 * treasure mark and the grade in place of the piece's own row.
 */
import { ItemColumn } from '#config/rows/item';
import { Capability } from '#logic/Capability';
import { checkCondition } from '#logic/conditions/check';
import { getConditionShow } from '#logic/conditions/show';
import { itemConditon } from '#logic/gear/equipment';
import { Html } from '#logic/Html';
import { GridFactory } from '#logic/items/GridFactory';
import { keyOf } from '#logic/keys';
import { entries } from '#logic/text/joined';
import { getCareerName } from '#logic/text/texts';
import { Tween } from '#platform/services/Tween';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { BagEquipRender } from '../../cells/BagEquipRender';
import { UISceneEffectAnimation } from '../../previews/UISceneEffectAnimation';
import { Mode } from '../Mode';
import { inStyle, TipStyle } from '../TipColumn';
import { holyGearRank, holyGearStep } from './holyGear';
import type { ShownPiece } from './ShownPiece';
import { drawStars } from './stars';

const HEIGHT = 103;
const WITH_STARS = 126;
const EQUIPMENT = 2;
/** Destiny cards name no requirement. */
const NO_REQUIREMENT = 44;
/** Kinds in words whose pieces show their stage. */
const STAGED = ['神兵', '秘术'];
const PLAIN_QUALITY = 10;
const INSURANCE_OPEN = 41718;
/** What treasures are called, by what crafting takes them for. */
const TREASURES: Readonly<Record<number, string>> = { 2: '异宝', 4: '五行异宝', 6: '灵能异宝' };

/** The top of the equipment tooltip: icon, name and kind, and what the piece is marked with. */
export class GearHead extends skinned(Component, 'GearHeadSkin') {
  private readonly cell = this.iconGro.addChild(new BagEquipRender({ count: false }));
  /**
   * Effects started by `play`. They are owned here and must be disposed in `clear`.
   */
  private readonly playing: UISceneEffectAnimation[] = [];

  constructor() {
    super();
    this.cell.eventMode = 'none';
  }

  draw(piece: ShownPiece): void {
    this.clear();
    const { row, record } = piece;
    // A name quality of 0 falls back to the ordinary quality.
    const quality = row[ItemColumn.nameQuality] || row[ItemColumn.quality];
    const colour = Html.ITEM_COLORS_ARR[quality] ?? 0xffffff;
    // Marks of the cell that it was shown in are no part of the piece.
    this.cell.data = GridFactory.createItemGridVo(record.itemId, null, 1);
    this.txt_name.textColor = colour;
    this.txt_name.text = row[ItemColumn.name] + levelText(piece);
    // Only the tint of the picture differs for this quality; the name keeps the colour of the
    // table.
    this.img_quality.tint = quality === PLAIN_QUALITY ? 0x9a7a4c : colour;
    this.txt_lv.textFlow = Html.toEle(factsOf(piece).join('\n'));
    this.drawMarks(piece);
    this.drawStars(piece);
    this.play(this.borderGro, row[ItemColumn.frameEffect], 79);
    const soul = cm.item[record.gemId ?? 0];
    // On phones a gem that has a mobile icon gets no moving effect.
    const still = Capability.mobileUI && soul?.[ItemColumn.mobileIcon];
    if (soul && !still) this.play(this.effGroup, soul[ItemColumn.iconEffect], 50);
  }

  private drawMarks(piece: ShownPiece): void {
    const { row, record, mode } = piece;
    this.hasWear.visible = mode === Mode.worn;
    this.img_jie.visible = STAGED.includes(row[ItemColumn.typeText]);
    this.font_jie.text = `${row[ItemColumn.grade]}阶`;
    const treasure = treasureOf(piece);
    this.img_treasure.visible = treasure !== '';
    // Breaks after two characters only if more follow: 五行异宝 takes two lines, 异宝 stays on one.
    this.txt_treasure.text = treasure.replace(/^(..)(?=.)/, '$1\n');
    Tween.removeTweens(this.img_treasure);
    // The old pulse may have stopped halfway, so full opacity is restored before a new one starts.
    this.img_treasure.alpha = 1;
    if (treasure) Tween.get(this.img_treasure, { loop: true }).to({ alpha: 0.65 }, 900).to({ alpha: 1 }, 900);

    const lid = keyOf(record.lid);
    // Only the hero's own insurances are known.
    const isOwn = lid !== '0' && mode !== Mode.viewed;
    // Needs a row in `cover`, a piece of the hero with an lid of its own, and the opening
    // condition met.
    const insurable = cm.cover[record.itemId] && isOwn && checkCondition(cm.global[INSURANCE_OPEN]?.value);
    const insured = gd.insure.insureEquip[lid] !== undefined;
    this.img_toubao.visible = !!insurable;
    this.img_toubao.alpha = insured ? 1 : 0.6;
    this.txt_toubao.text = insured ? '已投保' : '未投保';
  }

  /** Starred pieces and the hero's holy gear have a row of stars. */
  private drawStars(piece: ShownPiece): void {
    // A star level of 0 falls through to the holy gear rank. Only undefined hides the row and
    // lowers the head; a rank of 0 still draws it.
    const rank = piece.record.itemStarBean?.level || holyGearRank(piece);
    this.gro_qstar.visible = rank !== undefined;
    this.height = rank === undefined ? HEIGHT : WITH_STARS;
    if (rank !== undefined) drawStars(this.gro_qstar, rank);
  }

  private play(group: BagEquipRender['effGroup'], effect: number, percent: number): void {
    if (!effect) return;
    const animation = new UISceneEffectAnimation();
    animation.init(group, effect, percent);
    animation.x = group.width / 2;
    animation.y = group.height / 2;
    this.playing.push(animation);
  }

  /** Ends all that moves. */
  clear(): void {
    // `splice(0)` empties the list as it hands it over, so a second `clear` disposes nothing
    // twice.
    for (const effect of this.playing.splice(0)) effect.dispose();
    Tween.removeTweens(this.img_treasure);
    this.cell.data = null;
  }
}

/**
 * The step of a holy gear goes before the strengthening of the slot, which counts only in the
 * three modes named. Level 12 gives `+12`, 0 gives an empty text.
 */
function levelText(piece: ShownPiece): string {
  const { place, owner } = piece;
  const level =
    holyGearStep(piece)?.level ||
    (piece.isIn(Mode.worn, Mode.strengthened, Mode.viewed) ? owner.strengthening(place) : 0);
  return level > 0 ? `+${level}` : '';
}

/** Kind, requirements and grade, one a line. */
export function factsOf(piece: ShownPiece): string[] {
  const { row } = piece;
  const isEquipment = row[ItemColumn.kind] === EQUIPMENT;
  const facts = [
    inStyle(`${isEquipment ? '装备' : '道具'}类型：${row[ItemColumn.typeText]}`, TipStyle.plain),
  ];
  const asked = row[ItemColumn.subKind] === NO_REQUIREMENT ? [] : entries(row[ItemColumn.condition]);
  // The conditions are judged together, so one style colours all their lines.
  const style = itemConditon(row) ? TipStyle.plain : TipStyle.bad;
  for (const id of asked) facts.push(inStyle(getConditionShow(id), style));
  const career = row[ItemColumn.career];
  if (isEquipment && career) {
    const fits = career === gd.player.career;
    facts.push(inStyle(`需要职业：${getCareerName(career)}`, fits ? TipStyle.plain : TipStyle.bad));
  }
  const grade = gradeText(piece);
  if (grade) facts.push(inStyle(grade, TipStyle.plain));
  return facts;
}

/**
 * A gem that is equipment supplies the grade and counts as a treasure; with any other gem the
 * piece's own grade is told as 专属. Grade 3 of an ordinary piece gives 专属品阶：3阶, and grade 0 gives
 * nothing. A treasure is told even at 0.
 */
function gradeText(piece: ShownPiece): string {
  const soul = cm.item[piece.record.gemId ?? 0];
  const graded = soul?.[ItemColumn.kind] === EQUIPMENT ? soul : piece.row;
  const isTreasure = soul ? graded === soul : treasureOf(piece) !== '';
  const grade = graded[ItemColumn.exclusiveGrade];
  return grade || isTreasure ? `${isTreasure ? '异宝' : '专属'}品阶：${grade}阶` : '';
}

/** What the treasure set into the piece is called, or the piece when it is one itself; empty for others. */
function treasureOf({ record, row }: ShownPiece): string {
  const soul = cm.item[record.gemId ?? 0];
  const item = soul ?? row;
  const kind = item[ItemColumn.craftKind];
  // A gem that is equipment is a treasure even if its kind is not listed, under the general name
  // 异宝.
  if (soul) return soul[ItemColumn.kind] === EQUIPMENT ? (TREASURES[kind] ?? '异宝') : '';
  // Without a gem, kind 6 counts only for equipment, and kinds not listed give an empty text.
  return kind !== 6 || item[ItemColumn.kind] === EQUIPMENT ? (TREASURES[kind] ?? '') : '';
}
