/** Tickets to hidden maps: each is good for a while. */
import { ItemColumn } from '#config/rows/item';
import { RoleModel } from '#net/models/RoleModel';
import { on } from '../../server/messages';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { onUse } from '../../world/useItem';

const TICKET = 501;
const SECONDS = 1800;

const tickets = ofHero(() => new Map<number, number>());

function tell(hero: Hero): void {
  const running = [...tickets(hero)].filter(([, end]) => end > hero.world.seconds());
  hero.send(
    RoleModel,
    73,
    running.map(([key, value]) => ({ key, value })),
  );
}
on(RoleModel, 72, tell);

onUse(TICKET, (hero, row) => {
  tickets(hero).set(Number(row[ItemColumn.useParam]), hero.world.seconds() + SECONDS);
  tell(hero);
  return 1;
});
