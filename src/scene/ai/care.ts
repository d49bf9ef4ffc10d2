import { constants } from '#logic/constants';
import { checkCostItems } from '#logic/items/costs';
import { losesByLeaving } from '#logic/maps/leaving';
import { deliverToFindNpc, HOMEWARD } from '#logic/maps/travel';
import { Refills, refills } from '#logic/items/potions';
import { isOn, Setting } from '#logic/settings';
import { StoreModel } from '#net/models/StoreModel';
import { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { cm, gd, ncm } from '#registry';
import type { Player } from '../entity/Player';

const RETURN_STONE = 407;
const RANDOM_STONE = 404;
/** The row of `global` that names the shop row of the random stones. */
const STONE_SHOP = 16001;
const MOST_STONES = 999;
const POTION_SETTINGS = [3104, 3103, 3102, 3101, 3100];
/** Until the server has answered, the same help is not asked for again. */
const POTION_PAUSE = 1000;
const STONE_PAUSE = 3000;
/** A shop that has refused is left alone for a while. */
const SHOP_PAUSE = 60_000;

let nextPotion = 0;
let nextStone = 0;
let nextPurchase = 0;
/** There was no room for stones when they ran out. */
let lacksRoom = false;

/** Drinks potions and breaks stones when the hero falls below what the player has set. */
export function careFor(hero: Player): void {
  const { fighterObject: fighter } = hero;
  if (!fighter || fighter.maxHp <= 0) return;
  const health = (fighter.truehp / fighter.maxHp) * 100;
  const inner = fighter.maxInner > 0 ? (fighter.trueInner / fighter.maxInner) * 100 : 100;
  if (clock.now >= nextPotion) {
    const thirsts = isBelow(Setting.INSTANT_HEALTH, health);
    const drinks =
      (thirsts && drink(Refills.HEALTH)) || (isBelow(Setting.INSTANT_INNER, inner) && drink(Refills.INNER));
    if (drinks) nextPotion = clock.now + POTION_PAUSE;
    const isOut = hasRunOut();
    if (thirsts || !isOut) gd.setting.remindOfPotions(isOut);
  }
  buyStones();
  if (clock.now < nextStone || gd.arpgInst.issafe) return;
  const { homeXY, random } = gd.map.config;
  // The patrol heals in town and goes out again: the player was promised that with it, also when his stones have run out.
  const { guajiState: patrols } = gd.autopatrol;
  const isWeak = !!homeXY && isBelow(Setting.RETURN_STONE, health, patrols);
  const hasStone = holds(RETURN_STONE);
  const goesHome = isWeak && (hasStone || (patrols && !losesByLeaving()));
  // Told before the journey, which the player might have wanted otherwise.
  if (goesHome && patrols) gd.autopatrol.rest();
  if (goesHome && hasStone) use(RETURN_STONE);
  else if (goesHome) deliverToFindNpc(HOMEWARD);
  const breaks = goesHome || (random === 1 && isBelow(Setting.RANDOM_STONE, health) && use(RANDOM_STONE));
  if (breaks) nextStone = clock.now + STONE_PAUSE;
}

/** `always`: whether the player has ticked it or not. */
function isBelow(setting: number, percent: number, always = false): boolean {
  return (always || isOn(setting)) && percent < (gd.setting.getSettingValue(setting)?.value ?? 0);
}

/** The potions that help and that the player has ticked, the best first. */
function potions(what: Refills): number[] {
  const ticked = POTION_SETTINGS.filter((setting) => isOn(setting));
  return ticked
    .flatMap((setting) => constants.chiyaoItem[setting - 3100] ?? [])
    .filter((itemId) => refills(itemId, what));
}

function hasRunOut(): boolean {
  const wanted = potions(Refills.HEALTH);
  return wanted.length > 0 && wanted.every((itemId) => gd.bag.getCount(itemId) === 0);
}

const drink = (what: Refills): boolean => potions(what).some((itemId) => use(itemId));

const holds = (itemId: number): boolean =>
  gd.bag.getCount(itemId) > 0 && (gd.using.itemCDs[itemId] ?? 0) <= clock.now;

function use(itemId: number): boolean {
  if (!holds(itemId)) return false;
  gd.using.sendReqUseItem(1, itemId);
  return true;
}

/** Who waits with it until he needs one is dead before it has come. */
function buyStones(): void {
  if (clock.now < nextPurchase || !isOn(Setting.BUY_STONES) || gd.bag.getCount(RANDOM_STONE) > 0) return;
  // They would go into the mail, and the next ones after them.
  const { isFull } = gd.bag;
  if (isFull && !lacksRoom) ncm.err('背包已满，有空位时再自动购买随机石');
  lacksRoom = isFull;
  if (isFull) return;
  const row = cm.store[Number(cm.global[STONE_SHOP]?.value)];
  if (!row) return;
  const price = gd.store.getPriceToday(row);
  const pack = Math.min(Math.max(1, row.count), MOST_STONES);
  const count = [pack, 1].find((some) => checkCostItems(`${row.moneyType}#${price * some}`, true));
  if (!count) return;
  nextPurchase = clock.now + SHOP_PAUSE;
  StoreModel.ins().send1(row.id, count, Long.Zero);
}
