/*
 * Keeps a list of sockets for each hero, opens them for a price and moves inscriptions between
 * them and the bag. Message 3 unlocks, 4 fills and 5 empties; the last two share `inlay`, and
 * every success sends the full list through `tell`. The boon at the end counts an inscription only
 * while its slot of gear is worn.
 */
import { fields } from '#logic/text/joined';
import { MingwenModel } from '#net/models/MingwenModel';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { boon } from '../../world/boons';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { reveal } from '../../world/views';

/**
 * The slots count from 1 and the sockets in them from 0: entry 7 of the 30 is socket 1 of slot 3,
 * and starts locked.
 */
const SLOTS = 10;
const SOCKETS = 3;
/** Inscriptions of one group that a hero may have. */
const MOST = 3;
const UNLOCK_PRICES = 36704;

/** Every slot of gear has three sockets, of which the first is open. */
const sockets = ofHero(() =>
  Array.from({ length: SLOTS * SOCKETS }, (_, i) => ({
    subType: Math.floor(i / SOCKETS) + 1,
    index: i % SOCKETS,
    id: 0,
    unlock: Number(i % SOCKETS === 0),
  })),
);
const find = (hero: Hero, slot: number, index: number) =>
  sockets(hero).find((socket) => socket.subType === slot && socket.index === index);
const rowOf = (itemId: number) => content.tables.mingwenByItemId[itemId];

reveal((hero) => ({ mingWenBean: sockets(hero) }));

const tell = (hero: Hero): void => hero.send(MingwenModel, 2, sockets(hero));
on(MingwenModel, 1, tell);

on(MingwenModel, 3, (hero, { equipType, slot }) => {
  const socket = find(hero, equipType, slot);
  const price = fields(setting(UNLOCK_PRICES), '|')[slot];
  // Paying stands last, so that an unknown or already open socket costs nothing.
  if (!socket || socket.unlock || !price || !hero.pays(price)) return;
  socket.unlock = 1;
  tell(hero);
});

/** What a socket held before goes back into the bag. */
function inlay(hero: Hero, socket: { id: number }, itemId: number): void {
  // The old inscription has to be returned before its id is overwritten; id 0 means an empty
  // socket.
  if (socket.id) hero.getBack(socket.id, 1);
  socket.id = itemId;
  hero.refresh();
  tell(hero);
}

on(MingwenModel, 4, (hero, { equipType, slot, itemId }) => {
  const socket = find(hero, equipType, slot);
  const row = rowOf(itemId);
  if (!row || !socket?.unlock) return hero.warn('这里还不能镶嵌');
  const others = sockets(hero).filter(({ id }) => rowOf(id)?.group === row.group);
  if (others.length >= MOST) return hero.warn('同前缀铭文最多镶嵌3个');
  // The inscription itself is the price, which is how it leaves the bag.
  if (hero.pays(`${itemId}#1`)) inlay(hero, socket, itemId);
});

on(MingwenModel, 5, (hero, { equipType, slot }) => {
  const socket = find(hero, equipType, slot);
  // Setting in id 0 empties the socket, and the old inscription goes back by the same path.
  if (socket?.id) inlay(hero, socket, 0);
});

/** They work for the piece that is worn. */
boon((hero) => sockets(hero).map(({ id, subType }) => (hero.worn.has(subType) ? rowOf(id)?.attribute : '')));
