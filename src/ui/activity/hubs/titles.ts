import { buttonOf } from '#logic/activities/buttonRules';
import { cm } from '#registry';

const titles: Readonly<Record<number, string>> = {
  1: '开服活动',
  2: '福利大厅',
  4: '周末狂欢',
  6: '节日狂欢',
  7: '特戒专属',
  15: '春暖花开',
  16: '盛世春华',
  18: '成长之路',
  28: '合服狂欢',
  32: '辞春寻夏',
  37: '初探龙渊',
  38: '夏至已至',
  39: '夏暑相连',
  67: '投资理财',
  83: '盛世狂欢',
  100: '炼狱大陆',
  1000: '通天挑战',
};

/** The title of a group of activities: its own, or that of the button that opens it. */
export const titleOf = (group: number): string =>
  titles[group] ?? cm.activebuttons[buttonOf(group)]?.name ?? '';
