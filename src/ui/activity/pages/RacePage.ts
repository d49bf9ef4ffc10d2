import { goalClaims } from '#data/activity/goalClaims';
import { skinned } from '#platform/ui/skin/skinned';
import { ActivityPage } from '../ActivityPage';

/** A race for a level or the like. */
export class RacePage extends skinned(ActivityPage, 'RacePageSkin') {
  static readonly showTypes = [2];

  protected override draw(): void {
    this.list.show(goalClaims(this.row.id));
  }
}
