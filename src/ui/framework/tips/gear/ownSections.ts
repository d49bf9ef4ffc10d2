/*
 * Writes the tooltip parts that come mainly from the piece's own record and item row, with config
 * tables turning ids into text. Each section function takes a ShownPiece and appends to the
 * TipColumn it is given; a missing row, a wrong kind or an empty text ends it early or leaves its
 * body empty. They keep no state between calls, so the order on screen is that of the calls. The
 * small text helpers near the top also serve the sections about slots.
 */
import { ItemColumn } from '#config/rows/item';
import { ResUrl } from '#config/ResUrl';
import { RelicTrack } from '#config/rows/shengqi';
import { getAttr, getNewAttr, getTipsAttr } from '#logic/text/attributeText';
import { Html } from '#logic/Html';
import { nameOf } from '#logic/items';
import { PieceData, pieceValue } from '#logic/items/traits';
import { slotFamilies } from '#logic/gear/slots';
import { dateText } from '#logic/time/dateText';
import { present } from '#logic/lists';
import { parseAttributes, writeAttributes } from '#logic/text/attributes';
import { careerPart } from '#logic/text/career';
import { itemCounts } from '#logic/text/items';
import { toNumber } from '#logic/text/joined';
import { cm, gd } from '#registry';
import { inStyle, type TipColumn, TipStyle } from '../TipColumn';
import { holyGearStep, relicsOf } from './holyGear';
import type { ShownPiece } from './ShownPiece';

/** Sections that tell what a piece brings by itself. */

const { good, plain } = TipStyle;
const REACHED = 50;
const MAGIC_WEAPON = 7;
const BEAST_SKILL = 7;
const PET_EQUIPMENT = 10;
const SKILL_ICON = 64;

/**
 * Falsy parts are dropped before joining, so callers can write a condition in place of a part:
 * lines('a', false, 'b') gives two lines without a gap, and nothing but falsy parts gives an empty
 * string.
 */
export const lines = (...parts: readonly (string | false | null | undefined)[]): string =>
  parts.filter(Boolean).join('\n');

export const greenAttributes = (text: string): string => getAttr(text, { colour: good });

/** The ordinary attributes of an item, then those that tooltips list apart. */
export const itemAttributes = (text: string, career: number, colour?: number): string =>
  lines(...getTipsAttr(text, { career, ...(colour && { colour }) }));

/**
 * Three sources compete here. Holy gear with activated stars adds the attributes of its star row
 * to its base and returns; otherwise a ready text in the item row wins; failing that, the
 * attributes are worked out from the row and the record.
 */
export function baseAttributes(piece: ShownPiece, column: TipColumn): void {
  const { row, record, slot } = piece;
  const [own, text, career] = [
    row[ItemColumn.attributes],
    row[ItemColumn.attributeText],
    row[ItemColumn.career],
  ];
  if (!own && !text) return;
  const relics = relicsOf(piece);
  if (relics) {
    const star = relics.getCfgIdByGroupId(RelicTrack.STARS, slot, piece.isDrop);
    const grown = cm.shengqi[RelicTrack.STARS]?.[slot]?.[star]?.attribute;
    // A career of 0 is handed on as undefined, that is, as no career given.
    const base = careerPart(own, '&', 'orFirst', career || undefined);
    column.listed('[基础属性]', greenAttributes(getNewAttr([base, grown])));
    return;
  }
  const rate = record.magicWeaponAttributeRate ?? 0;
  // Both conditions count: a magic weapon whose record has no rate is told like ordinary gear,
  // with the rolled values of jiPinBean.
  const atRate = row[ItemColumn.craftKind] === MAGIC_WEAPON && rate > 0;
  const attributes = atRate
    ? gd.magicweapon.getAttr(own, rate)
    : lines(...getTipsAttr(own, { career, rolled: record.jiPinBean ?? null, valueColour: plain }));
  column.listed('[基础属性]', text ? careerPart(text, '|', 'strict') : attributes);
}

