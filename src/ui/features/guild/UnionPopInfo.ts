/*
 * Draws the guild page from gd.union and the altar figures, and lets an officer rewrite the
 * announcement in place. refr() leaves editing and asks the server for guild and money tree data,
 * while draw() fills the page from what gd holds at that moment. Editing runs on two fields:
 * isEditing decides whether the text or the input is visible, and draft keeps the last text the
 * player tried to save until the guild's data shows the same words.
 */
import { UnionData } from '#data/guild/UnionData';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { mayLead } from '#logic/guild/camp';
import { Html } from '#logic/Html';
import { checkText } from '#logic/host/textCheck';
import { withoutLinks } from '#logic/html/markup';
import { getAttr } from '#logic/text/attributeText';
import { getCol } from '#logic/text/colour';
import { dateText } from '#logic/time/dateText';
import { UnionModel } from '#net/models/UnionModel';
import { YaoqianshuModel } from '#net/models/YaoqianshuModel';
import { skinned } from '#platform/ui/skin/skinned';
import { launchSettings } from '#platform/Vars';
import { gd, uim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { altar } from './altar';
import { capacityOf } from './GuildRow';
import { logText } from './guildLog';

const [GUILD, TASKS, MONEY_TREE] = [506, 507, 745];
const LOG_LINES = 5;
const LIMIT_STYLE = 4007;

/** The guild's own page: who it is, what it gives, what is new. */
export class UnionPopInfo extends skinned(UIBase, 'UnionPopInfoSkin') {
  private isEditing = false;
  /** What was saved last: refused, it can be mended. */
  private draft: string | undefined;

  protected override myCreated(): void {
    // The bar runs from 0 to 1 because altar() gives a share, so its label is taken from
    // altar().text, which reads like "40/100" instead of 0.4.
    Object.assign(this.bar, { maximum: 1, value: 0, labelFunction: () => altar().text });
    this.addAutoEventListener(() => this.enter(), this.btn_enter);
    this.addAutoEventListener(() => this.leaveFor(TASKS), this.btn_task);
    this.addAutoEventListener(() => this.leaveFor(MONEY_TREE), this.btn_tree);
    this.addAutoEventListener(() => this.edit(), this.btn_edit);
    this.addAutoEventListener(() => {
      // The draft goes before the redraw, so the next edit starts from the guild's present
      // announcement and not from the abandoned text.
      this.draft = undefined;
      this.stopEditing();
    }, this.btn_cancel);
  }

  protected override subjects = () => [gd.union, gd.angler, gd.task];

  override refr(): void {
    this.isEditing = false;
    UnionModel.ins().send10();
    YaoqianshuModel.ins().send1();
  }

  private enter(): void {
    UnionModel.ins().send72();
    uim.hide(GUILD);
  }

  private leaveFor(window: number): void {
    uim.hide(GUILD);
    uim.showOrHide(window);
  }

  protected override draw(): void {
    const { unionInfo, unionName, unionLevel, extend } = gd.union;
    const { row, level, share } = altar();
    this.txt_leader.text = unionInfo?.leaderName;
    this.txt_name.text = unionName;
    this.txt_level.text = `聚义等级：${level}`;
    this.bar.moveTo(share, 100);
    this.txt_attr.textFlow = Html.toEle(row?.buff ? getAttr(row.buff) : '暂无属性');
    this.txt_position.text = UnionData.getUnionPositionLang(gd.union.getUnionPosition());
    const most = Html.str(`/${capacityOf(unionLevel, extend)}`, getCol(LIMIT_STYLE));
    this.txt_num.textFlow = Html.toEle(`${unionInfo?.unionNum ?? 0}${most}`);
    this.drawAnnouncement(unionInfo?.announcement ?? '');
    this.drawLog();
    this.btn_tree.visible = checkOpenLevel(MONEY_TREE);
    this.updateHint(this.btn_tree, !!gd.rewardDots.yaoqianshuHint);
    this.updateHint(this.btn_task, gd.task.hasGuildReward());
  }

  private drawLog(): void {
    // Takes the first five events in the order the list has them; a shorter list simply gives
    // fewer lines.
    const lines = gd.union.unionLogList.slice(0, LOG_LINES).map((event) => {
      const time = Html.str(dateText(event.recordTime * 1000), Html.New109);
      return `${time}　${logText(event)}`;
    });
    this.txt_log.textFlow = Html.toEle(lines.join('<br>'));
  }

  // ---- the announcement: officers write it

  private drawAnnouncement(announcement: string): void {
    // The guild now shows the very text that was saved, so there is nothing left to mend. A
    // refused text keeps differing and stays in the draft.
    if (announcement === this.draft) this.draft = undefined;
    this.txt_announce.textFlow = withoutLinks(announcement || '会长还没有留下公告');
    this.txt_announce.visible = !this.isEditing;
    this.input.visible = this.btn_cancel.visible = this.isEditing;
    this.btn_edit.visible = mayLead() && !launchSettings().didableUnionNoticeInput;
    this.btn_edit.label = this.isEditing ? '保存' : '编辑';
  }

  /**
   * One button does both halves: the first press opens the input, the second saves. With "旧公告" in
   * place and "新公告" typed, the second press stores the draft, closes the input, and passes the
   * text to checkText(), whose callback sends it. Unchanged text is not sent at all.
   */
  private edit(): void {
    const before = gd.union.unionInfo?.announcement ?? '';
    if (!this.isEditing) {
      this.isEditing = true;
      // An empty draft counts as a draft here, since ?? falls back to the announcement just for
      // undefined or null.
      this.input.text = this.draft ?? before;
      return this.redraw();
    }
    const { text } = this.input;
    this.draft = text;
    this.stopEditing();
    if (text !== before) checkText(text, () => UnionModel.ins().send6(text));
  }

  private stopEditing(): void {
    this.isEditing = false;
    this.redraw();
  }
}
