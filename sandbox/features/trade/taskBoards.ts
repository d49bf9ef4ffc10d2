/*
 * Runs three boards of daily tasks: the sect's, the demon hunt and the elite challenges. Each
 * board registers a tell and a reward in boards, and keeps what the day allows in an ofDay record
 * that its reward changes. Telling a board also refills it: once a task is Committed, the sect and
 * the hunt lay out another before they send, while the elite board waits for a reroll or a new
 * day. Requests for rerolls and instant finishing check the state first, then take the payment,
 * then draw and tell.
 */
import type { RowOf } from '#config/tables';
import { EliteRule, ElitePrivilege, CHEAPER_ELITES } from '#logic/globals';
import { inOrder, rowsWith } from '#logic/rows';
import { TaskState, TaskType } from '#logic/states';
import { itemCount } from '#logic/text/items';
import { entries, fields, numbers, toNumber } from '#logic/text/joined';
import { TaskModel } from '#net/models/TaskModel';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { missing } from '../../world/conditions';
import { ofDay } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { bean, boards, finish, layOut, type Task, tasksOn } from '../tasks';
import { gifts } from './commonGifts';
import { someOf } from './shelves';

/**
 * A place that a draw may fill anew: its task is either untouched or already rewarded. Tasks under
 * way and those with a reward to claim don't count as open.
 */
const isOpen = ({ state }: Task): boolean => state === TaskState.NotAccepted || state === TaskState.Committed;

/**
 * Gives the row's rewards so many times over. It returns true so that a board's reward can end
 * with it.
 */
function pay(hero: Hero, { row }: Task, times: number): boolean {
  for (let i = 0; i < times; i++) hero.gainAll(row.rewards);
  return true;
}

// ---- the sect: one task after another

const SECT = TaskType.RandomBoss;
const DAILY = 10;
const FREE_REROLLS = 3;
const PARAMETER = 3;

const sect = ofDay(() => ({ left: DAILY, rerolls: FREE_REROLLS }), {
  // A new day is told to those who have a sect task; the others get their first when they ask for
  // the board.
  tell: (hero) => tasksOn(hero, SECT).length > 0 && tellSect(hero),
});

function tellSect(hero: Hero): void {
  const { left, rerolls } = sect(hero);
  // On an empty list every() is true, so this lays out the first task as well as the one after a
  // claim. With nothing left for the day the rewarded task stays.
  if (left > 0 && tasksOn(hero, SECT).every(({ state }) => state === TaskState.Committed)) drawSect(hero);
  hero.send(TaskModel, 7, {
    taskList: tasksOn(hero, SECT).map(bean),
    leftAcceptCount: left,
    leftFreeRefreshCount: rerolls,
  });
}
/** So many tasks are a match for a hero: the hardest that he may take on. */
const MATCHES = 3;
/**
 * Sorts by level from the top before it cuts: a hero of level 50 with tasks for 20, 30, 40, 45 and
 * 60 gets 45, 40 and 30.
 */
const matchesFor = (hero: Hero, type: number): RowOf<'task'>[] =>
  rowsWith(content.tables.task, 'type', type)
    .filter(({ level }) => level <= hero.level)
    .toSorted((a, b) => b.level - a.level)
    .slice(0, MATCHES);

/** Another one than the last. */
function drawSect(hero: Hero): void {
  const [last] = tasksOn(hero, SECT);
  // Rows are compared as objects of the same table, so this takes out the row of the last task.
  const others = matchesFor(hero, SECT).filter((row) => row !== last?.row);
  layOut(hero, SECT, someOf(hero.world, others, 1));
}

boards.set(SECT, {
  tell: tellSect,
  /** The row says what a multiple reward costs, and how many times it is. */
  reward(hero, task, multiple) {
    // Three numbers: the item that a multiple reward costs, how many of it, and how many times the
    // reward is given. Where the last is missing or 0, ten is taken.
    const [itemId = 0, count = 0, times = 0] = numbers(task.row.mutireward);
    // The price comes before the day's count is lowered, so a claim that can't be paid costs no
    // attempt.
    if (multiple > 1 && (!itemId || !hero.pays(`${itemId}#${count}`))) return false;
    sect(hero).left--;
    return pay(hero, task, multiple > 1 ? times || 10 : 1);
  },
});
on(TaskModel, 6, (hero, { taskType }) => {
  if (taskType === SECT) tellSect(hero);
});

