/*
 * Works out whether worn gear, held items and the hero's growth offer something to do, and keeps
 * the answers as flags on this object. The checks don't depend on each other's flags, so they can
 * run in any order, one by one from the queue of `gd.angler`. Most end by telling `gd.angler`,
 * which holds the redraw back while a queue runs. Before the hero has entered, most checks clear
 * their flag, while those that return early leave the old value standing.
 */
import { ItemColumn } from '#config/rows/item';
import { Global } from '#logic/globals';
import type { EquipGridData } from '#logic/items/EquipGridData';
import { checkCondition } from '#logic/conditions/check';
import { callsForPay, checkCostItems, checkCostSome } from '#logic/items/costs';
import { gradeOf, slotOf, wornGrade } from '#logic/items';
import { present } from '#logic/lists';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { nextRow } from '#logic/rows';
import { fields } from '#logic/text/joined';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';
import { entered } from './AnglerData';

const APTITUDE_SLOT = 404;

/** What crafting takes a piece for. */
const Craft = {
  PIECE: 1,
  SOUL: 2,
  HOLY: 3,
  HOLY_SOUL: 4,
  HIGH: 5,
  HIGH_SOUL: 6,
  CHAOS_GEM: 8,
  FIRE: 9,
  TITAN_GEM: 10,
} as const;

/** The equipment slots that take each strange fire. */
export const fireSlots: Record<number, readonly number[]> = {
  143: [4],
  144: [1],
  145: [5],
  146: [3, 10],
  147: [7],
  148: [6],
  149: [2, 9],
  150: [2, 9],
  151: [3, 10],
  152: [8],
};

/**
 * The least that the helpers below need, so that bag items, held equipment and worn pieces all
 * fit.
 */
type Piece = { itemId: number };

/**
 * An item without a config row counts as kind 0, which matches no entry of `Craft`.
 */
const craftOf = ({ itemId }: Piece): number => cm.item[itemId]?.[ItemColumn.craftKind] ?? 0;
const sexOf = ({ itemId }: Piece): number => cm.item[itemId]?.[ItemColumn.sex] ?? 0;
const wornPieces = (craft: number): EquipGridData[] =>
  present(Object.values(gd.worn.equipInfo)).filter((piece) => craftOf(piece) === craft);
/**
 * Looks only through `equipList`; checks for things kept in `itemList` search that list
 * themselves.
 */
const heldPieces = (craft: number) => gd.bag.equipList.filter((piece) => craftOf(piece) === craft);
/**
 * A cost may list alternatives parted by "|", and only the first decides the dot: "a|b" gives "a".
 */
const firstWay = (cost: string | undefined): string => fields(cost, '|')[0] ?? '';
/** Red dots of what is worn and of the hero's own growth. */
export class GearDotsData extends DataBase {
  zs_levelup = 0;
  zizhi_lingwu = 0;
  equip_fuhun = 0;
  equip_shenshi_fuhun = 0;
  equip_strangefire = 0;
  equip_hundun_xiangqian = false;
  /** Nothing is ever taken apart. */
  readonly equip_hundun_chaifen = false;
  equipJueXingHint = false;
  zhuangBeiShenZhuHint = false;
  fenghao = false;
  role_jn = 0;
  xinfaHint = false;
  baoshiHint = false;
  runeHint = false;
  /**
   * Covers what `fashion2` to `fashion6` don't, titles included.
   */
  fashion = 0;
  fashion2 = 0;
  fashion3 = 0;
  fashion4 = 0;
  fashion5 = 0;
  fashion6 = 0;

  /** The next step of rebirth can be taken. */
  checkZsLevelUp(notify = true): void {
    // Leaves `zs_levelup` as it was and tells nobody, unlike the checks that fold `entered()` into
    // their result.
    if (!entered() || !checkOpenLevel(300)) return;
    // Condition and cost are read from the row to be reached; with no next row the flag becomes 0.
    const next = nextRow(cm.zhuansheng, cm.zhuansheng[gd.zhuansheng.cfgId]);
    this.zs_levelup = Number(
      !!next && checkCondition(next.condition) && checkCostSome(firstWay(next.costitem)),
    );
    gd.angler.tell(notify);
  }

