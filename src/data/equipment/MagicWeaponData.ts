import { ItemColumn } from '#config/rows/item';
import { checkShowPageBtn } from '#logic/conditions/openLevel';
import { goodNews } from '#logic/goodNews';
import { Html } from '#logic/Html';
import { slotOf } from '#logic/items';
import { SECOND_SLOTS } from '#logic/gear/slots';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import { attributesAtRate, parseAttributes, writeAttributes } from '#logic/text/attributes';
import { getAttr } from '#logic/text/attributeText';
import { careerPart } from '#logic/text/career';
import { getCol } from '#logic/text/colour';
import { numbers } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import { MagicweaponModel } from '#net/models/MagicweaponModel';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';
import { Notif } from '../Notif';
import { canStep } from '../shapes/steps';

type Slots = Reply<typeof MagicweaponModel, 5>;
type Slot = NonNullable<Slots['weaponList'][number]>;
type SlotRow = NonNullable<(typeof cm.fabaokong)[number][number]>;
type Infusion = (typeof cm.shouhunzhuling)[number][number];

/** The row of `global` that lists the beast souls. */
const SOULS = 46081;

/** Magic weapons and beast souls in the inlay slots of the worn equipment. */
export class MagicWeaponData extends DataBase {
  /** The unlocked slots by their id; none before the server told of them. */
  kongData: Record<number, Slot> | null = null;

  override sendLoginReq(): void {
    MagicweaponModel.ins().send4();
  }

  updateKongData({ configIdList, weaponList }: Slots): void {
    const unlocked = configIdList.map((slotConfigId): Slot => {
      return { slotConfigId, itemConfigId: 0, magicWeaponRate: 0, magicWeaponBuffId: 0, count: 0 };
    });
    const filled = present(weaponList).filter(({ slotConfigId }) => slotConfigId > 0);
    this.kongData = Object.fromEntries([...unlocked, ...filled].map((slot) => [slot.slotConfigId, slot]));
    this.sendNotif(643);
  }

  dazao({ itemConfigId }: Reply<typeof MagicweaponModel, 2>): void {
    const name = cm.item[itemConfigId]?.[ItemColumn.name] ?? '';
    goodNews(`成功打造${Html.str(name, getCol(4013))}`);
  }

  onLianHunReslutBack(result: Reply<typeof MagicweaponModel, 9>): void {
    this.sendNotif(661, result);
    gd.angler.sendNotif(Notif.RED_DOTS);
  }

  sendChose(chosen: unknown): void {
    this.sendNotif(650, chosen);
  }

  /** Beast souls and magic weapons share their places; a table without a list of souls doesn't tell them apart. */
  isSort(itemId: number, souls: boolean): boolean {
    const known = numbers(cm.global[SOULS]?.value);
    return known.length === 0 || known.includes(itemId) === souls;
  }

  /** The unlocked slots of an equipment position. */
  getSlotData(position: number): Slot[] | null {
    const slots = this.kongData;
    return slots && inOrder(cm.fabaokong[position]).flatMap(({ id }) => slots[id] ?? []);
  }

  getKongDataIDByPos(position: number): number | null {
    return (this.kongData && inOrder(cm.fabaokong[position])[0]?.id) ?? null;
  }

  getKongDataByPos(position: number): Slot | null {
    return this.getSlotData(position)?.find((slot) => slot.itemConfigId > 0) ?? null;
  }

  checkEquipShouHunStatus(position: number): boolean {
    return this.getKongDataByPos(position) !== null;
  }

  getCfgById(id: number): SlotRow | undefined {
    return slotRows().find((row) => row.id === id);
  }

  getFabaoKongCfg(position: number): SlotRow | null {
    return slotRows().find((row) => row.pos1 === position) ?? null;
  }

  /** What the tooltip of a worn piece lists. */
  createShowItem(position: number): Slot[] | null {
    if (!this.kongData || position < 1 || position > 10) return null;
    const isFilled = (slot: Slot) =>
      slot.itemConfigId > 0 && this.getCfgById(slot.slotConfigId)?.pos1 === position;
    const shown = Object.values(this.kongData).filter(isFilled);
    return shown.length > 0 ? shown.map((slot) => ({ ...slot })) : null;
  }

  /** The career's attributes at a rate in ten-thousandths. */
  formatAttr(attributes: string, rate: number): string {
    return writeAttributes(attributesAtRate(parseAttributes(careerPart(attributes)), rate));
  }

  /** The same as text, with the rate behind every line. */
  getAttr(attributes: string, rate: number): string {
    const colour = getCol(4013);
    const text = getAttr(this.formatAttr(attributes, rate), { colour });
    return text && rate > 0 ? text.replace(/$/gm, ` (${rate / 100}%)`) : text;
  }

