import type { RowOf } from '#config/tables';
import { getMiniGameSafeAreaTop, isMiniGame } from '#logic/windows';
import type { Long } from '#platform/Long';
import type { Button } from '#platform/ui/Button';
import { gd, NpcDialogManager, uim } from '#registry';
import { keepLateTaps } from '#ui/framework/lateTaps';
import { insetsOf } from '#ui/framework/stage';
import { UIBase } from '#ui/framework/UIBase';

export type NpcRow = RowOf<'npc'>;

/** The kind of talk in which tasks are given and taken back. */
export const TASK_DIALOG = 100;

/**
 * The base of what NPCs say: a panel at the left edge of the screen. One talk has one dialog, which ends with it;
 * `refresh` draws it, also again when `refr` is called. The skin's `btn_close` ends the talk.
 */
export abstract class NpcDialogBase extends UIBase<NpcRow> {
  declare readonly btn_close?: Button;
  /** Its number in the list of dialogs. */
  tipsType = 0;

  protected override createChildren(): void {
    // A tap on its ground is no tap on the world behind.
    this.eventMode = 'static';
    this.addAutoEventListener(() => {
      keepLateTaps(this, uim.layers.hudLayer);
      this.endTalk();
      gd.questing.heardOut();
    }, this.btn_close);
  }

  /** Where the dialog was opened from. */
  get from(): unknown {
    return this.opd.args[0];
  }

  /** The NPC in the scene. */
  get dataEx(): { npcLid: Long } | undefined {
    return this.opd.args[1] as { npcLid: Long } | undefined;
  }

  override refr(): void {
    if (this.opd.data) this.refresh(this.opd.data);
  }

  protected abstract refresh(npc: NpcRow): void;

  endTalk(): void {
    NpcDialogManager?.Instance.closeTip();
  }

  override onResize(): void {
    this.position.set(isMiniGame() ? getMiniGameSafeAreaTop() : insetsOf(this).left, 0);
  }
}
