import { CallBack3 } from '#logic/CallBack';
import { deliverToFindNpc } from '#logic/maps/travel';
import { fields } from '#logic/text/joined';
import { CrossyijiModel } from '#net/models/CrossyijiModel';
import { AlertDialog, cm, gd } from '#registry';
import type { NpcRow } from './NpcDialogBase';
import { NpcTextDialog } from './NpcTextDialog';
import { choices, type NpcOption } from './OptionRow';

const MAY_HURT = 206;
/** The row of the battlefields that tells of the event. */
const RIFT = 0;

/** The way to an event of many servers, and the way back. `button` has the captions of both, joined by "&". */
export class NpcKuafuYishi extends NpcTextDialog {
  protected override text({ depiction }: NpcRow): string {
    return fields(depiction, '&')[0] ?? '';
  }

  /** He stands at both ends of the way: nobody is offered to go where he is. */
  protected override options({ button, deliver }: NpcRow): NpcOption[] {
    const [there = '', back = ''] = fields(button, '&');
    const isThere = cm.kuafuzhanchang[RIFT]?.mapid === gd.map.curMapId;
    const isBack = cm.deliver[deliver]?.toMapId === gd.map.curMapId;
    return choices(
      [isThere ? '' : there, isBack ? '' : back],
      [
        () => this.ask(),
        () => {
          if (deliver) deliverToFindNpc(Number(deliver), true);
        },
      ],
    );
  }

  private ask(): void {
    const enter = new CallBack3((answer) => {
      if (answer !== AlertDialog.AGREE) return;
      CrossyijiModel.ins().send1();
      this.endTalk();
    });
    AlertDialog.showAlertById(MAY_HURT, enter);
  }
}
