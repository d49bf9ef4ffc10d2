/*
 * Shows the monsters left on a tower floor and the clock, and offers the next floor once the stage
 * message reports this one cleared. The hero leaves when the clock runs out or the server ends the
 * stage; in the latter case the tower window opens as the panel goes.
 */
import { DuplicateModel } from '#net/models/DuplicateModel';
import { LunhuitaModel } from '#net/models/LunhuitaModel';
import { cm, gd, uim } from '#registry';
import { instanceTime } from '#ui/units/panels/ends';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';

const STAGE_ENDED = 631;
const TOWER_WINDOW = 528;
const leave = (): void => DuplicateModel.ins().send3();

/** A floor of the samsara tower, and the way to the next one. */
export class LunHuiTaCtrl extends SidePanel {
  private isEnd = false;
  protected override subjects = () => [gd.running, gd.bossMaps];

  override update(id: number): void {
    // State 0 marks a cleared floor, so only another state ends the stage here.
    if (id !== STAGE_ENDED || !gd.bossMaps.samsaraStage?.state) return;
    this.isEnd = true;
    leave();
  }

  protected override content(): PanelContent {
    const { cfgId, jianjiMonsterInfo } = gd.running;
    const row = cm.duplicate[cfgId];
    const stage = gd.bossMaps.samsaraStage;
    // The stage must name this very floor, or a message kept from the floor before would offer the
    // way on too early.
    const isCleared = stage?.cfgID === cfgId && stage.state === 0;
    return {
      title: row?.tips ?? '',
      lines: [
        { text: '剩余怪物：', value: String(jianjiMonsterInfo?.monsterCount ?? 0) },
        { ...instanceTime('剩余时间：'), done: leave },
      ],
      acts: isCleared ? [{ caption: '前往下一关', run: () => LunhuitaModel.ins().send3() }] : [],
    };
  }

  override dispose(): void {
    super.dispose();
    // Leaving by the clock does not set isEnd, so the window stays closed then.
    if (this.isEnd) uim.show(TOWER_WINDOW);
  }
}
