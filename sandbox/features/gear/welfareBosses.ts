/** Welfare bosses: a hero may own a few a day, and who helps others with theirs gets something, too. */
import { entries, fields, numbers } from '#logic/text/joined';
import { RoleModel } from '#net/models/RoleModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { DropChance } from '../../world/balance';
import { ofDay } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { holdsBack } from '../../world/loot';
import type { Monster } from '../../world/Monster';
import { ofHero } from '../../world/ofHero';
import { strikersOf } from '../../world/strikers';

/** How the table marks what a boss always leaves. */
const SURE = '1';

/** Those of which the hero wants to hear. */
const reminders = ofHero(() => new Set<number>());
/** The bosses that he has owned today, and what he got for his help. */
const today = ofDay(() => ({ owned: 0, helped: new Map<number, number>() }), { tell: (hero) => tell(hero) });

function tell(hero: Hero): void {
  const { owned, helped } = today(hero);
  const beanList = Array.from(helped, ([itemId, count]) => ({ itemId, count }));
  hero.send(RoleModel, 93, { fuLiGuiShuCount: owned, beanList, tips: [...reminders(hero)] });
}
on(RoleModel, 92, tell);
on(RoleModel, 91, (hero, { bossCfgId, remind }) => {
  if (remind) reminders(hero).add(bossCfgId);
  else reminders(hero).delete(bossCfgId);
  tell(hero);
});

const rowOf = ({ monsterId }: Monster) => content.tables.fuliboss[monsterId];
const mayOwn = (hero: Hero, boss: Monster): boolean => today(hero).owned < (rowOf(boss)?.times ?? 0);
holdsBack((hero, monster) => !!rowOf(monster) && !mayOwn(hero, monster));

/** What he owns gives him all that is sure, and sometimes what is rare. */
function own(hero: Hero, gift: string): void {
  today(hero).owned++;
  const rewards = entries(gift).flatMap((entry) => {
    const [itemId = '', count = '', flag] = fields(entry);
    const isLucky = flag === SURE || hero.world.chance(DropChance.USEFUL);
    return isLucky ? { itemId: Number(itemId), count: Number(count) } : [];
  });
  for (const { itemId, count } of rewards) hero.gain(itemId, count);
  hero.send(RoleModel, 90, rewards);
}

function thank(hero: Hero, max: string): void {
  const { helped } = today(hero);
  const [itemId = 0, most = 0] = numbers(max);
  const count = helped.get(itemId) ?? 0;
  if (count >= most) return;
  helped.set(itemId, count + 1);
  hero.gain(itemId, 1);
}

when('killed', (owner, monster) => {
  const row = rowOf(monster);
  if (!row) return;
  for (const hero of strikersOf(monster).add(owner)) {
    if (hero === owner && mayOwn(hero, monster)) own(hero, row.gift);
    else thank(hero, row.max);
    tell(hero);
  }
});
