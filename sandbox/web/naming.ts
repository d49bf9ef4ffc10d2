import { Long } from '#platform/Long';
import { md5 } from '#platform/services/md5';
import type { World } from '../world/World';
import { isDecent } from '../world/names';
import { ofEach } from '../world/ofHero';

const State = { OPEN: 0, SUBMITTED: 1 } as const;

/** What the players have named their server. */
const titles = ofEach((_world: World) => ({ name: '', state: State.OPEN as number }));

export const state = (world: World) => titles(world);

/** Takes a title from who may give it, and says what becomes of it. */
export function submit(world: World, query: URLSearchParams): { code: number; message: string } {
  const value = (name: string): string => query.get(name) ?? '';
  const title = value('titlename').trim();
  const plain = ['operid', 'serverid', 'userid', 'nickname', 'titlename'].map(value).join('');
  const id = value('userid');
  if (value('sign') !== md5(plain)) return { code: 403, message: '签名不对' };
  if (!/^\d+$/.test(id) || !world.find(Long.fromString(id))) return { code: 404, message: '请先进入游戏' };
  if (!title || !isDecent(title)) return { code: 400, message: '这个名字不合适' };
  Object.assign(titles(world), { name: title, state: State.SUBMITTED });
  return { code: 200, message: '冠名成功' };
}
