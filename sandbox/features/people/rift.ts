/** Servers that play together, and the rift that leads to their common maps. */
import { itemCount } from '#logic/text/items';
import { fields } from '#logic/text/joined';
import { CrossModel } from '#net/models/CrossModel';
import { CrossyijiModel } from '#net/models/CrossyijiModel';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { fieldFor } from '../../world/battlefields';
import { missing } from '../../world/conditions';
import { ofDay } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { deliver } from '../../world/travel';
import { onInstance, payOut } from '../instances/entries';
import { visit } from '../instances/visits';

const JOINED = 1;
/** The numbers of the servers that play together, this one first. */
const GROUP = [1, 2, 3, 4];
/** The row of `kuafuzhanchang` that tells of the rift. */
const RIFT = 0;

const rift = () => content.tables.kuafuzhanchang[RIFT];
const stamina = ofDay(() => ({ taken: 0 }), { tell: (hero) => tellStamina(hero) });

/** The row of `global` that says who hears of it when he comes: once that it will open, and once that it has. */
const NOTICE = 42772;
const told = ofHero(() => ({ isComing: false, isOpen: false }));

when('entered', (hero) => {
  hero.send(CrossModel, 6, JOINED);
  const [, condition = ''] = fields(setting(NOTICE), '|');
  const isOpen = !missing(hero, content.tables.deliver[rift()?.deliverid ?? 0]?.condition ?? '');
  const news = isOpen ? 'isOpen' : 'isComing';
  if (told(hero)[news] || missing(hero, condition)) return;
  told(hero)[news] = true;
  hero.send(CrossyijiModel, 2, undefined);
});

on(CrossModel, 1, (hero) => {
  const mapId = rift()?.mapid ?? 0;
  hero.send(
    CrossModel,
    2,
    GROUP.map((sid) => ({ sid, mapId })),
  );
});

on(CrossModel, 3, (hero, { param }) => void visit(hero, param));

/** The cliff behind the rift costs stamina. */
const CLIFF = 204;
onInstance(CLIFF, (row) => ({
  refusal: ({ bag }) => {
    const price = itemCount(row.needitems);
    return price && bag.count(price.itemId) < price.count ? '没有体力了，去次元裂缝领今天的份' : undefined;
  },
  won: (hero) => payOut(hero, row),
}));

const tellStamina = (hero: Hero): void => hero.send(CrossyijiModel, 5, stamina(hero).taken);
on(CrossyijiModel, 4, tellStamina);

on(CrossyijiModel, 3, (hero) => {
  if (stamina(hero).taken) return hero.warn('今日已领取');
  stamina(hero).taken = 1;
  hero.gainAll(rift()?.itemid ?? '');
  tellStamina(hero);
});

on(CrossyijiModel, 1, (hero) => void deliver(hero, fieldFor(hero, RIFT)?.deliverid ?? 0));
