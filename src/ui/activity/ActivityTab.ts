import { ResUrl } from '#config/ResUrl';
import type { ActivityRow } from '#logic/activities/running';
import { checkCondition } from '#logic/conditions/check';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { type Choice, ChoiceTab } from '#ui/units/common/ChoiceTabs';

const CORNER = 37;
const BUTTONS = 54;
/** Characters that stand beside the red dot. */
const ROOM = 4;

type Tab = Choice & { row: ActivityRow };

const invested = ({ id }: ActivityRow): boolean => gd.investments.checkIsTouZi(id);

/** Types of pages whose corner picture has done its work. */
const cornerless: Readonly<Record<number, ((row: ActivityRow) => boolean) | undefined>> = {
  1002: invested,
  40001: ({ param }) => !checkCondition(param),
  100201: invested,
};

/** The tab of an activity, which may have a picture at its corner. */
export class ActivityTab extends skinned(ChoiceTab, 'ActivityTabSkin') {
  protected override dataChanged(): void {
    const { row } = this.data as Tab;
    this.skinName = row.btnSkin || 'ActivityTabSkin';
    super.dataChanged();
    // Long names keep clear of the dot.
    const isLong = this.labelDisplay.text.length > ROOM;
    this.labelDisplay.size = isLong ? 16 : 18;
    this.labelDisplay.horizontalCenter = isLong ? -8 : 0;
    const picture = cornerless[row.showType]?.(row) ? '' : row.iconName;
    this.img_corner.source = picture && ResUrl.url(picture, CORNER);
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
