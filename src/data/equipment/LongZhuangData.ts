import { ItemColumn } from '#config/rows/item';
import { checkCondition } from '#logic/conditions/check';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { checkCostItems } from '#logic/items/costs';
import type { GridData } from '#logic/items/GridData';
import { GridFactory } from '#logic/items/GridFactory';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import type { Reply } from '#net/defineModel';
import { LonghunModel } from '#net/models/LonghunModel';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';
import { canStep } from '../shapes/steps';

const POSITIONS = [11, 12, 13, 14, 15, 16, 17, 18, 19, 20];
const GEM_TYPES = [1, 2, 3];
/** The recipes of the dragon outfit. */
const COMPOUND_TYPE = 600;

/** The dragon outfit: gems fused into its pieces, one of each type. */
export class LongZhuangData extends DataBase {
  suitLvId = 0;

  override sendLoginReq(): void {
    LonghunModel.ins().send3();
  }

  updateSuitLv(id: number): void {
    this.suitLvId = id;
    this.sendNotif(671);
  }

  /** Result 0 fuses gems into a piece, 1 splits them off; `type` 0 means a worn piece, others one of the bag. */
  updateLongHunInfo({ resType, index, type, lid, longhunGemIdList }: Reply<typeof LonghunModel, 4>): void {
    const piece =
      type === 0 ? gd.worn.equipInfo[index] : gd.bag.equipList.find((held) => held.lid?.equals(lid));
    if (piece && resType === 1 && piece.lid?.equals(lid)) piece.longHunMix = [];
    if (piece && resType === 0 && longhunGemIdList.length > 0) {
      piece.longHunMix = longhunGemIdList.map((value) => ({ key: this.getTypeByItemid(value), value }));
    }
    this.sendNotif(670, resType);
  }

  /** Tells the page which piece was chosen, and where it stands in the list. */
  sendChose(piece: unknown, index: number): void {
    this.sendNotif(672, [piece, index]);
  }

  /** The type of a gem; 0 for what is none. */
  getTypeByItemid(itemId: number): number {
    return gemOf(itemId)?.type ?? 0;
  }

  getLevelByItemid(itemId: number): number {
    return gemOf(itemId)?.level ?? 0;
  }

  /** A gem of the type is fused into the piece. */
  HasAttr({ longHunMix }: Pick<GridData, 'longHunMix'>, type: number): boolean {
    return present(longHunMix).some(({ key }) => key === type);
  }

  /** The gem levels of a worn piece, the player's or that of the player looked at. */
  getLvByPos(position: number, other = false): number {
    const worn = other ? gd.viewed.otherPlayerLongzhuang : gd.worn.equipInfo;
    return present(worn[position]?.longHunMix).reduce(
      (sum, { value }) => sum + this.getLevelByItemid(value),
      0,
    );
  }

  getAllLv(other = false): number {
    return POSITIONS.reduce((sum, position) => sum + this.getLvByPos(position, other), 0);
  }

  /** The gems of a type in the bag, a cell for each kind. */
  getBagItemsByType(type: number): GridData[] {
    return heldGems(type).map(({ itemId }) => GridFactory.createItemGridVo(itemId, null, 1));
  }

  HasBagItemsByType(type: number): boolean {
    return heldGems(type).length > 0;
  }

  checkItem(cost: string): boolean {
    return canStep(cost);
  }

  canMake({ itemid1, condition }: { itemid1: string; condition: string }): boolean {
    return this.checkItem(itemid1) && checkCondition(condition);
  }

  /** The bag holds a gem of a type that the piece lacks, and the price of one. */
  checkRedByEquip(piece: Pick<GridData, 'longHunMix'>): boolean {
    if (!checkCostItems(cm.longhunronghe[1]?.[0]?.costR, true)) return false;
    return GEM_TYPES.some((type) => !this.HasAttr(piece, type) && this.HasBagItemsByType(type));
  }

  checkRoleRed(): boolean {
    const worn = POSITIONS.flatMap((position) => gd.worn.equipInfo[position] ?? []);
    return worn.some((piece) => this.checkRedByEquip(piece));
  }

  checkBagRed(): boolean {
    return gd.bag.equipList.some(
      (piece) =>
        POSITIONS.includes(cm.item[piece.itemId]?.[ItemColumn.slot] ?? 0) && this.checkRedByEquip(piece),
    );
  }

  checkRongheRed(): boolean {
    return this.checkRoleRed() || this.checkBagRed();
  }

  checkHechengHint(): boolean {
    return inOrder(cm.compound)
      .filter((group) => inOrder(group)[0]?.[0]?.type === COMPOUND_TYPE)
      .some((group) => inOrder(group).some((recipes) => recipes.some((recipe) => this.canMake(recipe))));
  }

  checkLongZhuangAllRed(): boolean {
    return checkOpenLevel(455) && (this.checkRongheRed() || this.checkHechengHint());
  }
}

const gemOf = (itemId: number) =>
  inOrder(cm.longhunronghe)
    .flat()
    .find((gem) => gem.itemId === itemId);

/** The bag has lists for several kinds of gems, so their counts tell. */
const heldGems = (type: number) =>
  inOrder(cm.longhunronghe[type]).filter(({ itemId }) => gd.bag.getCount(itemId) > 0);
