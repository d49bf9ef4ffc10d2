import { Long } from '#platform/Long';
import { when } from '../world/happenings';
import { ofHero } from '../world/ofHero';
import type { World } from '../world/World';

/** By the number under which the client asks: account and device, talk, payments. */
const Kind = { LOGIN: 1, TALK: 2, PAYMENT: 3 } as const;

/** The seconds at which a player's information was used. */
const uses = ofHero(
  (): Record<number, number[] | undefined> => ({
    [Kind.LOGIN]: [],
    [Kind.TALK]: [],
    [Kind.PAYMENT]: [],
  }),
);

when('entered', (hero) => void uses(hero)[Kind.LOGIN]?.push(hero.world.seconds()));
when('said', (hero) => void uses(hero)[Kind.TALK]?.push(hero.world.seconds()));
when('paid', (hero) => void uses(hero)[Kind.PAYMENT]?.push(hero.world.seconds()));

/** How often an operator has used what it knows of a player, between two seconds. */
export function usage(world: World, query: URLSearchParams): { lnum: number }[] {
  const roleId = query.get('rid') ?? '';
  const hero = /^\d+$/.test(roleId) ? world.find(Long.fromString(roleId)) : undefined;
  const [from, to, kind] = ['stime', 'etime', 'type'].map((name) => Number(query.get(name)));
  const times = (hero && uses(hero)[kind ?? 0]) ?? [];
  return [{ lnum: times.filter((time) => time >= (from ?? 0) && time <= (to ?? 0)).length }];
}
