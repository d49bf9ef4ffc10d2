import { ItemColumn } from '#config/rows/item';
import type { RowOf } from '#config/tables';
import { checkOpenLevelBtn } from '#logic/conditions/openLevel';
import { Global } from '#logic/globals';
import { gradeOf, slotOf, slots } from '#logic/items';
import { callsForFee, callsForPay, checkCostItems } from '#logic/items/costs';
import { byKey, present } from '#logic/lists';
import { itemCounts } from '#logic/text/items';
import type { Reply } from '#net/defineModel';
import { EquipModel } from '#net/models/EquipModel';
import type { LinggenxilianModel } from '#net/models/LinggenxilianModel';
import type { QilingModel } from '#net/models/QilingModel';
import type { StrangefireModel } from '#net/models/StrangefireModel';
import { cm, gd, ncm } from '#registry';
import { DataBase } from '../DataBase';
import { Notif } from '../Notif';

type Wash = Reply<typeof LinggenxilianModel, 3>;
type RootLine = NonNullable<Wash['oldLingGenXiLianBean'][number]>;
type ValueBySlot = Record<number, number | undefined>;

const FUSION_WINDOW = 589;

const craftKind = (itemId: number): number => cm.item[itemId]?.[ItemColumn.craftKind] ?? 0;

/** What was made of the places of gear: strength, souls, fires, washed roots. */
export class UpgradesData extends DataBase {
  /** Strengthening by its own index, not by slot. */
  strengthInfo: Record<number, { index: number; level: number } | undefined> = {};
  /** The relic set that is active. */
  mhActState = 0;
  /** The kept and the last washed lines of a root, by position. */
  oldLingGenXiLianBean: Record<number, RootLine[] | undefined> = {};
  newLingGenXiLianBean: Record<number, RootLine[] | undefined> = {};
  private tempering: NonNullable<Reply<typeof EquipModel, 76>[number]>[] = [];
  private strangeFires: ValueBySlot = {};
  private spirits: ValueBySlot = {};

  initStrengthInfo(list: Reply<typeof EquipModel, 51>): void {
    this.strengthInfo = Object.fromEntries(present(list).map((entry) => [entry.index, entry]));
  }

  updateStrength(entry: Reply<typeof EquipModel, 50>): void {
    this.strengthInfo[entry.index] = entry;
    this.sendNotif(563, entry);
  }

  updateQiHunInfo(list: Reply<typeof EquipModel, 56>): void {
    this.sendNotif(595, list);
    gd.angler.updateAnglerChange();
  }

  setMhActState(state: number): void {
    this.mhActState = state;
    this.sendNotif(473, state);
  }

  updateQStarNum(message: Reply<typeof EquipModel, 26>): void {
    const stars = message.itemStarBean;
    const piece = stars && gd.worn.getEquipByLid(stars.lid);
    if (piece) piece.itemStarBean = stars;
    this.sendNotif(Notif.STARS, message);
  }

  updateEquipJingLianLv(message: Reply<typeof EquipModel, 32>): void {
    const piece = gd.worn.equipInfo[message.index];
    if (piece) piece.jingLianLevel = message.level;
    this.sendNotif(Notif.REFINED, message);
  }

  /** The healing stone has given some of what it holds. */
  updateMxsHpMp({ lid, hp }: Reply<typeof EquipModel, 30>): void {
    const stone = gd.worn.getEquipByLid(lid)?.healStoneBean;
    if (stone) stone.current = hp;
  }

  /** The healing stone is used up. */
  destroyMxs(): void {
    const spent = Object.entries(gd.worn.equipInfo).find(([, piece]) => piece?.healStoneBean);
    if (spent) gd.worn.changeEquip([{ equipIndex: Number(spent[0]) }]);
  }

  updateFuHunInfo(message: Reply<typeof EquipModel, 43>): void {
    const piece =
      message.type === 0 ? gd.worn.getEquipByLid(message.lid) : gd.bag.getItemDataByLid(message.lid);
    if (piece) piece.gemId = message.gemId;
    this.sendNotif(545, message);
    gd.gearDots.checkEquipFuhun();
  }

  updateIdentifyInfo(message: Reply<typeof EquipModel, 46>): void {
    const piece =
      message.type === 0 ? gd.worn.getEquipByLid(message.lid) : gd.bag.getItemDataByLid(message.lid);
    if (piece) piece.identifyBean = message.identifyBean;
    this.sendNotif(547, message);
  }

  /** A god stone was set in or taken out, or a spirit fused or separated. */
  updateShenShiFuHunInfo({ seccuss, play }: Reply<typeof EquipModel, 73>): void {
    if (seccuss) this.sendNotif(546, play);
    else ncm.err('操作失败');
    gd.gearDots.checkEquipShenShiFuhun();
  }

  updateQiLingInfo({ seccuss, play }: Reply<typeof QilingModel, 5>): void {
    if (seccuss) this.sendNotif(546, play);
    else ncm.err('操作失败');
  }

  initQiLingInfo(list: Reply<typeof QilingModel, 1>): void {
    this.spirits = byKey(list);
  }

  /** The spirit, or the strange fire, that is fused into a slot, by its item; 0 for none. */
  getQiLingByPos(slot: number): number {
    return this.spirits[slot] ?? 0;
  }

