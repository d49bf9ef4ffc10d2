import { entries, numbers } from '#logic/text/joined';
import { ZhuanpanModel } from '#net/models/ZhuanpanModel';
import type { Long } from '#platform/Long';
import { content } from '../../content';
import { on } from '../../server/messages';
import { happened } from '../../world/happenings';
import { ofHero } from '../../world/ofHero';

interface Prize {
  boxId: number;
  itemId: number;
  count: number;
}

/** A box's prizes: what it holds itself, or what the boxes in it do. */
const prizesOf = (boxId: number): Prize[] =>
  entries(content.tables.box[boxId]?.items, '#').flatMap((entry) => {
    const [itemId = 0, count = 1] = numbers(entry, '-');
    return content.tables.box[itemId] && !content.tables.item[itemId]
      ? prizesOf(itemId)
      : { boxId, itemId, count };
  });

/** The box whose wheel turns, with what it will give. It is opened only when the player has seen that. */
const spins = ofHero((): { lid?: Long; prizes: Prize[]; index: number } => ({ prizes: [], index: 0 }));

on(ZhuanpanModel, 1, (hero, { boxId: lid }) => {
  const box = hero.bag.find(lid);
  const prizes = box ? prizesOf(box.itemId) : [];
  if (!box || prizes.length === 0) return hero.warn('道具不足');
  const spin = spins(hero);
  if (!spin.lid?.equals(lid)) {
    Object.assign(spin, { lid, prizes, index: hero.world.whole(0, prizes.length - 1) });
  }
  hero.send(ZhuanpanModel, 2, { openBoxBean: spin.prizes, index: spin.index });
});

on(ZhuanpanModel, 3, (hero) => {
  const spin = spins(hero);
  const box = spin.lid && hero.bag.find(spin.lid);
  const prize = spin.prizes[spin.index];
  delete spin.lid;
  if (!box || !prize) return;
  hero.bag.takeFrom(box, 1);
  happened('used', hero, box.itemId, 1);
  hero.gain(prize.itemId, prize.count);
});
