import { Long } from '#platform/Long';
import { ofHero } from '../world/ofHero';
import type { World } from '../world/World';

/** What the gift codes of the practice ground bring. */
const codes: Readonly<Record<string, string>> = {
  DENGHUI: '302#1&101#20',
  QINGSHI: '306#2&301#5',
};

const used = ofHero(() => new Set<string>());

/** Takes a gift code for a hero who plays, and says what becomes of it. */
export function redeem(world: World, query: URLSearchParams): { msg: string } {
  const roleId = query.get('roleid') ?? '';
  const hero = /^\d+$/.test(roleId) ? world.find(Long.fromString(roleId)) : undefined;
  const code = (query.get('code') ?? '').trim().toUpperCase();
  const gifts = Object.hasOwn(codes, code) ? codes[code] : undefined;
  if (!hero) return { msg: '请先进入游戏' };
  if (!gifts) return { msg: '激活码不存在' };
  if (used(hero).has(code)) return { msg: '激活码已使用' };
  used(hero).add(code);
  hero.gainAll(gifts);
  hero.tellChanges();
  return { msg: '兑换成功，奖励已放入背包' };
}
