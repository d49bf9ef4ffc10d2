import { taskOfNpc } from '#data/tasks/npcTasks';
import { Html } from '#logic/Html';
import { skinned } from '#platform/ui/skin/skinned';
import { NpcDialogManager } from '#registry';
import { UIMonsterAnimation } from '#ui/framework/previews/UIMonsterAnimation';
import { ChatAnnounce } from '#ui/units/people/ChatAnnounce';
import { NpcDialogBase, type NpcRow, TASK_DIALOG } from './NpcDialogBase';
import { type NpcOption, OptionRow } from './OptionRow';

/** The options scroll when they take more than this. */
const MOST_HEIGHT = 300;
/** Below the NPC's feet. */
const FEET = 10;

/**
 * What most NPCs do: they say something and offer a list of options. A new kind states what these are:
 *
 * ```ts
 * export class NpcCoachman extends NpcTextDialog {
 *   protected override options(npc: NpcRow): NpcOption[] {
 *     return destinations(npc).map((row) => teleport(npc, row));
 *   }
 * }
 * ```
 */
export class NpcTextDialog extends skinned(NpcDialogBase, 'NpcTextDialogSkin') {
  private readonly figure = new UIMonsterAnimation();
  /** Another page than the first shows. */
  protected isTurned = false;

  protected override myCreated(): void {
    this.list_option.itemRenderer = OptionRow;
    this.own(this.list_option.onItemTap(({ row, event }) => (row as OptionRow).tapped(event)));
    this.figure.x = this.grp_figure.width / 2;
    this.figure.y = this.grp_figure.height - FEET;
    this.own(this.txt_text.onLink((link, { global }) => ChatAnnounce.onLink(link, global)));
  }

  protected override refresh(npc: NpcRow): void {
    if (!this.figure.animal) this.figure.init1(this.grp_figure, npc.model);
    this.txt_person.text = npc.name;
    this.txt_name.text = npc.title;
    this.isTurned = false;
    this.say(this.text(npc), [...this.options(npc), ...this.wayBack(npc)]);
  }

  /** Whoever had something else to ask finds back to the task that waits. */
  private wayBack(npc: NpcRow): NpcOption[] {
    if (this.tipsType === TASK_DIALOG || !taskOfNpc(npc.id)) return [];
    const { from, dataEx } = this;
    const run = () => NpcDialogManager?.Instance.showTips(TASK_DIALOG, npc, from, dataEx);
    return [{ caption: '返回任务', run }];
  }

  protected text({ depiction }: NpcRow): string {
    return depiction;
  }

  protected options(_npc: NpcRow): NpcOption[] {
    return [];
  }

  /** Fills the page with a text and what can be answered. */
  protected say(text: string, options: NpcOption[]): void {
    this.txt_text.textFlow = Html.toEle(text);
    this.offer(options);
    this.scr_option.scrollTo({ v: 0 });
  }

  protected offer(options: NpcOption[]): void {
    this.list_option.dataProvider = options;
    this.scr_option.visible = options.length > 0;
    // In a scroller a list is never lower than that.
    this.scr_option.height = Math.min(this.list_option.preferredHeight(), MOST_HEIGHT);
  }

  /** Turns to another page, from which a last option leads back. */
  turnTo(text: string, options: NpcOption[] = [], back = '返回'): void {
    this.isTurned = true;
    this.say(text, [...options, { caption: back, run: () => this.refr() }]);
  }
}
