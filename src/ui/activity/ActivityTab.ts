import type { ActivityRow } from '#logic/activities/running';
import { ResUrl } from '#config/ResUrl';
import { ChoiceTab } from '../units/common/ChoiceTabs';
import { skinned } from '#platform/ui/skin/skinned';

const CORNER = 37;

/** The tab of an activity, which may have a picture at its corner. */
export class ActivityTab extends skinned(ChoiceTab, 'ActivityTabSkin') {
  protected override dataChanged(): void {
    super.dataChanged();
    const { row } = this.data as unknown as { row: ActivityRow };
    this.img_corner.source = row.iconName && ResUrl.url(row.iconName, CORNER);
  }
}
