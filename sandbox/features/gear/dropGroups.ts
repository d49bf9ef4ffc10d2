/** Bosses of a group share what they leave to a hero in a day. */
import { numbers } from '#logic/text/joined';
import { BossModel } from '#net/models/BossModel';
import { content } from '../../content';
import { ofDay } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { holdsBack } from '../../world/loot';
import type { Monster } from '../../world/Monster';

/** The group of a kind of monsters, and what it leaves at most. */
const groupOf = ({ group }: Monster['row']): number[] => numbers(group);
/** How often he got something, by group. */
const today = ofDay(() => ({ taken: new Map<number, number>() }), { tell: (hero) => tell(hero) });
const countOf = (hero: Hero, group = 0): number => today(hero).taken.get(group) ?? 0;

function tell(hero: Hero): void {
  const groups = Object.values(content.tables.monster).flatMap((row) => groupOf(row)[0] ?? []);
  hero.send(
    BossModel,
    3,
    [...new Set(groups)].map((group) => ({ group, count: countOf(hero, group) })),
  );
}
when('entered', tell);

holdsBack((hero, monster) => {
  const [group, most = 0] = groupOf(monster.row);
  return !!group && countOf(hero, group) >= most;
});
when('killed', (hero, monster) => {
  const [group, most = 0] = groupOf(monster.row);
  const count = countOf(hero, group) + 1;
  if (!group || count > most) return;
  today(hero).taken.set(group, count);
  hero.send(BossModel, 4, { group, count });
});
