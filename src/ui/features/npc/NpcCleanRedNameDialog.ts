import { fields } from '#logic/text/joined';
import { VipModel } from '#net/models/VipModel';
import { gd, ncm } from '#registry';
import type { NpcRow } from './NpcDialogBase';
import { NpcTextDialog } from './NpcTextDialog';
import { choices, type NpcOption } from './OptionRow';

/** Clears the hero's name of what he has done to others. `button` holds the captions, joined by "#". */
export class NpcCleanRedNameDialog extends NpcTextDialog {
  protected override options({ button }: NpcRow): NpcOption[] {
    return choices(fields(button), [
      () => this.endTalk(),
      () => {
        if (gd.player.punishmentNum > 0) VipModel.ins().send69(1);
        else ncm.err('罪恶值为0!');
      },
      () => VipModel.ins().send69(2),
    ]);
  }
}
