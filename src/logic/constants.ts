import { cm } from '#registry';
import { entries, numbers } from './text/joined';

const MAP_POINTS = ['BOSS', '传送门', 'NPC', '宝箱', '洪荒采集'];

/** Rows of `global` that only these values read. */
const Setting = { trainRoomCoins: 90001, potions: 90002, lowHealth: 90003 } as const;

/** Values that the tables give or that never change, under the names by which windows ask for them. */
export const constants = {
  get TrainRooms(): number[] {
    return Object.keys(cm.liangongfang).map(Number);
  },
  /** The two coins that practice rooms take. */
  get TrainRoomCoin(): number[] {
    return numbers(cm.global[Setting.trainRoomCoins]?.value);
  },
  /** The potions that are drunk automatically, each as the items that do its work. */
  get chiyaoItem(): number[][] {
    return entries(cm.global[Setting.potions]?.value).map((potion) => numbers(potion));
  },
  /** Percentages of health: below the first the warning opens, from the second on it closes. Then the level above which it does. */
  get HpTipsSet(): number[] {
    return numbers(cm.global[Setting.lowHealth]?.value);
  },
  /** So many lines of each channel are kept. */
  CHAT_MSG_MAX_LEN: 30,
  /** What the mini-map calls a kind of point. */
  getMiniMapTypeName: (kind: number) => MAP_POINTS[kind - 1] ?? '',
};
