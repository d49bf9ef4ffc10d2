/** Before a castle is fought for its gates stand there already, and may be felled. */
import { isRunning, startOf } from '../../world/calendar';
import { when } from '../../world/happenings';
import { ofHero } from '../../world/ofHero';

const SELDOM = 60_000;
const warnings = ofHero(() => ({ nextAt: 0 }));

/** Tells whoever strikes a boss of a castle outside of its hours that he takes nothing with that. */
export function warnOfEarlyBlows(castle: string, isCastle: (mapId?: number) => boolean, hours: number): void {
  when('struck', (hero, monster) => {
    const { clock } = hero.world;
    const isEarly = monster.isBoss && isCastle(hero.place?.id) && !isRunning(hero.world, hours);
    if (!isEarly || clock.now < warnings(hero).nextAt) return;
    warnings(hero).nextAt = clock.now + SELDOM;
    hero.warn(`${castle}${startOf(hours)}，现在打下来不算占领`);
  });
}
