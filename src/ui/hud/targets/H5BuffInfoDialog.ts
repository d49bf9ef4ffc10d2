/*
 * Lists the buffs it is handed, and keeps in `from` whose they are. A target panel compares `from`
 * with its own source before it sends new buffs through `updateInfo`, so a list about somebody
 * else is left alone. The rows live in one collection whose content is replaced.
 */
import { ArrayCollection } from '#platform/controls/ArrayCollection';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import type { ShownBuff } from '../units/BuffRender';
import { BuffInfoItem } from './BuffInfoItem';
import { BuffSource } from './buffSource';

/** The buffs on somebody, each with its text and the time it has left. */
export class H5BuffInfoDialog extends skinned(PopUpBase<readonly ShownBuff[]>, 'BuffInfoDialogSkin') {
  /** One of `BuffSource`; 0 while closed. */
  from = 0;
  private readonly rows = new ArrayCollection<ShownBuff>();

  protected override myCreated(): void {
    this.list.itemRenderer = BuffInfoItem;
    this.list.dataProvider = this.rows;
  }

  override refr(): void {
    this.bindSubject(gd.player, gd.arpgInst);
    // Without a usable source among the arguments the former one stays.
    this.from = Number(this.opd.args[0]) || this.from;
    this.updateInfo(this.opd.data ?? []);
  }

  updateInfo(buffs: readonly ShownBuff[]): void {
    // A buff without a table row is dropped as well, but this filter applies to other players
    // alone; the hero and monsters show everything.
    const isListed = ({ buffId = 0 }: ShownBuff) => cm.buff[buffId] && cm.buff[buffId].notShow !== 1;
    const shown = this.from === BuffSource.OTHER ? buffs.filter(isListed) : buffs;
    this.rows.replaceAll(this.from === BuffSource.SELF ? [...shown, ...lent(buffs)] : shown);
    this.txt_none.visible = this.rows.length === 0;
  }

  protected override closed(): void {
    // 0 matches no panel, so a closed list is not taken for an open one.
    this.from = 0;
  }
}

/** What mount, castle and camp lend to the hero: no record tells of it. */
function lent(buffs: readonly ShownBuff[]): ShownBuff[] {
  const { zuoqiId, zuoqiInfo } = gd.zuoqi;
  const mount = zuoqiId > 0 ? Number(cm.zuoqi[zuoqiInfo.cfgId]?.buff) : 0;
  const castle = gd.kuafusbk.getJuanXianBuff();
  const { ZYShiLiInfo: camps, chooseZhenYing: side } = gd.zhenying;
  // The hero's camp must be strictly ahead; at a tie neither side gets the buff.
  const leads =
    !!camps &&
    ((side === 1 && camps.shenFeng > camps.jingYun) || (side === 2 && camps.jingYun > camps.shenFeng));
  // The camp's buff may already be among the records, and must not be listed twice.
  const camp = leads && !buffs.some(({ buffId }) => buffId === camps.buffer) ? camps.buffer : 0;
  // The comparison also drops the NaN that a mount without a table row gives.
  return [mount, castle, camp].filter((buffId) => buffId > 0).map((buffId) => ({ buffId }));
}
