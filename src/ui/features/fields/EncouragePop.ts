/*
 * The pop-up sells encouragements on the current map. The map id picks a row of cm.guwu, which
 * gives the gains, the price and the limit, while gd.inst gives the times already bought and their
 * end. Buying only sends a request.
 */
import { gainLines } from '#logic/text/attributeText';
import { PlayModel } from '#net/models/PlayModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';

/** Buys courage for a while, against the boss of the map. */
export class EncouragePop extends skinned(PopUpBase, 'EncouragePopSkin') {
  protected override subjects = () => [gd.inst, gd.bag];

  protected override draw(): void {
    const row = cm.guwu[gd.map.curMapId];
    const { guwuTimes, guwuTime } = gd.inst;
    const gains = gainLines(row?.attribute).map(
      ({ name, value }) => `${name.replaceAll(/\s/g, '')}+${value}`,
    );
    this.txt_gain.text = row ? `每次鼓舞 ${gains.join(' ')}` : '这里用不着鼓舞';
    this.txt_times.text = row ? `已鼓舞${guwuTimes}/${row.most}次` : '';
    this.txt_time.visible = guwuTimes > 0;
    this.txt_time.until(guwuTime);
    // With a limit of 5, the fifth purchase makes this true: the button then keeps its caption but
    // loses price and action.
    const isFull = !!row && guwuTimes >= row.most;
    this.buy.show(
      row && {
        caption: isFull ? '已鼓到最高' : '鼓舞',
        price: isFull ? undefined : row.cost,
        lack: '货币不足',
        ...(!isFull && { run: () => PlayModel.ins().send39() }),
      },
    );
  }
}
