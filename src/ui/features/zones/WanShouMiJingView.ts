/*
 * Shows the realm of beasts by filling in the hooks of `ZonePage`. The count of visits left steers
 * both the hint and the way in: above zero the page asks for attention and a challenge goes
 * through, otherwise it ends in a message. The allowance is left entirely to `beastVisits`.
 */
import { Html } from '#logic/Html';
import { Lang } from '#logic/Lang';
import { HonghuangModel } from '#net/models/HonghuangModel';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { gd, ncm, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import { beastVisits } from '#ui/units/bosses/beastVisits';
import { ChatAnnounce } from '#ui/units/people/ChatAnnounce';
import { ZonePage } from './ZonePage';

const OFFERS = 408;
const [RULES, TEXT] = [3364, 3362];

/** The realm of beasts, who leave what mounts need: a few visits a day, and more for a price that rises. */
export class WanShouMiJingView extends skinned(ZonePage, 'WanShouMiJingPanelSkin') {
  protected readonly kind = 4;
  protected override helpOf = (): number => RULES;
  protected override asks = (): boolean => gd.honghuang.zuoQiCount > 0;

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_offers, () => uim.show(OFFERS, new UIData(null, 1)));
    this.txt_about.onLink((link) => ChatAnnounce.onLink(link));
  }

  override refr(): void {
    super.refr();
    // The first rows of the zone gifts are visits to this realm, so the request used by the gift
    // list is needed here too.
    HonghuangModel.ins().send10();
  }

  protected override allowanceOf = beastVisits;

  protected override goTo(deliverId: number, boss: number): void {
    // Tested again at the challenge itself, as the page stays open after the last visit is spent.
    if (gd.honghuang.zuoQiCount > 0) super.goTo(deliverId, boss);
    else ncm.err('挑战次数已用完，无法继续挑战');
  }

  protected override drawBoss(): void {
    this.txt_about.textFlow = Html.toEle(Lang.getId(TEXT));
    this.updateHint(this.btn_offers, gd.honghuang.checkZuoQiTeHuiHint());
  }
}
