import type { World } from './World';

const families = '赵钱孙李周吴郑王冯陈沈韩杨朱秦许何吕施张孔曹严华金魏陶姜'.split('');
const moreFamilies = ['慕容', '上官', '欧阳', '司徒', '诸葛', '东方', '南宫'];
const men = [
  '大壮',
  '无忌',
  '不二',
  '铁柱',
  '三刀',
  '狂歌',
  '半仙',
  '有财',
  '长风',
  '小飞',
  '一剑',
  '横刀',
  '问天',
];
const women = [
  '红袖',
  '灵儿',
  '婉儿',
  '阿紫',
  '青青',
  '飞燕',
  '如烟',
  '小鱼',
  '半夏',
  '晚晴',
  '念念',
  '若水',
];
const guilds = ['青石', '听风', '长明', '烈焰', '归云', '醉仙', '逍遥'];
const unions = ['盟', '会', '阁', '堂', '镖局', '茶馆'];

const LONGEST = 14;
/** Whoever has these in his name speaks as if he were the game. */
const official = /系统|官方|客服|管理员|^公告$|^gm\d*$/iu;

/**
 * Whether others may read what a player writes as a name: it can be seen, stands on one line, isn't taken for markup and
 * doesn't pose as the system.
 */
export function isDecent(text: string, longest = LONGEST): boolean {
  const letters = text.normalize('NFKC').replace(/[^\p{L}\p{N}]/gu, '');
  const isPlain = !/[<>&\p{C}\p{Zl}\p{Zp}\p{Default_Ignorable_Code_Point}\u2800]/u.test(text);
  return isPlain && letters !== '' && text.length <= longest && !official.test(letters);
}

/** The same of a text, which may have several lines. */
export const isDecentText = (text: string, longest: number): boolean =>
  isDecent(text.replaceAll('\n', ' '), longest);

const isPresent = ({ heroes }: World, name: string): boolean =>
  [...heroes].some((hero) => hero.name === name);

/** Whether somebody bears it, whether he plays now or not. */
export function isTaken(world: World, name: string): boolean {
  const isPlayers = world.players.some((hero) => hero.name === name);
  return isPlayers || world.pastNames.has(name) || isPresent(world, name);
}

/** The name of a hero whom nobody knows yet, while there are any. */
export function heroName(world: World, sex: number): string {
  const firsts = [...families, ...moreFamilies];
  const lasts = sex === 2 ? women : men;
  const name = world.pick(firsts) + world.pick(lasts);
  if (!isTaken(world, name)) return name;
  const names = firsts.flatMap((first) => lasts.map((last) => first + last));
  const free = names.filter((one) => !isTaken(world, one));
  if (free.length > 0) return world.pick(free);
  // After many hours all have been borne.
  return names.find((one) => !isPresent(world, one)) ?? name;
}

/** The name of a guild that nobody has founded yet, while there are any. */
export function guildName(world: World): string {
  const names = guilds.flatMap((first) => unions.map((last) => first + last));
  const taken = new Set([...world.heroes].map(({ guild }) => guild?.name));
  const free = names.filter((name) => !taken.has(name));
  return world.pick(free.length > 0 ? free : names);
}
