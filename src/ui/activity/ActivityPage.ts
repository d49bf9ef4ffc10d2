import { ResUrl } from '#config/ResUrl';
import { Html } from '#logic/Html';
import type { ActivityRow } from '#logic/activities/running';
import { entries } from '#logic/text/joined';
import type { Button } from '#platform/ui/Button';
import type { Label } from '#platform/ui/Label';
import type { Picture } from '#platform/ui/Picture';
import { onTap } from '#platform/ui/touch';
import { ActivityTimeUtil, gd, uim } from '#registry';
import type { Observable } from '#ui/framework/Bindings';
import { DrawSoon } from '#ui/framework/DrawSoon';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import type { TimeLeft } from '#ui/units/common/TimeLeft';

const RULES = 749;
const ACTIVITY_PICTURE = 37;

/**
 * The page of an activity, which a hub shows: `class RacePage extends skinned(ActivityPage, 'RacePageSkin')`, with the
 * types of its activities in `showTypes`. Beside the tabs it is 754 by 508, without tabs 880 by 508. It fills what its
 * skin has of the parts below; with the base "ActivityPageSkin" it has them all, in a banner.
 */
export class ActivityPage extends UIBase<ActivityRow> {
  /** Counts down to the end of the activity. */
  declare readonly txt_time?: TimeLeft;
  declare readonly txt_name?: Label;
  declare readonly txt_desc?: Label;
  /** Opens the rules: the time and the description. */
  declare readonly btn_help?: Button;
  /** The pictures that the activity brings; without one the skin's own stays. */
  declare readonly img_title?: Picture;
  declare readonly img_bg?: Picture;
  declare readonly img_banner?: Picture;
  protected override subjects: () => readonly Observable[] = () => [gd.activity];
  /** A text of the language table for the rules, in place of the time and the description. */
  protected readonly rulesId: number = 0;

  /** A round that is over while its page is open is followed by the next one. */
  private readonly times = new DrawSoon(() => {
    if (!this.inView) return;
    this.tellOf(this.row);
    this.draw();
  });

  /** The activity that the page shows. */
  get row(): ActivityRow {
    const { data } = this.opd;
    if (!data) throw new Error(`${this.constructor.name} was opened without an activity`);
    return data;
  }

  /** The part of the page that the opener asks for; 0 for none. */
  protected get asked(): number {
    return Number(this.opd.args[0]) || 0;
  }

  protected override myCreated(): void {
    super.myCreated();
    const { btn_help } = this;
    if (!btn_help) return;
    onTap(btn_help, () => {
      const { rulesId, row } = this;
      uim.showOrHide(RULES, new UIData(rulesId, rulesId ? '' : ActivityTimeUtil.getActivtyDesc(row)));
    });
    this.own(() => uim.hide(RULES));
  }

  override refr(): void {
    super.refr();
    const { row } = this;
    this.times.follow(gd.openings);
    this.tellOf(row);
    gd.hubs.markOpened(row.id);
  }

  override dispose(): void {
    this.times.stop();
    super.dispose();
  }

  /** Shows the time, the texts and the pictures of an activity. */
  protected tellOf(row: ActivityRow): void {
    const { txt_time, txt_name, txt_desc, img_title: title, img_bg: bg, img_banner: banner } = this;
    txt_time?.until(row);
    if (txt_desc) txt_desc.textFlow = Html.toEle(row.description);
    // Their names say where they go: "title_spring&bg_spring".
    for (const [place, part] of Object.entries({ title, bg, banner })) {
      const picture = entries(row.picture).findLast((entry) => entry.startsWith(`${place}_`));
      if (part && picture) part.source = ResUrl.url(picture, ACTIVITY_PICTURE);
    }
    if (txt_name) txt_name.text = title?.source ? '' : row.name;
  }
}
