/*
 * Sells ticket bundles lot by lot and keeps a count per hero, which both handlers report and which
 * picks the price of the next lot.
 */
import { itemCount } from '#logic/text/items';
import { numberAt, toNumber } from '#logic/text/joined';
import { IcetreasureModel } from '#net/models/IcetreasureModel';
import { content } from '../content';
import { on } from '../server/messages';
import { ofHero } from '../world/ofHero';

const TICKET = 43049;
const BUNDLE = 43054;

/** The bundles of tickets that were bought. A day here lasts as long as the server runs. */
const bundles = ofHero(() => ({ buyCount: 0 }));

on(IcetreasureModel, 1, (hero) => hero.send(IcetreasureModel, 3, { count: 0, state: 0, ...bundles(hero) }));

on(IcetreasureModel, 7, (hero, { lots }) => {
  const { global, cxh } = content.tables;
  const bought = bundles(hero);
  for (let lot = 0; lot < lots; lot++) {
    // Rows are read from 1: with two bundles bought, row 3 prices the next. A missing price or a
    // failed payment ends the loop, and lots already paid for stay bought.
    const price = itemCount(cxh[bought.buyCount + 1]?.cost);
    if (!price) break;
    if (!hero.bag.take(price.itemId, price.count)) {
      hero.warn('货币不足');
      break;
    }
    bought.buyCount++;
    hero.gain(numberAt(global[TICKET]?.value, 0), toNumber(global[BUNDLE]?.value));
  }
  hero.send(IcetreasureModel, 4, { count: 0, ...bought });
});
