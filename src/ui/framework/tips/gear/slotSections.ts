/*
 * Writes the tooltip parts that depend on the slot or on things set into the piece. Most ask
 * piece.owner, so the same function tells the player's own state or that of the player looked at;
 * a few read gd or the record directly. Some lookups go by slot and others by place, which is 0
 * when the record names no position, so the two can't be swapped. Stones and fires are ids at
 * first, and their names and attributes come from the item table.
 */
import { ItemColumn } from '#config/rows/item';
import { getAttr, getAttrByDisplay3 } from '#logic/text/attributeText';
import { Html } from '#logic/Html';
import { gradeOf } from '#logic/items';
import { slotFamilies } from '#logic/gear/slots';
import { present } from '#logic/lists';
import { careerPart } from '#logic/text/career';
import { cm, gd } from '#registry';
import { inStyle, type TipColumn, TipStyle } from '../TipColumn';
import { Mode } from '../Mode';
import { greenAttributes, itemAttributes, lines } from './ownSections';
import type { ShownPiece } from './ShownPiece';

/** Sections that tell what a piece gets from its slot and from what is set into it. */

const { worn, viewed } = Mode;
const { title, name, good, quiet } = TipStyle;
const REACHED = 50;

const attributesOf = (itemId: number): string => cm.item[itemId]?.[ItemColumn.attributes] ?? '';

export function infusion({ owner, slot }: ShownPiece, column: TipColumn): void {
  // Without infusion the heading is still built, with +0, but goes to the column with an empty
  // body.
  const [text, level] = owner.infusion(slot) ?? ['', 0];
  column.titled(`[注灵属性]+${level}`, text);
}

/** Special rings are refined from this grade on. */
const REFINED_FROM = 8;

export function refinement({ row, owner, slot }: ShownPiece, column: TipColumn): void {
  const { itemId, level } = owner.refinement(slot);
  // The grade tested is that of the ring the owner has in this slot, not that of the shown piece.
  // The owner gives itemId 0 when there is no ring.
  if (!row[ItemColumn.elementText] || gradeOf(itemId) < REFINED_FROM || level <= 0) return;
  const refined = cm.tejiecuilian[slot]?.[level];
  // A level without a row in the table leaves out the heading too, so the check stands before the
  // title.
  if (!refined) return;
  column.title(`[淬炼${level}等级]`);
  column.attributes(getAttrByDisplay3(refined.attr, { colour: REACHED }));
  column.text(refined.showbuff);
}

export function dragonSouls({ record, slot, owner, mode }: ShownPiece, column: TipColumn): void {
  if (!slotFamilies.isLongzhuangEquip(slot)) return;
  // Entries with no soul are dropped, and the rest follow their key. The filter makes a new array,
  // so sorting doesn't disturb the list in the record.
  const souls = present(record.longHunMix)
    .filter(({ value }) => value > 0)
    .sort((a, b) => a.key - b.key);
  if (souls.length === 0) return;
  column.title('[龙魂属性]');
  for (const { value: soul } of souls) {
    column.item(soul, title);
    column.attributes(greenAttributes(attributesOf(soul)));
  }
  // The suit is a matter of what somebody wears, so in other modes it is asked for with id 0 and
  // level 0 instead of the owner's state.
  const { id, level } = mode === worn || mode === viewed ? owner.dragonSuit() : { id: 0, level: 0 };
  const suit = cm.longhunsuit[id];
  if (!suit) return;
  column.section();
  column.title('[龙魂套装属性]  已激活');
  column.text(lines(Html.str(`当前龙魂总等级：${level}`, 0xfff600), suit.text));
}

/** Only the hero's own casting is known, so the pieces of others tell nothing of it. */
export function casting({ slot }: ShownPiece, column: TipColumn): void {
  if (!slotFamilies.isEquipShenZhu(slot)) return;
  const all = true;
  const text = gd.zhuangbeishenzhuData.rowOf(slot)?.att_score;
  column.listed('[装备神铸]', getAttr(text, { colour: good, all }));
}

const MAGIC_WEAPON = 7;

