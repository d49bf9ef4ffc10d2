import { numberAt } from '#logic/text/joined';
import type { Long } from '#platform/Long';
import { emIns, gd, uim } from '#registry';
import { Notif } from '#data/Notif';
import { UIData } from '#ui/framework/UIData';
import { dialogTable, windowKinds } from './dialogTable';
import type { NpcDialogBase, NpcRow } from './NpcDialogBase';

/** Names the layer of the dialogs. */
const LAYER = 818;
const RIGHT_COLUMN = 216;
const TASK_LINKS = 224;
/** It moves the bag over the place of the dialogs. */
const RECYCLING = 670;

/** Cells that the hero may take while he talks. */
const EARSHOT = 6;

/** Opens what NPCs say: one dialog at a time, which has the screen without the right-side column. */
export class NpcDialogManager {
  static readonly Instance = new NpcDialogManager();
  _curTip: NpcDialogBase | null = null;
  /** Where the hero stood when the talk began. */
  private spot = { gridX: 0, gridY: 0 };

  /** `data` is the NPC's row, `dataEx` who it is in the scene. */
  showTips(kind: number, data: NpcRow | null = null, from: unknown = null, dataEx?: { npcLid: Long }): void {
    this.closeTip();
    const Dialog = dialogTable[kind];
    const window = windowKinds[kind];
    if (Dialog) {
      const dialog = new Dialog();
      this._curTip = dialog;
      dialog.tipsType = kind;
      uim.layer(LAYER).addChild(dialog);
      dialog.show(new UIData(data, from, dataEx));
    } else if (!window || !data || !uim.show(window, new UIData(data, numberAt(data.daily, 0, '|')))) return;
    this.spot = heroCell();
    gd.player.addObserver(this);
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
    if (id !== Notif.HERO_CELL) return;
    const { gridX, gridY } = heroCell();
    if (Math.max(Math.abs(gridX - this.spot.gridX), Math.abs(gridY - this.spot.gridY)) > EARSHOT)
      this.closeTip();
  }

  private endDialog(): void {
    gd.player?.removeObserver(this);
    this._curTip?.preDis();
    this._curTip = null;
    for (const window of Object.values(windowKinds)) uim.hide(window);
  }

  private showColumn(on: boolean): void {
    const column = uim.getUI(RIGHT_COLUMN);
    if (column) column.visible = on;
  }
}

function heroCell(): { gridX: number; gridY: number } {
  const { gridX = 0, gridY = 0 } = emIns.firstPlayer?.gameObject ?? {};
  return { gridX, gridY };
}
