/*
 * The panel lists the bosses of a wild zone through its base class and adds a stamina bar. The
 * type of the first boss decides which stamina item is counted and where its limit is read. The
 * server is asked for the zone's data on each refresh and at the change of day.
 */
import { Notif } from '#data/Notif';
import { zoneStamina } from '#logic/globals';
import { numberAt } from '#logic/text/joined';
import { HonghuangModel } from '#net/models/HonghuangModel';
import { cm, gd, ncm, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import type { PanelContent } from '#ui/units/panels/SidePanel';
import { WildBossPanel } from './WildBossPanel';

const [OFFERS, USE_MANY] = [408, 750];
const POTION = 20010351;
const USUAL_MOST = 10;

/** A wild zone: its bosses, and the stamina that they take. */
export class H5HongHuangBossCtrl extends WildBossPanel {
  protected override subjects = () => [gd.xuanShang, gd.honghuang, gd.bag];

  override refr(): void {
    HonghuangModel.ins().send14();
  }

  override update(id: number): void {
    if (id === Notif.NEW_DAY) HonghuangModel.ins().send14();
  }

  protected override content(): PanelContent {
    const [first] = this.bosses;
    const kind = zoneStamina[first?.type as keyof typeof zoneStamina];
    const held = kind ? gd.bag.getCount(kind.item, true) : 0;
    // A missing or zero limit falls back to the usual one of 10.
    const most = numberAt(cm.global[kind?.most ?? 0]?.value, 2) || USUAL_MOST;
    // The checks run in this order so that a full bar is reported before a lack of potions. With 7
    // of 10 held, the window for using many is given 3 as its last value.
    const buy = (): void => {
      if (held >= most) ncm.err('当前体力已满');
      else if (gd.bag.getCount(POTION, true) === 0) gd.using.showLack(POTION);
      else uim.show(USE_MANY, new UIData(POTION, first?.cost, most - held));
    };
    return {
      bar: kind && { name: '体力', left: held, most, buy },
      prizes: () => uim.showOrHide(OFFERS),
      prizesDot: gd.honghuang.checkTeHuiHint() || gd.honghuang.checkPrivilegeHint(),
      lines: this.bossLines(),
    };
  }
}