/** Whether the beast souls of the slot belong to what is shown. */
function showsBeastSouls({ mode, row, record }: ShownPiece): boolean {
  // These two modes show the souls for any kind of piece. Worn gear and the beast soul mode leave
  // out magic weapons and records that carry a param, and in the remaining modes nothing is shown.
  if (mode === viewed || mode === Mode.beastInfusion) return true;
  return (
    (mode === worn || mode === Mode.beastSouls) && row[ItemColumn.craftKind] !== MAGIC_WEAPON && !record.param
  );
}

export function beastSouls(piece: ShownPiece, column: TipColumn): void {
  // Souls are looked up by place, the position in the record, and not by the slot of the item row.
  const souls = showsBeastSouls(piece) ? piece.owner.beastSouls(piece.place) : [];
  if (souls.length === 0) return;
  column.title('[兽魂属性]');
  for (const { itemConfigId: soul, magicWeaponBuffId, magicWeaponRate } of souls) {
    // An entry with item id 0 holds no soul, so it is passed over.
    if (!soul) continue;
    column.item(soul);
    column.text(cm.fabaoattr[magicWeaponBuffId]?.attrShow ?? '');
    column.attributes(gd.magicweapon.getAttr(attributesOf(soul), magicWeaponRate));
  }
}

export function beastInfusion(piece: ShownPiece, column: TipColumn): void {
  const { mode, record, owner, slot, place } = piece;
  // The slot leads to an inlay, and the inlay's id is what the owner's infusion is stored under. A
  // slot without an inlay ends with nothing found.
  const inlay = gd.magicweapon.getFabaoKongCfg(slot);
  // Besides the two modes, a buff rolled on the record is enough to show the infusion. For a
  // player looked at, the place must have at least one beast soul entry.
  const shown =
    mode === worn ||
    mode === Mode.beastInfusion ||
    (record.magicWeaponBuffId ?? 0) > 0 ||
    (mode === viewed && owner.beastSouls(place).length > 0);
  const found = inlay && shown ? owner.beastInfusion(inlay.id) : null;
  if (!found?.bean.itemConfigId || found.bean.count <= 0) return;
  const { row, bean } = found;
  // The count is multiplied by the row's zlzjz and divided by 100: a count of 150 with 5 is told
  // as 7.50%.
  const percent = ((bean.count * row.zlzjz) / 100).toFixed(2);
  column.listed(
    '[注灵属性]',
    lines(
      row.level > 0 ? row.tips : '',
      getAttrByDisplay3(row.attribute, { colour: 4048 }),
      `基础属性增加：${percent}%`,
    ),
  );
}

export function strengthening({ owner, record }: ShownPiece, column: TipColumn): void {
  // The whole record is handed over because the owners use different fields: the player's own
  // level is found by index, that of the player looked at by subtype.
  const level = owner.forging(record);
  if (level > 0) column.title(`[装备强化]+${level}`);
}

export const soulStones = ({ owner, place }: ShownPiece, column: TipColumn): void =>
  stones('[魂石属性]', owner.soulStones(place), column);
export const gems = ({ owner, place }: ShownPiece, column: TipColumn): void =>
  stones('[宝石属性]', owner.gems(place), column);

/** A stone that gives nothing is passed over. */
function stones(heading: string, ids: readonly number[], column: TipColumn): void {
  // The texts are gathered before anything is written, so that the heading appears just when at
  // least one stone has something to tell. Of three stones of which one gives no text, two are
  // listed.
  const told = ids.flatMap((id) => {
    const text = getAttr(careerPart(attributesOf(id), '&', 'strict'), { colour: good, nameColour: quiet });
    return text ? [{ id, text }] : [];
  });
  if (told.length > 0) column.title(heading);
  for (const { id, text } of told) {
    column.item(id);
    column.attributes(text);
  }
}

export function exclusiveSoul({ record: { gemId = 0 } }: ShownPiece, column: TipColumn): void {
  const soul = cm.item[gemId];
  if (!soul) return;
  column.title('[专属附魂]');
  column.item(gemId);
  // A ready text in the gem's row goes first; without one for this career the attributes are
  // written out from the row.
  const text = careerPart(soul[ItemColumn.attributeText], '|', 'strict');
  column.attributes(text || itemAttributes(soul[ItemColumn.attributes], soul[ItemColumn.career]));
}