  getYiHuoFuhunByPos(slot: number): number {
    return this.strangeFires[slot] ?? 0;
  }

  initYiHuoFuhunInfo(list: Reply<typeof EquipModel, 83>): void {
    this.strangeFires = byKey(list);
    this.sendNotif(201);
    gd.gearDots.checkEquipHunDunXiangQian();
  }

  updateHunDunFuHunInfo(_result?: unknown): void {
    EquipModel.ins().send82();
    this.sendNotif(200);
  }

  updateStrangeFireInfo({ equipId, gemId }: Reply<typeof StrangefireModel, 9>): void {
    const piece = gd.worn.getEquipByLid(equipId);
    if (piece) piece.strangeFireId = gemId;
    this.sendNotif(757);
    gd.gearDots.checkEquipStrangeFire();
  }

  updateTeJieCuiLian(list: Reply<typeof EquipModel, 76>): void {
    this.tempering = present(list);
    this.sendNotif(692, list);
  }

  /** The tempering of a special ring. */
  getCurCuiLianInfo(subType: number) {
    return this.tempering.find((ring) => ring.subType === subType) ?? null;
  }

  /** One root position was washed; at login all of them are told. */
  updateLinggen(wash: Wash | undefined): void {
    if (!wash) return;
    this.keepWash(wash);
    this.sendNotif(592);
  }

  updateAllLingegen(washes: Reply<typeof LinggenxilianModel, 5>): void {
    for (const wash of present(washes)) this.keepWash(wash);
    this.sendNotif(592);
  }

  private keepWash({ index, oldLingGenXiLianBean: kept, newLingGenXiLianBean: last }: Wash): void {
    const sorted = (lines: Wash['oldLingGenXiLianBean']) => present(lines).sort((a, b) => a.type - b.type);
    this.oldLingGenXiLianBean[index] = sorted(kept);
    this.newLingGenXiLianBean[index] = sorted(last);
  }

  /** The score of the kept lines of a root position, and of all. */
  getLinggenXiLianPinfen(index: number): number {
    const lines = this.oldLingGenXiLianBean[index] ?? [];
    return lines.reduce((sum, { cfgId }) => sum + (cm.lingGenXiLian2[cfgId]?.pingfen ?? 0), 0);
  }

  getLinggenXiLianAllPInfen(): number {
    return gd.crafting
      .getEquipPosList()
      .reduce((sum, { index }) => sum + this.getLinggenXiLianPinfen(index), 0);
  }

  /** Some special ring of grade 8 or more can be tempered. */
  teJieCuiLianRed(): boolean {
    return gd.worn.tejieEquipIndex_6.some((slot) => this.canTemper(slot));
  }

  canTemper(slot: number): boolean {
    const ring = gd.worn.equipInfo[slot];
    if (!ring || gradeOf(ring.itemId) < 8) return false;
    const cost = cm.tejiecuilian[slot]?.[this.getCurCuiLianInfo(slot)?.level ?? 0]?.needItem;
    return callsForPay(cost);
  }

  /** The ten common pieces that take something else. */
  private openPieces(isFree: (slot: number) => boolean): number[] {
    return slots(1, 10).filter(
      (slot) => craftKind(gd.worn.equipInfo[slot]?.itemId ?? 0) === 1 && isFree(slot),
    );
  }

  /** A spirit at hand can be fused into a piece that has none. */
  qiLingFuHunHint(): boolean {
    if (!checkOpenLevelBtn(FUSION_WINDOW)) return false;
    const spirit = gd.bag.itemList.find(({ itemId }) => craftKind(itemId) === 10);
    const cost = spirit && cm.qilingstoneCfg[spirit.itemId]?.[0]?.cost1;
    return (
      !!cost && this.openPieces((slot) => !this.getQiLingByPos(slot)).length > 0 && checkCostItems(cost, true)
    );
  }

  /** A strange fire at hand can be fused into the piece of its slot. */
  yiHuoFuHunHint(): boolean {
    if (!checkOpenLevelBtn(FUSION_WINDOW)) return false;
    const fires = gd.bag.equipList
      .filter(({ itemId }) => craftKind(itemId) === 8)
      .map(({ itemId }) => slotOf(itemId));
    const canTake = this.openPieces((slot) => !this.getYiHuoFuhunByPos(slot)).some((slot) =>
      // The second ring and bracelet are pieces for the slots of the first.
      fires.includes(slotOf(gd.worn.equipInfo[slot]?.itemId ?? 0)),
    );
    return canTake && checkCostItems(cm.global[Global.CHAOS_GEM_FEE]?.value, true);
  }

  /** Whether a strange fire can be made: of two materials that are chosen, and what the recipe takes besides. */
  canMakeFire({ itemid, itemCareer, itemCareer2 }: RowOf<'yihuohecheng'>): boolean {
    const isChosen = [itemCareer, itemCareer2].some((choices) => this.strangeFireHeChengRedpoint(choices));
    return isChosen && callsForFee(itemid);
  }

  /** Whether two materials of a "|"-list are at hand: one twice, or two of them. */
  strangeFireHeChengRedpoint(materials: string | undefined): boolean {
    let found = 0;
    for (const { itemId, count } of itemCounts(materials, '|')) {
      const held = gd.bag.getCount(itemId, true);
      if (held >= count * 2) return true;
      if (held >= count && ++found === 2) return true;
    }
    return false;
  }
}
