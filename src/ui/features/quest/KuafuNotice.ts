/*
 * Announces play across servers, with either the day it starts or a button to its hub. The day
 * comes from the tables, and draw() compares it with the server's own day.
 */
import { Global } from '#logic/globals';
import { entries, lists, toNumber } from '#logic/text/joined';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, uim } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';

const HUB = 314;
const OPEN_DAY = 9;

/** The server's day from which servers play together: 0 for any. */
function openingDay(): number {
  // Goes from the first battlefield row to its delivery row, whose condition ids are then searched
  // for the one about the opening day.
  const { condition = '' } = cm.deliver[cm.kuafuzhanchang[0]?.deliverid ?? 0] ?? {};
  const rows = entries(condition).map((id) => cm.conditions[id]);
  return toNumber(rows.find((row) => row?.conditionType === OPEN_DAY)?.conditionParam);
}

/** Servers play together from now on, or soon. */
export class KuafuNotice extends skinned(PopUpBase, 'KuafuNoticeSkin') {
  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_go, () => {
      uim.show(HUB);
      this.closeUI();
    });
  }

  protected override draw(): void {
    const day = openingDay();
    const { openDay } = gd.serv;
    const isSoon = lists(entries(cm.global[Global.CROSS_SERVER_DAYS]?.value, '|')[0], openDay);
    this.txt_day.text = `开服第${day}天跨服开启`;
    // Exactly one of the text and the button shows. With day 8, a server on day 5 sees the text
    // and one on day 8 the button, unless its day is listed as soon.
    this.txt_day.visible = isSoon || openDay < day;
    this.btn_go.visible = !isSoon && openDay >= day;
  }
}