/** Another one: free a few times, then for a price. */
on(TaskModel, 10, (hero) => {
  const [task] = tasksOn(hero, SECT);
  // A finished task must be claimed first, or the draw would throw its reward away.
  if (!task || task.state === TaskState.Finish) return hero.warn('先领取奖励');
  // The second entry of the parameter is the price of a reroll.
  const price = entries(content.tables.taskparameter[PARAMETER]?.parameter)[1] ?? '';
  // Free rerolls go first; the price is asked for when none is left, and a hero who can't pay
  // keeps his task.
  if (sect(hero).rerolls > 0) sect(hero).rerolls--;
  else if (!hero.pays(price)) return;
  drawSect(hero);
  tellSect(hero);
});

// ---- the demon hunt: one demon after another

const HUNT = TaskType.ChuMo;
const HUNTS = 5;

const hunts = ofDay(() => ({ left: HUNTS }), { tell: (hero) => tellHunt(hero) });

function tellHunt(hero: Hero): void {
  const { left } = hunts(hero);
  const [last] = tasksOn(hero, HUNT);
  const matches = matchesFor(hero, HUNT);
  // A demon that he hasn't taken on yet is replaced when it is no longer among his three hardest
  // matches. One that he has accepted stays, however far he rises.
  const isOutgrown = last?.state === TaskState.NotAccepted && !matches.includes(last.row);
  if (left > 0 && (!last || last.state === TaskState.Committed || isOutgrown)) {
    layOut(hero, HUNT, someOf(hero.world, matches, 1));
  }
  // Read again, because layOut may have put another task in the place of the last one.
  const [task] = tasksOn(hero, HUNT);
  hero.send(TaskModel, 16, { taskBean: task && bean(task), leftAcceptCount: left });
}
when('entered', tellHunt);
// A new level can make an untouched demon outgrown, so the hunt is looked at again.
when('levelled', tellHunt);

boards.set(HUNT, {
  tell: tellHunt,
  reward(hero, task) {
    hunts(hero).left--;
    return pay(hero, task, 1);
  },
});

// ---- elite challenges: three places

const ELITE = TaskType.QiYu;
const PLACES = 3;
/** They are drawn from so many that are about as strong as the hero. */
const ALIKE = 5;
/** What a multiple reward costs. */
const multiples: Readonly<Record<number, number>> = { 3: EliteRule.THREE, 5: EliteRule.FIVE };

/**
 * Counts rewards that were claimed, not tasks that were finished. On a new day, heroes with a
 * board get their open places drawn anew.
 */
const elite = ofDay(() => ({ done: 0 }), {
  tell(hero) {
    if (tasksOn(hero, ELITE).length === 0) return;
    drawElite(hero);
    tellElite(hero);
  },
});

/**
 * Finds the way back from a task to the challenge that names it; undefined if none does.
 */
const challengeOf = ({ row }: Task): RowOf<'qiyutask'> | undefined =>
  inOrder(content.tables.qiyutask).find(({ task }) => task === row.id);

/** Privileges are gifts that were bought. */
function has(hero: Hero, privilege: number): boolean {
  // The setting has a field for each privilege, and the second part of that field, split at '&',
  // is the id of the gift.
  const giftId = toNumber(fields(fields(setting(EliteRule.PRIVILEGES))[privilege], '&')[1]);
  const gift = content.tables.tongyong[giftId];
  return !!gift && gifts.count(hero, gift) > 0;
}

const eliteLeft = (hero: Hero): number => toNumber(setting(EliteRule.DAILY)) - elite(hero).done;

