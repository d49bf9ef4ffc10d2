/*
 * Lets a hero grow in three separate ways: fates climbed on a ladder, lots drawn from a daily
 * supply, and rank titles bought one after the other. Fates and titles feed attributes through
 * boons, while a lot gives items once it is taken. A lot passes through its state in order: drawn,
 * perhaps exchanged, then taken, which clears the place for the next one.
 */
import { lastReached, rowsWith } from '#logic/rows';
import { entries, numbers } from '#logic/text/joined';
import { FateModel } from '#net/models/FateModel';
import { FenghaoModel } from '#net/models/FenghaoModel';
import { MapModel } from '#net/models/MapModel';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { boon } from '../../world/boons';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { Ladder } from '../../world/Ladder';
import { paidTries } from '../../world/paidTries';
import { paysStep } from '../../world/paysStep';

// ---- six fates

const fates = new Ladder({
  rows: (type) => rowsWith(content.tables.fate, 'type', type),
  price: ({ cost }) => ({ cost }),
  gives: (row) => row.attribute,
});

/** The levels of all fates together reach tiers. */
function tierOf(hero: Hero) {
  // Fates at levels 3 and 4 make a total of 7, which is held against the lv of each tier.
  const total = fates.reached(hero).reduce((sum, [, { lv }]) => sum + lv, 0);
  return lastReached(content.tables.fatenum, ({ lv }) => lv <= total);
}
boon((hero) => [tierOf(hero)?.attribute]);

/**
 * Below the first tier the id of the first row is sent all the same, though the boon gives nothing
 * for it.
 */
const tellFates = (hero: Hero): void =>
  hero.send(FateModel, 8, {
    suitConfigId: tierOf(hero)?.id ?? Object.values(content.tables.fatenum)[0]?.id ?? 0,
    fateBeanList: fates.reached(hero).map(([type, { lv }]) => ({ type, level: lv })),
  });
on(FateModel, 5, tellFates);
on(FateModel, 6, (hero, { type }) => {
  if (fates.climb(hero, type)) tellFates(hero);
});

// ---- lots, drawn some times a day

/** The row of `global` with the currency and price of a further draw. */
const PRICE = 43162;
const DRAWS = 3;
const FURTHER_DRAWS = 5;
/** Lots from this type on are good ones, which nobody wants to change. */
const GOOD = 5;

/**
 * A configId of 0 means that no lot is waiting.
 */
const lots = ofHero(() => ({ configId: 0, surplusCount: DRAWS, surplusBuyCount: FURTHER_DRAWS }));
const tellLot = (hero: Hero): void => hero.send(FateModel, 7, lots(hero));
const paid = paidTries();
/** Whose lot lies there untaken keeps it. */
when('dawned', (hero) => {
  // Both counts are read before they are reset. With 3 purchases left of 5, bought is 2.
  const { surplusCount: left, surplusBuyCount } = lots(hero);
  paid.endDay(hero, { bought: FURTHER_DRAWS - surplusBuyCount, left });
  Object.assign(lots(hero), { surplusCount: DRAWS + paid.of(hero), surplusBuyCount: FURTHER_DRAWS });
  tellLot(hero);
});
on(FateModel, 1, tellLot);

on(FateModel, 3, (hero) => {
  const lot = lots(hero);
  // A waiting lot blocks the draw just as an empty supply does.
  if (lot.configId || lot.surplusCount === 0) return hero.warn('剩余次数不足');
  lot.surplusCount--;
  lot.configId = hero.world.pick(Object.values(content.tables.chouqian)).id;
  tellLot(hero);
});

/** Takes what the lot gives. */
on(FateModel, 4, (hero) => {
  const lot = lots(hero);
  hero.gainAll(content.tables.chouqian[lot.configId]?.award ?? '');
  // Cleared after the award was looked up by it; 0 lets the next draw through.
  lot.configId = 0;
  tellLot(hero);
});

/** A gift at the altar turns a poor lot into the best. */
on(FateModel, 2, (hero) => {
  const row = content.tables.chouqian[lots(hero).configId];
  // Object.values makes a new array, so sorting leaves the table as it is.
  const best = Object.values(content.tables.chouqian).sort((a, b) => b.type - a.type)[0];
  // Type 4 may still be exchanged, type 5 no longer; the price is asked last.
  if (!row || !best || row.type >= GOOD || !hero.pays(row.cost)) return;
  lots(hero).configId = best.id;
  tellLot(hero);
});

on(FateModel, 9, (hero) => {
  const lot = lots(hero);
  const [currency = 0, price = 0] = numbers(setting(PRICE));
  if (lot.surplusBuyCount === 0) return hero.warn('今日购买次数已达上限');
  if (!hero.pays(`${currency}#${price}`)) return;
  lot.surplusBuyCount--;
  lot.surplusCount++;
  tellLot(hero);
});

// ---- rank titles, which all see

const FIRST = 1;
const ranks = ofHero(() => ({ id: FIRST }));
const rankOf = (hero: Hero) => content.tables.fenghao[ranks(hero).id];
boon((hero) => [rankOf(hero)?.attr]);

when('entered', (hero) => hero.send(FenghaoModel, 2, ranks(hero).id));

on(FenghaoModel, 3, (hero, { costOption }) => {
  const row = rankOf(hero);
  const next = content.tables.fenghao[row?.nextId ?? 0];
  // A hero without a place counts as being on land 0.
  if (next && (hero.place?.row.landid ?? 0) < next.landid) return hero.warn(`请前往第${next.landid}大陆升级`);
  // Options count from 1, so option 1 is the first entry.
  const cost = entries(row?.costitem, '|')[costOption - 1];
  // Without a next title the cost may be missing; paysStep then gets an undefined next.
  if (!row || (next && !cost)) return;
  if (!paysStep(hero, next, { cost: cost ?? '', condition: row.condition })) return;
  // Has to change before the refresh, as the boon finds its row by this id.
  ranks(hero).id = row.nextId;
  hero.refresh();
  hero.marks.fenghao = row.nextId;
  hero.place?.tell(hero, MapModel, 83, { lid: hero.lid, fenghao: row.nextId });
  hero.send(FenghaoModel, 4, row.nextId);
});
