import { withAll } from '#net/backlog';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';

/** The base of what events bring: whatever windows hear of it may light a red dot or clear it. */
export class EventData extends DataBase {
  override sendNotif(id: number, data?: unknown): void {
    super.sendNotif(id, data);
    gd.angler.prepareCheck('activityDots', 'checkActivityPages');
  }

  /** Keeps a record by its activity. */
  protected put<T extends { activityId: number }>(
    records: Record<number, T | undefined>,
    record: T,
    notification: number,
    data?: unknown,
  ): void {
    records[record.activityId] = record;
    this.sendNotif(notification, data);
  }

  /** Has the red dots of an activity's group worked out anew. */
  protected recheck(activityId: number): void {
    const group = cm.activitys[activityId]?.group;
    if (group) withAll(({ activityDots }) => activityDots.checkActivityAngler(true, group));
  }
}
