import { ResUrl } from '#config/ResUrl';
import type { ActivityRow } from '#logic/activities/running';
import { skinned } from '#platform/ui/skin/skinned';
import { type Choice, ChoiceTab } from '../units/common/ChoiceTabs';

const CORNER = 37;
const BUTTONS = 54;

type Tab = Choice & { row: ActivityRow };

/** The tab of an activity, which may have a picture at its corner. */
export class ActivityTab extends skinned(ChoiceTab, 'ActivityTabSkin') {
  protected override dataChanged(): void {
    super.dataChanged();
    const { iconName } = (this.data as Tab).row;
    this.img_corner.source = iconName && ResUrl.url(iconName, CORNER);
  }
}

/** A tab below the page: a picture where the activity has one. */
export class PictureTab extends skinned(ChoiceTab, 'PictureTabSkin') {
  protected override dataChanged(): void {
    super.dataChanged();
    const { picture } = (this.data as Tab).row;
    this.labelDisplay.visible = !picture;
    this.img_up.source = picture && ResUrl.url(`jbp_${picture}_0`, BUTTONS);
    this.img_chosen.source = picture && ResUrl.url(`jbp_${picture}_1`, BUTTONS);
  }
}
