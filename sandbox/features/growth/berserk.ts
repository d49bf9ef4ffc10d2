/*
 * Lets a hero buy the berserk state once and keep its attributes as a boon. The purchase sets the
 * flag, adds the buff and refreshes him; the state is sent back after each request, also when
 * nothing was bought.
 */
import { entries } from '#logic/text/joined';
import { ShenbingModel } from '#net/models/ShenbingModel';
import { setting } from '../../content';
import { on } from '../../server/messages';
import { boon } from '../../world/boons';
import { Buff } from '../../world/buffKinds';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';

/** What a request wants, and what it hears. */
const OPEN = 2;
const State = { CLOSED: 1, OPEN: 2 } as const;
const PRICE = 42897;
const GIVES = '1#300|5#30&1#300|93#30&1#300|95#30';

const berserk = ofHero(() => ({ isOpen: false }));

const tell = (hero: Hero): void =>
  hero.send(ShenbingModel, 11, berserk(hero).isOpen ? State.OPEN : State.CLOSED);

on(ShenbingModel, 10, (hero, { op }) => {
  const state = berserk(hero);
  // The price is the second entry of the setting. It is asked for last, so a state that is already
  // open is not charged again.
  if (op === OPEN && !state.isOpen && hero.pays(entries(setting(PRICE))[1] ?? '')) {
    state.isOpen = true;
    hero.addBuff(Buff.BERSERK);
    hero.refresh();
  }
  tell(hero);
});

boon((hero) => [berserk(hero).isOpen ? GIVES : '']);
