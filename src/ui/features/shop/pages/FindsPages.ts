import { skinned } from '#platform/ui/skin/skinned';
import { ActivityModel } from '#net/models/ActivityModel';
import { OwnDropsPage, TIMED_DROPS, OWN_DROPS, TimedDropsPage } from '../DropsPages';

/** Who found what first on this server, in the hub of finds. */
export class FirstFindsPage extends skinned(TimedDropsPage, 'FirstFindsPageSkin') {
  static readonly showTypes = [TIMED_DROPS];

  override refr(): void {
    super.refr();
    ActivityModel.ins().send3(TIMED_DROPS);
  }
}

/** What the hero finds for the first time, beside it. */
export class OwnFindsPage extends skinned(OwnDropsPage, 'OwnFindsPageSkin') {
  static readonly showTypes = [OWN_DROPS];
}
