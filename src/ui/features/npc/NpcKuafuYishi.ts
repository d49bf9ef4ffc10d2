import { CallBack3 } from '#logic/CallBack';
import { fieldFor, fieldsOf } from '#logic/maps/battlefields';
import { deliverToFindNpc } from '#logic/maps/travel';
import { fields } from '#logic/text/joined';
import { CrossyijiModel } from '#net/models/CrossyijiModel';
import { AlertDialog, cm, gd, ncm } from '#registry';
import type { NpcRow } from './NpcDialogBase';
import { NpcTextDialog } from './NpcTextDialog';
import { barrierOf } from './barriers';
import { lacking, type NpcOption } from './OptionRow';

const MAY_HURT = 206;
/** The kind of battlefields that tells of the event. */
const RIFT = 0;
/** Where heroes like the player are let in. */
const riftMap = (): number => fieldFor(RIFT)?.mapid ?? 0;

/** The way to an event of many servers, and the way back. `button` has the captions of both, joined by "&". */
export class NpcKuafuYishi extends NpcTextDialog {
  protected override text({ depiction }: NpcRow): string {
    return fields(depiction, '&')[0] ?? '';
  }

  /** He stands at both ends of the way: nobody is offered to go where he is. */
  protected override options({ button, deliver }: NpcRow): NpcOption[] {
    const [there = '', back = ''] = fields(button, '&');
    const rift = riftMap();
    const isThere = fieldsOf(RIFT).some(({ mapid }) => mapid === gd.map.curMapId);
    const isBack = cm.deliver[deliver]?.toMapId === gd.map.curMapId;
    const barrier = barrierOf(cm.map[rift]);
    const enter = (): void => (barrier === undefined ? this.ask() : ncm.err(barrier));
    const goBack = (): void => {
      if (deliver) deliverToFindNpc(Number(deliver), true);
    };
    const ways: NpcOption[] = [
      { caption: isThere ? '' : there, ...lacking(barrier), run: enter },
      { caption: isBack ? '' : back, run: goBack },
    ];
    return ways.filter(({ caption }) => caption);
  }

  private ask(): void {
    const enter = new CallBack3((answer) => {
      if (answer !== AlertDialog.AGREE) return;
      gd.arpgInst.fightOn(riftMap());
      CrossyijiModel.ins().send1();
      this.endTalk();
    });
    AlertDialog.showAlertById(MAY_HURT, enter);
  }
}
