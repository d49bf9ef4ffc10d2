/** Things whose use asks first, because it costs, replaces or gives away something. */
import { ItemColumn } from '#config/rows/item';
import { Opened } from '#data/bag/drawn';
import { itemCounts } from '#logic/text/items';
import { numbers } from '#logic/text/joined';
import { newItem } from '../../world/items';
import { boxItems, onUse } from '../../world/useItem';
import { dress } from '../equipment';

const [SCRAPS, JAR, SEALED, READY_MADE, ROCKET] = [34, 51, 67, 201, 211];

/** So many scraps make one thing: "scraps#item". */
onUse(SCRAPS, (hero, row, count) => {
  const [needed = 1, whole = 0] = numbers(row[ItemColumn.useParam]);
  const made = Math.min(count, Math.floor(hero.bag.count(row[ItemColumn.id]) / needed));
  if (made === 0) hero.warn(`集齐${needed}个才能合成`);
  hero.gain(whole, made);
  return made * needed;
});

onUse(JAR, (hero, row) => {
  for (const { itemId, count } of itemCounts(row[ItemColumn.useParam], ';')) hero.gain(itemId, count);
  hero.bag.action = Opened.INGOTS;
  return 1;
});

/** The seal has its price; below it lies one of the things in the box. */
onUse(SEALED, (hero, row) => {
  const finds = boxItems(row[ItemColumn.id]);
  if (finds.length === 0 || !hero.pays(row[ItemColumn.useParam])) return 0;
  const { itemId, count } = hero.world.pick(finds);
  hero.gain(itemId, count);
  hero.bag.action = Opened.BOX;
  return 1;
});

/** Gear that is put on as it comes out: "slot#item". */
onUse(READY_MADE, (hero, row) => {
  const [slot = 0, itemId = 0] = numbers(row[ItemColumn.useParam]);
  if (hero.worn.has(slot) && hero.bag.free === 0) {
    hero.warn('背包已满');
    return 0;
  }
  return Number(dress(hero, slot, newItem(itemId, 1, 0)));
});

onUse(ROCKET, (hero) => {
  hero.restore();
  return 1;
});
