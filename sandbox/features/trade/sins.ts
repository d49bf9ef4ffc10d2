import { entries } from '#logic/text/joined';
import { VipModel } from '#net/models/VipModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { burden } from '../fighting';

/** Who clears names. He says what it costs, wholly and by half. */
const JUDGE = 2042;

on(VipModel, 69, (hero, { option }) => {
  const price = entries(content.tables.npc[JUDGE]?.param, '|')[option - 1];
  if (hero.punishment <= 0) return hero.warn('罪恶值为0!');
  if (price && hero.pays(price)) burden(hero, option === 1 ? 0 : hero.punishment >> 1);
});
