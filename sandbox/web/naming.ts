import { Long } from '#platform/Long';
import { md5 } from '#platform/services/md5';
import { mayName, namingRound } from '../features/offers/naming';
import type { World } from '../world/World';
import { isDecent } from '../world/names';
import { ofEach } from '../world/ofHero';

const State = { OPEN: 0, SUBMITTED: 1 } as const;

const titles = ofEach((_world: World) => ({ name: '', state: State.OPEN as number, round: 0 }));

/** What the players have named their server. A title stands until the next one can be given, and its name until there is one. */
export function state(world: World): { name: string; state: number } {
  const title = titles(world);
  const round = namingRound(world);
  if (title.round !== round) Object.assign(title, { state: State.OPEN, round });
  return { name: title.name, state: title.state };
}

/** Takes a title from who may give it, and says what becomes of it. */
export function submit(world: World, query: URLSearchParams): { code: number; message: string } {
  const value = (name: string): string => query.get(name) ?? '';
  const title = value('titlename').trim();
  const plain = ['operid', 'serverid', 'userid', 'nickname', 'titlename'].map(value).join('');
  const id = value('userid');
  if (value('sign') !== md5(plain)) return { code: 403, message: '签名不对' };
  const hero = /^\d+$/.test(id) ? world.find(Long.fromString(id)) : undefined;
  if (!hero) return { code: 404, message: '请先进入游戏' };
  if (!mayName(hero)) return { code: 403, message: '您没有冠名权' };
  if (state(world).state !== State.OPEN) return { code: 409, message: '本期已经有名字了' };
  if (!title || !isDecent(title)) return { code: 400, message: '这个名字不合适' };
  Object.assign(titles(world), { name: title, state: State.SUBMITTED });
  return { code: 200, message: '冠名成功' };
}
