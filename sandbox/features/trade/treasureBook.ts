import { DuplicateModel } from '#net/models/DuplicateModel';
import { content } from '../../content';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { Instance } from '../../world/Instance';
import { ofHero } from '../../world/ofHero';
import { boxItems, onUse } from '../../world/useItem';
import { enterInstance } from '../instances/entries';

/** The kind of items that lead into the vault, the vault, and its kind of instance. */
const BOOK = 2137;
const VAULT = 1701;
const VAULTS = 17;

/** The book that a hero has opened, and its chests that he has, from 0. */
const books = ofHero(() => ({ itemId: 0, opened: [] as number[] }));

const isInVault = ({ place }: Hero): boolean =>
  place instanceof Instance && place.rules.duplicateType === VAULTS;

onUse(BOOK, (hero, row) => {
  if (!enterInstance(hero, VAULT)) return 0;
  Object.assign(books(hero), { itemId: row[0], opened: [] });
  return 1;
});

when('arrived', (hero) => {
  const { itemId, opened } = books(hero);
  if (!isInVault(hero)) return;
  const bookReward = boxItems(itemId).map((reward) => ({ itemId: [reward.itemId], count: [reward.count] }));
  hero.send(DuplicateModel, 13, { bookItemid: itemId, bookDugIndexs: opened, bookReward });
});

/** Each chest costs more than the one before. What lies in it only the book knows. */
when('gathered', (hero) => {
  const { itemId, opened } = books(hero);
  const row = content.tables.baotucost[itemId]?.[opened.length + 1];
  if (!isInVault(hero) || !row || !hero.pays(row.cost)) return;
  const rewards = boxItems(itemId);
  const closed = [...rewards.keys()].filter((place) => !opened.includes(place));
  const found = hero.world.pick(closed);
  const reward = rewards[found];
  if (!reward) return;
  opened.push(found);
  hero.gain(reward.itemId, reward.count);
  hero.send(DuplicateModel, 14, { bookDugIndexs: opened });
});
