/*
 * Offers the two careers that the hero doesn't have and asks the server for the change after a
 * confirmation. What is left and when the rest ends come from gmChangeCareerInfo; until that is
 * there, nothing is drawn and a press does nothing. Buttons, pictures and presses all go through
 * the getter others by position, so they agree on which career stands where.
 */
import { Html } from '#logic/Html';
import { Lang } from '#logic/Lang';
import { getCareerName } from '#logic/text/texts';
import { onAgree } from '#logic/onAgree';
import { Countdown } from '#logic/time/Countdown';
import { countdownText } from '#logic/time/countdownText';
import { secondsLeft } from '#logic/time/server';
import { RoleModel } from '#net/models/RoleModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { AlertDialog, gd, ncm } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';

const CAREERS = [1, 2, 3];
const [BEFORE, AFTER] = [2577, 2578];
const QUESTION = 225;

/** The hero takes up one of the two other careers. */
export class GMChangeCareer extends skinned(PopUpBase, 'GMChangeCareerSkin') {
  protected override subjects = () => [gd.player];
  private readonly cooldown = new Countdown(this, (left) => this.writeTimes(left));

  protected override myCreated(): void {
    this.txt_desc_top.text = Lang.getId(BEFORE);
    this.txt_desc_bottom.text = Lang.getId(AFTER);
    // The career is looked up at the press, not here, so the handlers stay right after the hero's
    // career has changed.
    this.buttons.forEach((button, i) => onTap(button, () => this.change(this.others[i] ?? 0)));
    RoleModel.ins().send53();
  }

  private get buttons() {
    return [this.btn_career0, this.btn_career1];
  }

  /**
   * Keeps the order of CAREERS: career 2 leaves 1 and 3, so the second button stands for 3.
   */
  private get others(): number[] {
    return CAREERS.filter((career) => career !== gd.player.career);
  }

  protected override draw(): void {
    const info = gd.player.gmChangeCareerInfo;
    if (!info) return;
    this.txt_career.text = getCareerName(gd.player.career);
    this.img_career.source = `career_${gd.player.career}`;
    [this.img_career0, this.img_career1].forEach((picture, i) => {
      picture.source = `career_${this.others[i]}`;
    });
    this.buttons.forEach((button, i) => {
      button.label = `转职${getCareerName(this.others[i] ?? 0)}`;
    });
    // Writes the count without a rest first; the countdown then adds the time left, if it reports
    // any.
    this.writeTimes(0);
    this.cooldown.start(info.cdEndTime);
  }

  private writeTimes(left: number): void {
    const times = `${gd.player.gmChangeCareerInfo?.leftConvertCount ?? 0}次`;
    const rest = left > 0 ? Html.str(` (${countdownText(left)})`, Html.New106) : '';
    this.txt_times.textFlow = Html.toEle(`剩余转职次数：${times}${rest}`);
  }

  private change(career: number): void {
    const info = gd.player.gmChangeCareerInfo;
    if (!info) return;
    // The count is checked before the rest, so a hero with neither hears only that no changes are
    // left. An end time of 0 means no rest at all.
    if (info.leftConvertCount === 0) ncm.err('剩余转职次数不足！');
    else if (info.cdEndTime > 0 && secondsLeft(info.cdEndTime) > 0) ncm.err('还在冷却中！');
    else {
      // Sending is tied to the player's consent; opening the question alone sends nothing.
      const run = onAgree(() => RoleModel.ins().send52(career));
      AlertDialog.showAlertById(QUESTION, run, getCareerName(career));
    }
  }
}
