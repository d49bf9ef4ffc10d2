/*
 * Fills the part of the top bar that shows the hero: portrait, name, two currency counts and the
 * buff button. myCreated wires the taps and tips once, refr draws everything, and update then
 * redraws just the part that a notification concerns. The values are read from gd at each drawing,
 * so nothing is cached here.
 */
import { Notif } from '#data/Notif';
import { Html } from '#logic/Html';
import { RolePopRadio } from '#logic/states';
import { BitmapLabel } from '#platform/controls/BitmapLabel';
import type { Group } from '#platform/ui/Group';
import type { Label } from '#platform/ui/Label';
import type { Picture } from '#platform/ui/Picture';
import type { View } from '#platform/ui/View';
import { cm, gd, TipsManager, uim } from '#registry';
import { itemPicture } from '#ui/framework/pictures';
import { placeBeside, tipOn } from '#ui/framework/tipOn';
import { UIBase } from '#ui/framework/UIBase';
import { observeAll } from '../units/HudUnit';
import { followBuffs, toggleBuffList } from '../units/heroBuffs';

const CHARACTER = 501;
const ITEM_TIP = 1;
const WHO = [18, 34, 211];
/** The two currencies, and where they stand in the skin. */
const INGOTS = 20;
const CHARMS = 2;

/** The hero's portrait and name, his money and his buffs: the same on both layouts. */
export class TopBar extends UIBase {
  /**
   * The declare keyword emits no field, so a value already put under these names is not reset to
   * undefined when the class fields are initialised.
   */
  declare readonly role_head: Picture;
  declare readonly txt_name: Label;
  declare readonly money_gro1: Group;
  declare readonly money_gro2: Group;
  declare readonly itemId20_icon: Picture;
  declare readonly itemId2_icon: Picture;
  declare readonly btn_state: View;
  private readonly txt_currency1 = new BitmapLabel('home_up_json.num_');
  private readonly txt_currency2 = new BitmapLabel('home_up_json.num_');

  protected override myCreated(): void {
    this.money_gro1.addChild(this.txt_currency1);
    this.money_gro2.addChild(this.txt_currency2);
    this.addAutoEventListener(
      () => uim.showOrHide(CHARACTER, { data: null, args: [RolePopRadio.zb] }),
      this.role_head,
    );
    this.addAutoEventListener(toggleBuffList, this.btn_state);
    this.explain(this.itemId20_icon, INGOTS);
    this.explain(this.itemId2_icon, CHARMS);
  }

  private explain(icon: Picture, itemId: number): void {
    icon.source = itemPicture(itemId);
    tipOn(icon, () => {
      // Worked out when the tip is asked for, so it fits where the icon stands at that moment.
      const { xx, yy } = placeBeside(icon);
      TipsManager.Instance.showTips(ITEM_TIP, { itemId, config: cm.item[itemId], xx, yy });
    });
  }

  override refr(): void {
    observeAll(this);
    this.showWho();
    this.showMoney();
  }

  /**
   * Ids that concern neither the name nor the money all go to followBuffs, which has to pick out
   * its own. A subclass that overrides this must call super, or these parts go stale.
   */
  override update(id: number, _data?: unknown): void {
    if (WHO.includes(id)) this.showWho();
    else if (id === Notif.COINS) this.showMoney();
    else followBuffs(id);
  }

  private showWho(): void {
    const { career, sex, roleName } = gd.player;
    this.role_head.source = `head_${career}_${sex}`;
    this.txt_name.text = roleName;
  }

  private showMoney(): void {
    // The number font has a sign of its own for the decimal point.
    const held = (itemId: number) => Html.numToWan(gd.bag.getCount(itemId, true)).replace('.', 'd');
    // The replacement comes after numToWan has shortened the count: a result with 1.5 in it is
    // drawn from 1d5.
    this.txt_currency1.text = held(INGOTS);
    this.txt_currency2.text = held(CHARMS);
  }
}