export function holyGearStrengthening(piece: ShownPiece, column: TipColumn): void {
  // No step comes back for a drop preview, for other gear or before the first level, and a step of
  // level 0 is passed over as well.
  const step = holyGearStep(piece);
  if (step?.level) column.titled('[强化属性]', greenAttributes(step.attribute));
}

const NEEDED = 3;

/** The appraisal of pet equipment: a share of its attributes, and a skill that works when three pieces have it. */
export function appraisal({ record, kind }: ShownPiece, column: TipColumn): void {
  const equipment = kind === PET_EQUIPMENT ? cm.petEquip[record.itemId] : undefined;
  if (!equipment?.app) return;
  // The rate is stored in ten-thousandths: 2500 becomes 0.25, so an attribute of 130 is told as 33
  // after rounding 32.5. Each attribute is rounded by itself.
  const rate = pieceValue(record.otherData, PieceData.RATE) / 10000;
  const whole = parseAttributes(careerPart(equipment.attribute));
  const share = writeAttributes(new Map([...whole].map(([id, value]) => [id, Math.round(value * rate)])));
  const skillId = pieceValue(record.otherData, PieceData.SKILL);
  const skill = cm.petSkill[skillId];
  const count = gd.chongWuEquip.getCountBySkillId(skillId);
  const works = count >= NEEDED ? inStyle('已激活', 2012) : inStyle('未激活', 4416);
  column.listed(
    '[鉴定属性]',
    lines(
      rate > 0 && greenAttributes(share),
      skill &&
        Html.str(`${skill.name}(${count}/${NEEDED})`, Html.ITEM_COLORS_ARR[skill.quality] ?? 0xffffff) +
          works,
      skill && careerPart(skill.desc2, '|', 'strict'),
      skill?.desc3,
    ),
  );
}

/**
 * The bonus hangs on the position and not on the piece: the config id reached at that position
 * picks the row. Equipment without a position has none to ask for and draws nothing.
 */
export function petStrengthening(
  { record: { petEquipPos: place }, kind }: ShownPiece,
  column: TipColumn,
): void {
  if (kind !== PET_EQUIPMENT || !place) return;
  const row = cm.petEquipStreng[place]?.[gd.chongWuEquip.getConfigIdByPos(place)];
  column.listed('[强化属性]', greenAttributes(row?.attribute ?? ''));
}

export function magicWeaponBuff({ row, record }: ShownPiece, column: TipColumn): void {
  if (row[ItemColumn.craftKind] !== MAGIC_WEAPON) return;
  // The buff in the record goes before the one in the item row; an id of 0 counts as missing and
  // falls through to the row.
  const id = record.magicWeaponBuffId || toNumber(row[ItemColumn.buffs]);
  column.text(cm.fabaoattr[id]?.attrShow ?? '');
}

/** Items whose description has a part for each career. */
const CAREER_SLOT = 166;

export function description({ row, slot, kind }: ShownPiece, column: TipColumn): void {
  const text = row[ItemColumn.description];
  // For other pieces the text is written whole, so a '|' in it doesn't cut it.
  const parted = slot === CAREER_SLOT || kind === PET_EQUIPMENT;
  if (text) column.text(inStyle(parted ? careerPart(text, '|', 'orWhole') : text, TipStyle.quiet));
}

export function element({ row }: ShownPiece, column: TipColumn): void {
  column.titled('[元素属性]', careerPart(row[ItemColumn.elementText], '|'));
}

export function spiritTreasure({ row }: ShownPiece, column: TipColumn): void {
  column.titled('[灵宝属性]', row[ItemColumn.treasureText]);
}

/** Beast-skill gear: what its level adds, and what it does. */
export function beastSkill({ record, kind }: ShownPiece, column: TipColumn): void {
  if (kind !== BEAST_SKILL) return;
  const level = record.improveLevel ?? 0;
  // The rows are searched by their level field, not by their key in the table. A record without
  // improveLevel counts as level 0.
  const rows = Object.values(cm.qianghuashoujue[record.itemId] ?? {});
  // One that nobody has yet tells what it does at first.
  const row = rows.find((other) => other.level === level) ?? rows[0];
  if (level > 0) column.listed('[强化属性]', getAttr(row?.attr2, { colour: REACHED }));
  // The caller opens one section for each entry of its list; this entry has two blocks and opens
  // the second itself. The effect is told at level 0 too, while the attributes above need a level.
  column.section();
  column.titled('[元素属性]', careerPart(row?.showbuff, '|'));
}

