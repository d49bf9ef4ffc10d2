/*
 * Adds up one attribute, the power of demon pets, from several sources and then raises the sum by
 * a rate that the taken items bring. The pets' state comes in as an argument, the rest is read
 * from the registry. MoChongData is imported as a type only, because its module imports this
 * function and a real import would close a cycle.
 */
import { ItemColumn } from '#config/rows/item';
import { present } from '#logic/lists';
import { HOLY, holySlots } from '#logic/gear/slots';
import { title_type } from '#logic/states';
import { type Attributes, atRate, parseAttributes } from '#logic/text/attributes';
import { careerPart } from '#logic/text/career';
import { numberAt } from '#logic/text/joined';
import { cm, gd } from '#registry';
import type { MoChongData } from './MoChongData';

const POWER = 462;
const POWER_RATE = 405;
/** The sets of holy gear. */
const SETS = [1, 2, 3, 4];

const sum = (values: Iterable<number>): number => [...values].reduce((total, value) => total + value, 0);
const sumOf = (attributes: string | undefined): number => sum(parseAttributes(attributes).values());

/** The power of all demon pets, from their levels, skills, titles, gear, privilege and items. */
export function mochongPower(pets: MoChongData): number {
  const ofItems: Attributes = pets.getMochongItemAttr();
  const total =
    sum(Object.keys(pets.data?.mochong ?? {}).map((type) => ofPet(pets, Number(type)))) +
    sum(Object.keys(gd.fame.titleDic).map(ofTitle)) +
    sum(SETS.map(ofSet)) +
    gd.privilege.mochong +
    (ofItems.get(POWER) ?? 0);
  // The rate applies to the whole sum, the items' own power included: 146 at 10000 + 2000 gives
  // 175.
  return atRate(total, 10000 + (ofItems.get(POWER_RATE) ?? 0));
}

function ofPet(pets: MoChongData, type: number): number {
  const row = pets.rowOf(type);
  if (!row) return 0;
  // The row's item adds its power only while the server lists it among this type's skills.
  const hasSkill = pets.data?.skillItem[type]?.includes(row.itemId);
  const skill = hasSkill ? sumOf(cm.item[row.itemId]?.[ItemColumn.petAttributes]) : 0;
  return sumOf(row.mochongAtt) + skill;
}

function ofTitle(id: string): number {
  const row = cm.title[id];
  return row?.type === title_type.mochong ? sumOf(row.mochongAtt) : 0;
}

/** Only a full set counts. */
function ofSet(set: number): number {
  const pieces = present(holySlots(set).map((place) => gd.worn.equipInfo[place]));
  // The first piece found names the suit; without pieces the lookup falls to item 0, and the count
  // below yields 0.
  const suit = numberAt(cm.item[pieces[0]?.itemId ?? 0]?.[ItemColumn.suits], 0);
  return pieces.length === HOLY.pieces
    ? (parseAttributes(careerPart(cm.equipsuit[suit]?.attribute)).get(POWER) ?? 0)
    : 0;
}
