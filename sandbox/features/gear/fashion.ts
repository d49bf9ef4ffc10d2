import { ShengjieModel } from '#net/models/ShengjieModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { missing } from '../../world/conditions';
import type { Hero } from '../../world/Hero';
import { Ladder } from '../../world/Ladder';

/** The steps of the fashion and of the shield. */
const TYPES = [1, 2];

const looks = new Ladder({
  rows: (type) => Object.values(content.tables.shengjie).filter((row) => row.type === type),
  price: ({ cost }) => ({ cost }),
  gives: (row) => row.attribute,
});

/** Both begin as soon as the condition of their first row holds. */
function tell(hero: Hero): void {
  const open = TYPES.flatMap((type) => looks.rowOf(hero, type) ?? []).filter(
    ({ conditions }) => !missing(hero, conditions),
  );
  hero.send(
    ShengjieModel,
    3,
    open.map(({ type, id }) => ({ type, cfgId: id })),
  );
}
on(ShengjieModel, 2, tell);
on(ShengjieModel, 1, (hero, { type }) => {
  if (looks.climb(hero, type)) tell(hero);
});
