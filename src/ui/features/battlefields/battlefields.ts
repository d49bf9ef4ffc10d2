/** What each battlefield between servers shows of its bosses. */
import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { present } from '#logic/lists';
import { fields, numberAt, numbers } from '#logic/text/joined';
import { minutesToday, serverNow } from '#logic/time/server';
import { cm, gd } from '#registry';

type Row = RowOf<'kuafuzhanchang'>;

export const KuafuZhanchangRadioType = {
  chibizhizhan: 0,
  mohuashouling: 1,
  lingwujuexue: 2,
  qunxiongtiaozhan: 3,
  tianmolaixi: 4,
  xingguanjianglin: 5,
  zhanxianxingdong: 6,
  shenbingcheng: 7,
} as const;

/** How a boss stands: words in green or red, or the server second at which it returns. */
export interface BossState {
  text?: string;
  isGood?: boolean;
  returns?: number;
}

export interface FieldBoss {
  monster: number;
  reward: string;
  /** None: nobody tells. */
  state?: BossState | undefined;
}

export interface Battlefield {
  bosses(row: Row): FieldBoss[];
  /** What all of them drop together. */
  shared?(row: Row): string;
  /** Its map tells how the bosses stand. */
  asksMap?: boolean;
  /** It has tasks for guilds. */
  hasTasks?: boolean;
}

/** From this condition on the star lords say how they stand. */
const STARS_TELL = 2630000;
/** Milliseconds after which the place of a boss is told. */
const HIDES = 1_800_000;

const hourNow = (): number => Math.floor(minutesToday() / 60);

/** The group of bosses that is there now: the last one whose hour has come. */
function slotOf({ time }: Row): number {
  return Math.max(
    0,
    numbers(time, '|').findLastIndex((hour) => hour <= hourNow()),
  );
}

/** The group that has come in this hour or the last one. */
function invasionOf({ time }: Row): number {
  const now = hourNow();
  return Math.max(
    0,
    numbers(time, '|').findIndex((hour) => hour === now || hour === now - 1),
  );
}

const groupOf = ({ monsterid }: Row, group: number): number[] => numbers(fields(monsterid, '|')[group]);
const rewardOf = ({ itemid }: Row, place: number): string => fields(itemid, '|')[place] ?? '';

/** What the panel of a map says of a boss: its id, state, place and time. */
function entryOf(mapId: number, monster: number): number[] | undefined {
  const told = gd.inst.monsterPanelInfo2[mapId]?.monsterTimeList;
  const entry = told?.find((one) => numberAt(one, 0) === monster);
  return entry === undefined ? undefined : numbers(entry);
}

/** Dead or alive. With `place` it also says where, once the boss has stood there for long. */
export function bossState(mapId: number, monster: number, place = false): BossState | undefined {
  const entry = entryOf(mapId, monster);
  if (!entry) return undefined;
  const [, state = 0, x = 0, y = 0, since = 0] = entry;
  if (state >= 0) return { text: '已击杀', isGood: false };
  const isTold = place && x !== 0 && y !== 0 && serverNow() >= since + HIDES;
  return { text: `已刷新${isTold ? `(${x},${y})` : ''}`, isGood: true };
}

/** The same for bosses that return after a while. */
function returnOf(mapId: number, monster: number): BossState | undefined {
  const died = entryOf(mapId, monster)?.[1];
  if (died === undefined) return undefined;
  const delay = gd.xuanShang.returnDelay(cm.getMonsterConfig(monster)?.reliveDelay ?? 0);
  return { returns: died > 0 ? Math.ceil((died + delay) / 1000) : 0 };
}

/** Bosses that return by themselves, each with a reward of its own. */
const lairs: Battlefield = {
  asksMap: true,
  bosses: (row) =>
    fields(row.monsterid).map((id, i) => ({
      monster: Number(id),
      reward: rewardOf(row, i),
      state: returnOf(row.mapid, Number(id)),
    })),
};

/** The bosses left of a kind in the city. */
function leftInCity(monster: number): BossState {
  const told = present(gd.xuanShang.typeNumData[0]).filter(({ monsterId }) => monsterId === monster);
  const count = told.reduce((sum, one) => sum + one.count, 0);
  return { text: `剩余：${count}`, isGood: count > 0 };
}

const kinds = KuafuZhanchangRadioType;

/** By their kinds. The rift has a page of its own. */
export const battlefields: Readonly<Record<number, Battlefield>> = {
  [kinds.mohuashouling]: lairs,
  [kinds.lingwujuexue]: lairs,
  [kinds.qunxiongtiaozhan]: {
    asksMap: true,
    bosses: (row) =>
      groupOf(row, slotOf(row)).map((monster, i) => {
        return { monster, reward: rewardOf(row, i), state: bossState(row.mapid, monster) };
      }),
  },
  [kinds.tianmolaixi]: { bosses: () => [], shared: ({ itemid }) => itemid },
  [kinds.xingguanjianglin]: {
    asksMap: true,
    hasTasks: true,
    // With hours they invade, group after group, and are found by their places.
    bosses: (row) =>
      groupOf(row, row.time ? invasionOf(row) : 0).map((monster, i) => ({
        monster,
        reward: rewardOf(row, row.time ? i : 0),
        state:
          row.time || checkCondition(STARS_TELL) ? bossState(row.mapid, monster, row.time !== '') : undefined,
      })),
  },
  [kinds.zhanxianxingdong]: {
    asksMap: true,
    bosses: (row) => {
      const [ids, isExtraMap] = gd.inst.getZhanXianCurMonsterData(row);
      const rewards = fields((isExtraMap && row.extraItemId) || row.itemid, '|');
      return numbers(ids).map((monster, i) => ({ monster, reward: rewards[i] ?? '' }));
    },
  },
  [kinds.shenbingcheng]: {
    bosses: (row) =>
      groupOf(row, slotOf(row)).map((monster) => ({ monster, reward: '', state: leftInCity(monster) })),
    shared: ({ itemid }) => itemid,
  },
};
