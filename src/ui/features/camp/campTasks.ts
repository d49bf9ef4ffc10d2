import type { Claim } from '#data/shapes/claims';
import { Global } from '#logic/globals';
import { campPart } from '#logic/guild/camp';
import { leave } from '#logic/links';
import { dailyTask, pursue, taskClaim, tasksInOrder } from '#data/tasks/dailyTasks';
import { numbers } from '#logic/text/joined';
import { DeliverModel } from '#net/models/DeliverModel';
import { cm, uim } from '#registry';

const CAMP = 723;
const PLACES = 43214;
/** Kinds of tasks that lead elsewhere than to the camp's own place. */
const Kind = { RECHARGE: 553, BY_CAMP: [550, 551] } as const;

/** Where the player gets further with a task of his camp. */
function go(taskId: number): void {
  const { type = 0, goals } = cm.task[taskId] ?? {};
  const link = cm.goals[numbers(goals, '&')[0] ?? 0]?.link;
  uim.hide(CAMP);
  if (Kind.BY_CAMP.some((kind) => kind === type)) pursue(taskId, campPart(link));
  else if (link) pursue(taskId);
  else {
    DeliverModel.ins().send1(Number(campPart(cm.global[PLACES]?.value, '#')));
    leave();
  }
}

/** The tasks that raise the player's prestige: those that the server tells of today. */
export const campTasks = (): Claim[] =>
  tasksInOrder(cm.global[Global.CAMP_TASKS]?.value)
    .filter((id) => dailyTask(id))
    .map((id) => {
      const { name = '', type, goals } = cm.task[id] ?? {};
      const count = cm.goals[numbers(goals, '&')[0] ?? 0]?.count ?? 0;
      const now = dailyTask(id)?.goalDataList?.[0]?.curCount ?? 0;
      const title = `${name} ${now}/${count}${type === Kind.RECHARGE ? '元' : '次'}`;
      return { ...taskClaim(id), title, go: () => go(id) };
    });
