import { present } from '#logic/lists';
import { cm, gd } from '#registry';
import type { GoalBean } from '../activity/ActivityData';
import { DataBase } from '../DataBase';

/** The goals of activities about relics, by what they ask for. */
export class ShengqiActivityData extends DataBase {
  getDataByActid(activityId: number): Record<number, GoalBean | undefined> {
    const beans = gd.activity.getTzNewBean(cm.activitys[activityId]?.group ?? 0, activityId);
    return Object.fromEntries(present(beans).map((bean) => [bean.goal, bean]));
  }
}
