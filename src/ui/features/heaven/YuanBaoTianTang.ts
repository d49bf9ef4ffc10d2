import type { RowOf } from '#config/tables';
import { BoxUtil } from '#logic/items/BoxUtil';
import { checkCondition } from '#logic/conditions/check';
import { inOrder } from '#logic/rows';
import { secondsLeft } from '#logic/time/server';
import { entries, fields, lists, numberAt, toNumber } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm, uim } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';

const ACTIVITY = 19858;
const BAG = 541;

/** What the ticket brings; some of it has a label. */
class HeavenReward extends skinned(ItemRenderer<string>, 'HeavenRewardSkin') {
  protected override dataChanged(): void {
    if (!this.data) return;
    const [itemId = '', count = '', label = ''] = fields(this.data);
    this.item.data = BoxUtil.getItemOrBox(`${itemId}#${count}`)[0] ?? null;
    this.img_label.source = label === '1' || label === '2' ? `word_challenge_label_${Number(label) + 1}` : '';
  }
}

/** The heaven that a ticket opens: the best one that the hero may enter, with its boss and what he leaves. */
export class YuanBaoTianTang1 extends skinned(PopUpBase<number>, 'YuanBaoTianTang') {
  private get row(): RowOf<'heaven'> | undefined {
    const rows = inOrder(cm.heaven).filter(({ useItem }) => lists(useItem, this.opd.data ?? 0));
    return rows.findLast(({ conditions }) => checkCondition(conditions)) ?? rows[0];
  }

  protected override myCreated(): void {
    super.myCreated();
    this.rewards.itemRenderer = HeavenReward;
    onTap(this.btn_goFight, () => {
      const { row } = this;
      if (!row) return;
      goToHeaven(() => ActivityModel.ins().send219(ACTIVITY, row.id));
      this.closeUI();
      uim.hide(BAG);
    });
  }

  protected override draw(): void {
    const { row } = this;
    this.preview.monster = toNumber(row?.model);
    this.txt_name.text = row?.boss ?? '';
    this.txt_time.text = row ? `开启后停留${Math.floor(row.mapExist / 60)}分钟` : '';
    this.rewards.show(entries(row?.zonesRate));
    this.btn_goFight.visible = !!row;
  }
}

/** The ticket's name, by the heaven that stands. */
export const ticketOf = (cid: number): number => numberAt(cm.heaven[cid]?.useItem, 0);

/** The server second at which the heaven that stands is over. */
export function heavenEnd(): number {
  const { cid, mapCreateTime } = gd.halls;
  return mapCreateTime + (cm.heaven[cid]?.mapExist ?? 0);
}

/** Asks for the way there, unless the hero has gone it already. */
export function goToHeaven(ask: () => void): void {
  const isThere = cm.duplicate[gd.halls.cid]?.mapId === gd.map.curMapId;
  if (isThere && secondsLeft(heavenEnd()) > 0) ncm.err('您已经在天堂里了');
  else ask();
}
