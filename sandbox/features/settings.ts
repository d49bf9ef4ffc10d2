import type { Reply } from '#net/defineModel';
import { RoleModel } from '#net/models/RoleModel';
import { on } from '../server/messages';
import { when } from '../world/happenings';
import type { Hero } from '../world/Hero';
import { ofHero } from '../world/ofHero';

type Setting = Reply<typeof RoleModel, 24>;

const NONE = -1;
/** Names, bars, damage, titles, the looks of others, low health, rewards of recycling, what was gained while away. */
const shown = [1131, 1151, 1158, 1159, 1160, 1166, 1171, 1192, 1193, 1194, 1195, 1197, 1240, 1248, 3022];
/** The skills of the automatic fight, those of advancement too, the basic attack, and the potions that it may drink. */
const skills = [1204, 1205, 1207, 1208, 1213, 1216, 1222, 1234, 1246, 1250, 1251];
const fighting = [...skills, 3100, 3101, 3102, 3103];
/**
 * Thresholds in percent: potions are on, stones are not, nor is the dear potion, which waits for the last gasp. Then the
 * map where the hero is left to fight, the view, volumes, skills that the client chooses, and the arena's rank that the
 * player has seen.
 */
const values: Readonly<Record<number, [isOn: boolean, value: number]>> = {
  1187: [true, 60],
  1188: [true, 30],
  1140: [false, 20],
  1170: [false, 15],
  3104: [false, NONE],
  1178: [false, NONE],
  1185: [true, 0],
  1162: [true, 60],
  1163: [true, 80],
  1214: [true, 0],
  1215: [true, 0],
  1219: [true, 13011],
  1220: [true, 0],
  1221: [true, 0],
  3019: [false, 1],
};

/** The desktop's keys of character and skills, of bag and settings. */
const keys: Readonly<Record<number, string>> = { 1227: 'CV', 1229: 'BL' };

const setting = (key: number, state: boolean, value = NONE): Setting => ({
  key,
  state,
  state1: false,
  value,
  value2: NONE,
});

const settings = ofHero(() => {
  const all = [
    ...[...shown, ...fighting].map((key) => setting(key, true)),
    ...Object.entries(values).map(([key, [isOn, value]]) => setting(Number(key), isOn, value)),
    ...Object.entries(keys).map(([key, letters]) => ({
      ...setting(Number(key), true, letters.charCodeAt(0)),
      value2: letters.charCodeAt(1),
    })),
  ];
  return new Map(all.map((one) => [one.key, one]));
});

export const isOn = (hero: Hero, key: number): boolean => settings(hero).get(key)?.state ?? false;

when('entered', (hero) => hero.send(RoleModel, 22, [...settings(hero).values()]));

on(RoleModel, 23, (hero, { key, state, state1, value, value2 }) => {
  const old = settings(hero).get(key) ?? setting(key, false);
  // What a request leaves open stays as it is.
  const changed = {
    key,
    state: state ?? old.state,
    state1: state1 ?? old.state1,
    value: value === NONE ? old.value : value,
    value2: value2 === NONE ? old.value2 : value2,
  };
  settings(hero).set(key, changed);
  hero.send(RoleModel, 24, changed);
});

// ---- shortcuts: those of the desktop count from 0, those of phones from 20

const SKILL = 1;
const ITEM = 2;
const POTION = 101;
const FIRST_MOBILE = 20;

/** The first skill of a career has the first key. */
const firstKeys = ({ skills }: Hero) =>
  [0, FIRST_MOBILE].map((index) => ({ index, type: SKILL, param: [...skills.keys()][0] ?? 0 }));

const shortcuts = ofHero((hero) => {
  const keys = [...firstKeys(hero), { index: 6, type: ITEM, param: POTION }];
  return new Map(keys.map((key) => [key.index, key]));
});

const tellKeys = (hero: Hero): void => hero.send(RoleModel, 7, [...shortcuts(hero).values()]);
when('entered', tellKeys);

/** Another career has other skills on its keys. */
export function renewKeys(hero: Hero): void {
  const keys = shortcuts(hero);
  for (const [index, key] of keys) if (key.type === SKILL) keys.set(index, { index, type: 0, param: 0 });
  for (const key of firstKeys(hero)) keys.set(key.index, key);
  tellKeys(hero);
}

on(RoleModel, 31, (hero, shortcut) => {
  shortcuts(hero).set(shortcut.index, shortcut);
  hero.send(RoleModel, 33, shortcut);
});
