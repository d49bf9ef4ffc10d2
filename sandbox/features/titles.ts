import { MapModel } from '#net/models/MapModel';
import { TitleModel } from '#net/models/TitleModel';
import { ItemColumn } from '#config/rows/item';
import { content } from '../content';
import { on } from '../server/messages';
import { when } from '../world/happenings';
import type { Hero } from '../world/Hero';
import { ofHero } from '../world/ofHero';
import { onUse } from '../world/useItem';

/** Items of this kind give the title that they name. */
const TITLE_ITEM = 4;
/** The kind of looks that are worn over the head. */
const TITLE = 2;

const titles = ofHero(() => new Set<number>());
const bean = (titleId: number) => ({ titleId, level: 1, timeout: 0 });

when('entered', (hero) => {
  hero.send(TitleModel, 1, {
    titles: [...titles(hero)].map(bean),
    worn: hero.titleId ? [hero.titleId] : [],
  });
});
on(TitleModel, 21, (hero) => hero.send(TitleModel, 23, []));

onUse(TITLE_ITEM, (hero, row) => {
  const titleId = Number(row[ItemColumn.useParam]);
  if (titles(hero).has(titleId)) {
    hero.warn('已经拥有这个称号');
    return 0;
  }
  titles(hero).add(titleId);
  hero.send(TitleModel, 2, bean(titleId));
  return 1;
});

function show(hero: Hero, titleId: number): void {
  hero.titleId = titleId;
  hero.place?.tell(hero, MapModel, 27, { lid: hero.lid, ...hero.looks });
}

/** Puts a look on. Of the kinds of looks only titles have anything to show yet. */
on(TitleModel, 6, (hero, { titleId }) => {
  if (!titles(hero).has(titleId) || content.tables.title[titleId]?.type !== TITLE) return;
  show(hero, titleId);
  hero.send(TitleModel, 7, titleId);
});

on(TitleModel, 8, (hero, { titleId }) => {
  if (hero.titleId !== titleId) return;
  show(hero, 0);
  hero.send(TitleModel, 9, titleId);
});