  checkZiZhiLingWu(notify = true): void {
    // With nothing worn the grade is -1, so even a held piece of grade 0 counts as better.
    const grade = wornGrade(APTITUDE_SLOT) ?? -1;
    const isBetter = gd.bag.itemList.some(
      ({ itemId }) => slotOf(itemId) === APTITUDE_SLOT && gradeOf(itemId) > grade,
    );
    this.zizhi_lingwu = Number(entered() && isBetter);
    gd.angler.tell(notify);
  }

  /** A worn piece has room for a soul that is held. */
  checkEquipFuhun(notify = true): void {
    // One free piece with one matching soul is enough. Held souls are looked up only if some worn
    // piece of that kind has no `gemId`, and a soul must share the slot of the piece.
    const takes = (craft: number, soul: number): boolean => {
      const free = wornPieces(craft).filter(({ gemId }) => !gemId);
      const souls = free.length > 0 ? heldPieces(soul) : [];
      return free.some(({ itemId }) =>
        souls.some((held) => slotOf(held.itemId) === slotOf(itemId) && fits(held)),
      );
    };
    // Only souls of kind `SOUL` are bound to a sex: 0 suits everyone, otherwise it must equal the
    // player's. Other kinds pass by slot alone.
    const fits = (soul: Piece) => craftOf(soul) !== Craft.SOUL || [0, gd.player.sex].includes(sexOf(soul));
    // Souls in `itemList` are matched by neither slot nor sex: any of them together with any free
    // plain piece lights the dot.
    const hasPlainSoul = () =>
      gd.bag.itemList.some((item) => craftOf(item) === Craft.SOUL) &&
      wornPieces(Craft.PIECE).some(({ gemId }) => !gemId);
    this.equip_fuhun = Number(
      entered() &&
        (hasPlainSoul() ||
          takes(Craft.PIECE, Craft.SOUL) ||
          takes(Craft.HOLY, Craft.HOLY_SOUL) ||
          (checkCondition(cm.global[Global.HIGH_SOULS_OPEN]?.value) && takes(Craft.HIGH, Craft.HIGH_SOUL))),
    );
    gd.angler.tell(notify);
  }

  checkEquipShenShiFuhun(notify = true): void {
    // The gem's own cost must be payable, and a worn plain piece must lack a titan gem. The two
    // are tested apart, with no match of slots.
    this.equip_shenshi_fuhun = Number(
      entered() &&
        gd.bag.itemList.some(
          (item) =>
            craftOf(item) === Craft.TITAN_GEM && checkCostItems(cm.titanCfg[item.itemId]?.[0]?.cost1, true),
        ) &&
        wornPieces(Craft.PIECE).some(({ tiTanGemId }) => !tiTanGemId),
    );
    gd.angler.tell(notify);
  }

  checkEquipHunDunXiangQian(notify = true): void {
    // Sex must be equal here, so a gem of sex 0 doesn't fit a piece of sex 1, unlike the souls
    // above.
    const isLike = (a: Piece, b: Piece) => slotOf(a.itemId) === slotOf(b.itemId) && sexOf(a) === sexOf(b);
    const takesGem = () => {
      const gems = heldPieces(Craft.CHAOS_GEM);
      return wornPieces(Craft.PIECE).some(
        (piece) => !piece.hunDunGemId && gems.some((gem) => isLike(piece, gem)),
      );
    };
    // The fee is the same for every gem, so it is tested once, after a fitting pair is found.
    this.equip_hundun_xiangqian =
      entered() &&
      checkOpenLevel(392) &&
      takesGem() &&
      checkCostItems(cm.global[Global.CHAOS_GEM_FEE]?.value, true);
    gd.angler.tell(notify);
  }

  checkEquipHunDunChaiFen(): boolean {
    return this.equip_hundun_chaifen;
  }