/** Never more than the day still allows. */
function drawElite(hero: Hero): void {
  // What is under way or waits for its claim keeps its place, and its id goes into busy so that it
  // isn't drawn a second time.
  const kept = tasksOn(hero, ELITE).filter((task) => !isOpen(task));
  const busy = new Set(kept.map(({ row }) => row.id));
  const distance = ({ monsterId }: RowOf<'qiyutask'>): number =>
    Math.abs((content.tables.monster[monsterId]?.showLevel ?? 0) - hero.level);
  // Nearest to the hero's level first, whether above or below. Challenges without a task row drop
  // out in flatMap, and the cut to five comes after the filters, so that five remain to choose
  // from if there are enough.
  const others = inOrder(content.tables.qiyutask)
    .toSorted((a, b) => distance(a) - distance(b))
    .flatMap(({ task }) => content.tables.task[task] ?? [])
    .filter(({ id, condition }) => !busy.has(id) && !missing(hero, condition))
    .slice(0, ALIKE);
  // Kept tasks use up the allowance, too: with two claims left and one task kept, min(3, 2) - 1
  // gives one new task. More kept than allowed gives 0, not a negative number.
  const free = Math.max(0, Math.min(PLACES, eliteLeft(hero)) - kept.length);
  layOut(hero, ELITE, [...kept, ...someOf(hero.world, others, free)]);
}

/** Challenges of which a hero has heard that he has met them: no window shows that while he fights. */
const met = ofHero(() => new Set<Task>());

function tellElite(hero: Hero): void {
  if (tasksOn(hero, ELITE).length === 0) drawElite(hero);
  const tasks = tasksOn(hero, ELITE);
  for (const task of tasks) {
    // Each finished task is announced once, however often the board is told; the set remembers the
    // task object itself.
    if (task.state !== TaskState.Finish || met(hero).has(task)) continue;
    met(hero).add(task);
    hero.inform(`${task.row.name}完成了，可以领奖了`);
  }
  hero.send(TaskModel, 32, {
    taskList: tasks.map(bean),
    taskIdList: tasks.map((task) => ({ key: challengeOf(task)?.id ?? 0, value: task.row.id })),
    count: tasks.length,
    submitCount: elite(hero).done,
  });
}
on(TaskModel, 31, tellElite);

boards.set(ELITE, {
  tell: tellElite,
  reward(hero, task, multiple) {
    const price = itemCount(setting(multiples[multiple] ?? 0));
    // A multiple above one is refused if no price is found for it.
    if (multiple > 1 && !price) return false;
    // The discount is rounded down to whole items. Without a price the count isn't used.
    const count = price
      ? Math.floor(price.count * (has(hero, ElitePrivilege.CHEAPER) ? CHEAPER_ELITES : 1))
      : 0;
    if (price && !hero.pays(`${price.itemId}#${count}`)) return false;
    // Counted after the payment has gone through, so a refused claim leaves the day as it was.
    elite(hero).done++;
    return pay(hero, task, multiple);
  },
});

/** Takes a ticket, or else the price. */
const spends = (hero: Hero, ticket: number, price: number): boolean =>
  hero.bag.pay(setting(ticket)) || hero.pays(setting(price));

on(TaskModel, 30, (hero) => {
  // Without an open place there is nothing to draw, and the hero is stopped before he pays.
  if (!tasksOn(hero, ELITE).some(isOpen)) return hero.warn('任务已接满，无法刷新');
  if (eliteLeft(hero) <= 0) return hero.warn('当前任务次数已用完');
  // The privilege is looked at before ticket and price, so its owner spends neither.
  const isFree = has(hero, ElitePrivilege.REFRESH);
  if (!isFree && !spends(hero, EliteRule.REFRESH_TICKET, EliteRule.REFRESH)) return;
  drawElite(hero);
  tellElite(hero);
});

on(TaskModel, 11, (hero, { taskId }) => {
  const task = tasksOn(hero, ELITE).find(({ row }) => row.id === taskId);
  // A task must be under way to be finished at once; no match at all ends here, too.
  if (task?.state !== TaskState.Accepted) return hero.warn('没有这个任务');
  if (has(hero, ElitePrivilege.FINISH) || spends(hero, EliteRule.FINISH_TICKET, EliteRule.FINISH))
    finish(hero, task);
});
