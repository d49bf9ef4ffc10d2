import { taskOfNpc } from '#data/tasks/npcTasks';
import { numberAt } from '#logic/text/joined';
import type { Long } from '#platform/Long';
import { emIns, gd, uim } from '#registry';
import { Notif } from '#data/Notif';
import { UIData } from '#ui/framework/UIData';
import { coverStrip } from '#ui/hud/chat/ChatStrip';
import { besideTalk } from '#ui/hud/offers/OfferPop';
import { waitForTalk } from '#ui/hud/units/onePlace';
import { dialogTable, windowKinds } from './dialogTable';
import { type NpcDialogBase, type NpcRow, TASK_DIALOG } from './NpcDialogBase';

const RIGHT_COLUMN = 216;
const TASK_LINKS = 224;
/** It moves the bag over the place of the dialogs. */
const RECYCLING = 670;

const SHOP_DIALOG = 7;

interface Cell {
  gridX: number;
  gridY: number;
}

/** Who it is in the scene. */
type Who = { npcLid: Long } | undefined;

/** So far from where the talk began, or from the NPC, he still listens: he may first step to the other side. */
const EARSHOT = 3;

/** Opens what NPCs say: one dialog at a time, which has the screen without the right-side column. */
export class NpcDialogManager {
  static readonly Instance = new NpcDialogManager();
  _curTip: NpcDialogBase | null = null;
  /** With whom the talk is, and what he had for the player when it began. */
  private npc: { row: NpcRow | null; from: unknown; dataEx?: Who; task: string } | undefined;
  /** Where the hero stood when the talk began. */
  private spot: Cell = { gridX: 0, gridY: 0 };

  get isOpen(): boolean {
    return !!this.npc;
  }

  get isShop(): boolean {
    return this._curTip?.tipsType === SHOP_DIALOG;
  }

  /** `data` is the NPC's row, `dataEx` who it is in the scene. */
  showTips(kind: number, data: NpcRow | null = null, from: unknown = null, dataEx?: Who): void {
    this.closeTip();
    const Dialog = dialogTable[kind];
    const window = windowKinds[kind];
    // It may still be on its way.
    if (!Dialog && !window)
      return uim.later?.after(() => !this.npc && this.showTips(kind, data, from, dataEx));
    if (Dialog) {
      const dialog = new Dialog();
      this._curTip = dialog;
      dialog.tipsType = kind;
      // Who writes in the chat while his hero arrives writes on: it stays on top.
      uim.layers.chatLayer.addChildAt(dialog, 0);
      dialog.show(new UIData(data, from, dataEx));
    } else if (!window || !data || !uim.show(window, new UIData(data, numberAt(data.daily, 0, '|')))) return;
    this.spot = heroCell();
    this.npc = { row: data, from, dataEx, task: taskKey(data) };
    gd.player.addObserver(this);
    gd.task.addObserver(this);
    this.showColumn(false);
    uim.hide(TASK_LINKS);
    uim.hide(RECYCLING);
  }

  closeTip(): void {
    this.endDialog();
    this.showColumn(true);
  }

  /** Who walks away has no more to say. */
  update(id: number): void {
    if (id === Notif.TASK) return this.heardOfTask();
    if (id !== Notif.HERO_CELL) return;
    if (!isNear(this.spot) && !isNear(cellOf(this.npc?.dataEx))) this.closeTip();
  }

  /** During a talk about other things the NPC has come to be the one whom a task waits for. */
  private heardOfTask(): void {
    const { row = null, from, dataEx, task } = this.npc ?? {};
    const now = taskKey(row);
    if (!now || now === task || this._curTip?.tipsType === TASK_DIALOG) return;
    this.showTips(TASK_DIALOG, row, from, dataEx);
  }

  private endDialog(): void {
    gd.player?.removeObserver(this);
    gd.task?.removeObserver(this);
    if (this.npc?.row) gd.questing.leaveTalk(taskOfNpc(this.npc.row.id));
    this.npc = undefined;
    this._curTip?.preDis();
    this._curTip = null;
    for (const window of Object.values(windowKinds)) uim.hide(window);
  }

  private showColumn(on: boolean): void {
    besideTalk(!on);
    waitForTalk(!on);
    coverStrip('talk', !on);
    const column = uim.getUI(RIGHT_COLUMN);
    if (column) column.visible = on;
  }
}

/** The task that an NPC has for the player now, and its state. */
function taskKey(row: NpcRow | null): string {
  const task = row ? taskOfNpc(row.id) : undefined;
  return task ? `${task.id} ${task.state}` : '';
}

const cellOf = (who: Who): Cell | undefined =>
  who?.npcLid &&
  Object.values(emIns.getAllNpc()).find(({ realUid }) => realUid.equals(who.npcLid))?.gameObject;

function isNear(cell: Cell | undefined): boolean {
  const { gridX, gridY } = heroCell();
  return !!cell && Math.max(Math.abs(gridX - cell.gridX), Math.abs(gridY - cell.gridY)) <= EARSHOT;
}

function heroCell(): Cell {
  const { gridX = 0, gridY = 0 } = emIns.firstPlayer?.gameObject ?? {};
  return { gridX, gridY };
}