/** A piece that isn't worn tells what sits in itself. */
const isWorn = ({ mode }: ShownPiece): boolean => mode === worn || mode === viewed;

export function spirit(piece: ShownPiece, column: TipColumn): void {
  // On a worn piece the stone belongs to the place and is asked of the owner; elsewhere it is read
  // from the record, where a missing id counts as none.
  const stone = isWorn(piece) ? piece.owner.spirit(piece.place) : (piece.record.tiTanGemId ?? 0);
  if (!stone) return;
  column.title('[器灵属性]');
  column.item(stone, name);
  column.text(cm.qilingstoneCfg[stone]?.[0]?.tips ?? '');
}

/** The fire in the slot, or the one that is being tried out for it. */
export function strangeFire(piece: ShownPiece, column: TipColumn): void {
  const { owner, place, record } = piece;
  const tried = gd.forge.isCompoundId;
  const set = isWorn(piece) ? owner.strangeFire(place) : (record.hunDunGemId ?? 0);
  // A fire being tried out takes precedence over the set one: with 300 set and 500 tried, 500 is
  // told. With none set, a tried fire that is the shown item itself draws nothing, as its tooltip
  // would describe it twice.
  if (set || (tried && tried !== record.itemId)) fire(tried || set, column);
}

/** The spirit of a fire that lives in the piece. */
export function spiritFire({ record: { strangeFireId = 0 } }: ShownPiece, column: TipColumn): void {
  if (!cm.item[strangeFireId]) return;
  column.title('[灵火属性]');
  column.item(strangeFireId);
  column.attributes(greenAttributes(attributesOf(strangeFireId)));
}

function fire(itemId: number, column: TipColumn): void {
  const row = cm.item[itemId];
  const text = careerPart(row?.[ItemColumn.elementText], '|');
  // The heading waits for both the row and the element text, so callers may pass an id of 0 or one
  // without a text.
  if (!row || !text) return;
  column.title('[异火装备]');
  column.item(itemId, name, row[ItemColumn.name2] || row[ItemColumn.name]);
  column.text(inStyle(text, name));
  column.attributes(itemAttributes(row[ItemColumn.attributes], row[ItemColumn.career]));
}

/** The inscriptions of the slot, and the chaos gem that a piece with places for them can hold. */
export function inscriptions({ owner, place, record }: ShownPiece, column: TipColumn): void {
  const ids = owner.inscriptions(place);
  // Null means that the slot has no places, which ends the chaos gem's part as well. An empty list
  // goes on to it.
  if (!ids) return;
  if (ids.length > 0) column.title('[铭文属性]');
  for (const id of ids) {
    column.item(id);
    column.attributes(greenAttributes(careerPart(cm.mingwenByItemId[id]?.attribute)));
  }
  // The gem stands in a section of its own, apart from the inscriptions.
  column.section();
  // The fire of the slot has been told already.
  if (record.hunDunGemId !== owner.strangeFire(place)) fire(record.hunDunGemId ?? 0, column);
}

export function awakening({ row, owner, slot }: ShownPiece, column: TipColumn): void {
  const level = owner.awakening(slot);
  if (!row[ItemColumn.awakening] || level < 1) return;
  column.title(`[${level}阶觉醒]`);
  const reached = cm.juexing[slot]?.[level];
  // Up to the first special level the tooltip names what is ahead: with first 3 and level 2 it
  // announces level 3. From level 3 on it tells the special effect reached, beside a picture if
  // the row has an icon.
  const first = gd.equipJuexing.getMinSpecialLv(slot);
  const special = gd.equipJuexing.geSpecialInfo(slot, level);
  if (first > level) column.text(inStyle(`${first}阶觉醒特殊属性`, title));
  else if (special && reached?.special_icon) column.picture(reached.special_icon, inStyle(special, title));
  else column.text(special && inStyle(special, title));
  // The ordinary attributes follow in each of these cases; a level without a row hands on an empty
  // text.
  column.attributes(itemAttributes(reached?.att_score ?? '', row[ItemColumn.career], title));
}