export function skill({ row, slot }: ShownPiece, column: TipColumn): void {
  const text = careerPart(row[ItemColumn.skillText], '|', 'strict');
  if (!text) return;
  column.title(slotFamilies.isDiBingDiJia(slot) ? '[专属技能]' : '[连锁切割]', TipStyle.bad);
  // An icon needs all three: the right slot family, a useParam other than the string '0', and an
  // icon in the row. Otherwise the same text is written without a picture.
  const icon = slotFamilies.isJuexue(slot) && row[ItemColumn.useParam] !== '0' && row[ItemColumn.skillIcon];
  if (icon) column.picture(ResUrl.url(icon, SKILL_ICON), text);
  else column.text(text);
}

/** Attributes and states that a piece got when it was identified. A negative type is the positive one in percent. */
export function exclusiveAttributes({ record }: ShownPiece, column: TipColumn): void {
  const attributes: string[] = [];
  const buffs: string[] = [];
  for (const { attributeType: type, attributeValue } of present(record.identifyBean)) {
    // The sign is dropped for the lookup, as it tells how to write the value and not which
    // attribute is meant. A type that has no attribute row is taken for a buff id, unchanged.
    const attribute = cm.attribute_score[Math.abs(type)];
    const value = attributeValue.toNumber();
    if (!attribute) buffs.push(cm.buff[type]?.name ?? '');
    else {
      // Percent values are stored as hundredths: type -3 with value 250 reads 2.5%, while type 3
      // with the same value reads 250 unless the attribute row itself is of type 2.
      const percent = type < 0 || attribute.type === 2;
      attributes.push(`${attribute.description}：${percent ? `${value / 100}%` : value}`);
    }
  }
  // Attributes come before states, whatever their order in the record. With neither, the empty
  // string is passed on unstyled.
  const told = lines(...attributes, ...buffs);
  column.listed('[专属属性]', told && inStyle(told, good), TipStyle.bad);
}

const DROP = 1;

/** Where the piece comes from. Places, monsters and players are told by name: players chose theirs. */
export function origin({ record: { fromBean } }: ShownPiece, column: TipColumn): void {
  if (!fromBean?.type || fromBean.params.length === 0) return;
  const { type, params } = fromBean;
  // The time is the last parameter, whatever the count, and is multiplied by 1000 for dateText.
  const time = dateText(toNumber(params.at(-1)) * 1000);
  const labels = type === DROP ? ['地图', '怪物', '击杀', '时间'] : ['出处', '角色', '时间', '时间'];
  // Parameters beyond the labels are cut off. A drop with map, monster, killer and time gives four
  // lines, the last showing the formatted date in place of the raw number. The other texts are
  // escaped so that a name can't act as markup in the tooltip.
  const told = params
    .slice(0, labels.length)
    .map((text, i) => `${labels[i]}：${labels[i] === '时间' ? time : Html.escape(text)}`);
  column.titled('[物品来源]', inStyle(lines(...told), good));
}

export function promotion({ row }: ShownPiece, column: TipColumn): void {
  column.titled('[晋升地点]', row[ItemColumn.promotionPlace]);
}

export function recycling({ row }: ShownPiece, column: TipColumn): void {
  // Yields whose id has no item row are left out, and if none remain the prefix isn't written
  // either. Five of A and two of B read A*5  B*2 after it.
  const yields = itemCounts(row[ItemColumn.recycle])
    .filter(({ itemId }) => cm.item[itemId])
    .map(({ itemId, count }) => `${nameOf(itemId)}*${count}`);
  if (yields.length > 0) column.text(inStyle(`装备回收：${yields.join('  ')}`, good));
}