  /** The level of soul injection that a slot has reached. */
  getCurShouHunZhuLingCfg(slotId: number): Infusion | undefined {
    return infusion(slotId, this.kongData?.[slotId]?.count ?? 0);
  }

  /** The slot of the player looked at, with its level. */
  getOtherCurShouHunZhuLingCfg(slotId: number): { bean: Slot; cfg: Infusion | undefined } | null {
    const bean = present(gd.viewed.otherPlayer?.weaponList).find((slot) => slot.slotConfigId === slotId);
    return bean ? { bean, cfg: infusion(slotId, bean.count) } : null;
  }

  /** Whether a slot at this level can take another injection. */
  checkShouHunZhuLingRed(row: Infusion | undefined): boolean {
    const slot = row && this.kongData?.[row.pos];
    const full = row && (cm.shouhunzhuling[row.pos]?.at(-1)?.zlz ?? 0);
    return !!slot?.itemConfigId && slot.count < (full ?? 0) && canStep(row?.cost);
  }

  checkShouHunZhuLingAllRed(): boolean {
    if (!this.kongData || !checkShowPageBtn(383, 2)) return false;
    return wornPositions().some((position) =>
      this.checkShouHunZhuLingRed(this.getCurShouHunZhuLingCfg(this.getKongDataIDByPos(position) ?? 0)),
    );
  }

  /** An open slot of a position is empty, and the bag holds a magic weapon for it, of a kind that isn't there yet. */
  checkRedByPos(position: number, slot: number): boolean {
    return inOrder(cm.fabaokong[position]).some((row) => this.canFill(row, slot, false));
  }

  /** A magic weapon or soul would fill a place of the hero's gear, or is better than the one of its kind there. */
  isOfUse(thing: { itemId: number; magicWeaponAttributeRate?: number }): boolean {
    const slot = slotOf(thing.itemId);
    return [slot, SECOND_SLOTS[slot] ?? slot].some((position) => {
      const held = gd.worn.equipInfo[position] ? (this.getSlotData(position) ?? []) : [];
      const alike = held.find(({ itemConfigId }) => kindOf(itemConfigId) === kindOf(thing.itemId));
      if (alike?.itemConfigId) return alike.magicWeaponRate < (thing.magicWeaponAttributeRate ?? 0);
      return held.some(({ itemConfigId }) => !itemConfigId);
    });
  }

  private canFill(row: SlotRow, slot: number, souls: boolean): boolean {
    if (this.kongData?.[row.id]?.itemConfigId !== 0) return false;
    const kinds = this.getSlotData(row.pos1)?.map(({ itemConfigId }) => kindOf(itemConfigId));
    return gd.bag.equipList.some(({ itemId }) => {
      const item = cm.item[itemId];
      const wornIn = item?.[ItemColumn.slot];
      const fits = item?.[ItemColumn.craftKind] === 7 && (wornIn === row.pos1 || wornIn === slot);
      return fits && this.isSort(itemId, souls) && !kinds?.includes(kindOf(itemId));
    });
  }

  checkLianHunRedByPos(position: number): boolean {
    return !!this.getSlotData(position)?.some(
      ({ itemConfigId, magicWeaponBuffId }) =>
        itemConfigId > 0 && magicWeaponBuffId > 0 && canStep(cm.shouhunlianhun[magicWeaponBuffId]?.cost),
    );
  }

  checkLianHunAllRed(): boolean {
    return gd.union.haveUnion && wornPositions().some((position) => this.checkLianHunRedByPos(position));
  }

  /** The bag has a beast soul for some worn piece: they live in the first slot. */
  checkAllRed(): boolean {
    return (
      gd.union.haveUnion &&
      wornPositions().some((position) => {
        const row = inOrder(cm.fabaokong[position])[0];
        const slot = cm.item[gd.worn.equipInfo[position]?.itemId ?? 0]?.[ItemColumn.slot];
        return !!row && this.canFill(row, slot ?? position, true);
      })
    );
  }
}

const slotRows = () => inOrder(cm.fabaokong).flatMap((rows) => inOrder(rows));

const kindOf = (itemId: number) => cm.item[itemId]?.[ItemColumn.subKind];

/** Where common gear is worn. Special pieces take no souls. */
const wornPositions = () =>
  present(Object.values(gd.worn.equipInfo)).flatMap(({ index = 0, itemId }) =>
    index >= 1 && index <= 10 && !cm.item[itemId]?.[ItemColumn.special] ? [index] : [],
  );

function infusion(slotId: number, count: number): Infusion | undefined {
  const levels = cm.shouhunzhuling[slotId];
  return levels?.findLast((row) => row.zlz <= count) ?? levels?.[0];
}
