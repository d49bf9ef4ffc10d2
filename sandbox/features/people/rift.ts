/** Servers that play together, and the rift that leads to their common maps. */
import { CrossModel } from '#net/models/CrossModel';
import { CrossyijiModel } from '#net/models/CrossyijiModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { ofDay } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { deliver } from '../../world/travel';
import { visit } from '../instances/visits';

const JOINED = 1;
/** The numbers of the servers that play together, this one first. */
const GROUP = [1, 2, 3, 4];
/** The row of `kuafuzhanchang` that tells of the rift. */
const RIFT = 0;

const rift = () => content.tables.kuafuzhanchang[RIFT];
const stamina = ofDay(() => ({ taken: 0 }), { tell: (hero) => tellStamina(hero) });

when('entered', (hero) => hero.send(CrossModel, 6, JOINED));

on(CrossModel, 1, (hero) => {
  const mapId = rift()?.mapid ?? 0;
  hero.send(
    CrossModel,
    2,
    GROUP.map((sid) => ({ sid, mapId })),
  );
});

on(CrossModel, 3, (hero, { param }) => void visit(hero, param));

const tellStamina = (hero: Hero): void => hero.send(CrossyijiModel, 5, stamina(hero).taken);
on(CrossyijiModel, 4, tellStamina);

on(CrossyijiModel, 3, (hero) => {
  if (stamina(hero).taken) return hero.warn('今日已领取');
  stamina(hero).taken = 1;
  hero.gainAll(rift()?.itemid ?? '');
  tellStamina(hero);
});

on(CrossyijiModel, 1, (hero) => void deliver(hero, rift()?.deliverid ?? 0));
