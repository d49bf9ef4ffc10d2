/** The dragon's blessing: once a day, for a while. The row of its NPC says what it gives and for how many seconds. */
import { forEachCareer } from '#config/shapes';
import { fields, numberAt } from '#logic/text/joined';
import { BuffModel } from '#net/models/BuffModel';
import { RoleModel } from '#net/models/RoleModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { boon } from '../../world/boons';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';

const PRIEST = 3001;
const BLESSING = 14103;
const SECOND = 1000;

/**
 * Two separate things: dawn clears only `asked`, so a blessing that is still running then lasts to
 * its end. `until` is a time of the world's clock in milliseconds.
 */
const blessing = ofHero(() => ({ asked: false, until: 0 }));
/**
 * Parts joined by "&": first what the hero gains, then for how many seconds.
 */
const gift = (): string => content.tables.npc[PRIEST]?.param ?? '';
const isBlessed = (hero: Hero): boolean => blessing(hero).until > hero.world.clock.now;

function tell(hero: Hero): void {
  const { until } = blessing(hero);
  hero.send(BuffModel, 8, {
    entityId: hero.lid,
    id: hero.lid,
    buffId: BLESSING,
    endTime: Math.round(hero.world.timeAt(until) / SECOND),
    cdTime: 0,
    param: '',
    specialParam: 0,
    shenlong: Number(isBlessed(hero)),
  });
  // The boon below depends on the time, so strength has to be worked out again both when the
  // blessing begins and when it ends.
  hero.refresh();
}
when('dawned', (hero) => void (blessing(hero).asked = false));
when('entered', (hero) => {
  if (isBlessed(hero)) tell(hero);
});
boon((hero) => (isBlessed(hero) ? [forEachCareer(fields(gift(), '&')[0] ?? '')] : []));

on(RoleModel, 46, (hero) => {
  if (blessing(hero).asked) return hero.warn('神龙今天睡下了，明天再来');
  const time = numberAt(gift(), 1, '&') * SECOND;
  // Set before telling, since both the message and the boon read `until`.
  Object.assign(blessing(hero), { asked: true, until: hero.world.clock.now + time });
  tell(hero);
  // At that moment `until` equals now, which no longer counts as blessed, so the same message
  // reports 0.
  hero.world.clock.after(time, () => tell(hero));
});
