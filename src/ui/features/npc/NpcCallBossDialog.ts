import { fields, numbers } from '#logic/text/joined';
import { NpcModel } from '#net/models/NpcModel';
import { cm } from '#registry';
import { barrierOf } from './barriers';
import type { NpcRow } from './NpcDialogBase';
import { NpcTextDialog } from './NpcTextDialog';
import { lacking, type NpcOption } from './OptionRow';

/** Calls bosses: `button` has their names and `param` their rows, joined by "#". */
export class NpcCallBossDialog extends NpcTextDialog {
  protected override refresh(npc: NpcRow): void {
    super.refresh(npc);
    this.txt_name.text = npc.little;
  }

  protected override options({ button, param }: NpcRow): NpcOption[] {
    const bosses = numbers(param);
    const call = (row: number): void => {
      NpcModel.ins().send1(row);
      this.endTalk();
    };
    return fields(button)
      .slice(0, bosses.length)
      .map((caption, i) => {
        const condition = cm.bossTiaoZhan[bosses[i]!]?.conditionTab ?? '';
        return { caption, ...lacking(barrierOf({ condition })), run: () => call(bosses[i]!) };
      });
  }
}