  /**
   * Returns what `checkEquipHunDunXiangQian` last found and works nothing out itself.
   */
  yihuoRedPoint(): boolean {
    return this.equip_hundun_xiangqian;
  }

  checkEquipStrangeFire(notify = true): void {
    // Translates the slot of each held fire into the equipment slots that take it: a fire of slot
    // 146 adds 3 and 10. A slot missing from `fireSlots` adds nothing.
    const slots = new Set(heldPieces(Craft.FIRE).flatMap(({ itemId }) => fireSlots[slotOf(itemId)] ?? []));
    this.equip_strangefire = Number(
      entered() &&
        wornPieces(Craft.PIECE).some(
          ({ strangeFireId, itemId }) => !strangeFireId && slots.has(slotOf(itemId)),
        ),
    );
    gd.angler.tell(notify);
  }

  checkEquipJueXingHint(notify = true): void {
    // `entered()` stands first so that the other data object isn't asked before the hero is in the
    // world.
    this.equipJueXingHint = entered() && gd.equipJuexing.checkJueXinRedHint();
    gd.angler.tell(notify);
  }

  checkZhuangBeiShenZhuHint(notify = true): void {
    this.zhuangBeiShenZhuHint = entered() && gd.zhuangbeishenzhuData.checkZhaungBeiShenZhuRedHint();
    gd.angler.tell(notify);
  }

  /** The next rank of fief can be bought on this continent. */
  checkFengHaoHint(): void {
    // Condition and cost are read from the current rank's row, but the continent from the next
    // one. A map without a row counts as continent 0.
    const row = cm.fenghao[gd.lilian.curFengHaoId];
    const next = row && cm.fenghao[row.nextId];
    this.fenghao =
      entered() &&
      !!next &&
      checkOpenLevel(557) &&
      (cm.map[gd.map.curMapId]?.landid ?? 0) >= next.landid &&
      checkCondition(row.condition) &&
      callsForPay(firstWay(row.costitem));
  }

  checkRoleSkillAngle(notify = true): void {
    this.role_jn = Number(entered() && gd.skill.checkSkillJueXinRedHint());
    gd.angler.tell(notify);
  }

  /**
   * Sets the flag without telling `gd.angler`, as do the two checks after it.
   */
  checkXinfaHint(): void {
    this.xinfaHint = entered() && gd.xinfa.checkHunshiHint();
  }

  checkBaoshiHint(): void {
    this.baoshiHint = entered() && gd.xinfa.checkBaoshiHint();
  }

  checkRuneEquipHint(): void {
    this.runeHint = entered() && gd.using.checkRuneHint();
  }

  /**
   * Asks anew at each call and stores no flag.
   */
  checkZhenFaHint(): boolean {
    return gd.zhenfa.getZhenFaLevelUpHint();
  }

  /** Looks of each kind, and titles. */
  checkFashionAnger(notify = true): void {
    if (!entered() || !checkOpenLevel(501)) return;
    const { fame } = gd;
    // The kinds must stay in the order of the flags that receive them below, `fashion2` to
    // `fashion6`.
    const hints = [2, 3, 4, 5, 6].map((kind) => Number(fame.checkSelectAnger(kind)));
    // Taken before the flags are overwritten, with `fashion` last, because the comparison at the
    // end goes by position.
    const before = [this.fashion2, this.fashion3, this.fashion4, this.fashion5, this.fashion6, this.fashion];
    [this.fashion2 = 0, this.fashion3 = 0, this.fashion4 = 0, this.fashion5 = 0, this.fashion6 = 0] = hints;
    // Clothes, weapons and parts of suits have no flag of their own.
    this.fashion = Number(fame.checkSelectAnger(-1) || fame.checkAllTitleHint());
    // Tells only of a real change: if all flags were 0 and the hints are now 0, 1, 0, 0, 0,
    // position 1 differs and windows hear of it.
    gd.angler.tell(notify && [...hints, this.fashion].some((hint, i) => hint !== before[i]));
  }
}
