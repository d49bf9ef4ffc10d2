/*
 * Gathers five pages of the membership in one window, each with a dot that asks its own part of
 * `gd` whether something waits. It holds no state itself: the numbers in `MemberTab` tie every
 * page to its dot.
 */
import { gd } from '#registry';
import { SoulRingPage } from '#ui/activity/popups/SoulRingPage';
import { PopCommon } from '#ui/framework/PopCommon';
import { NewGuaJiPop } from '../idle/NewGuaJiPop';
import { CardsPage } from './CardsPage';
import { FreeVipPage } from './FreeVipPage';
import { ValueCardsPage } from './ValueCardsPage';

/**
 * The numbers are also the places of the names in `radioName`. Moving a name without its number
 * would put it above another page.
 */
const MemberTab = { value: 0, levels: 1, idle: 2, cards: 3, rings: 4 } as const;

/** The membership, with all that goes on by the month. */
export class FreeVipPop extends PopCommon {
  override radioName = ['月卡', '会员', '挂机', '特权', '切割魂环'];
  override pages = {
    [MemberTab.value]: ValueCardsPage,
    [MemberTab.levels]: FreeVipPage,
    [MemberTab.idle]: NewGuaJiPop,
    [MemberTab.cards]: CardsPage,
    [MemberTab.rings]: SoulRingPage,
  };
  override tabDots = {
    [MemberTab.value]: () => gd.funds.checkChaoZhiShuangKaHint(),
    [MemberTab.levels]: () => gd.freeVipData.checkRedHint(),
    [MemberTab.idle]: () => gd.newGuaji.guajiRedPoint,
    [MemberTab.cards]: () => gd.privilege.checkRedHint(),
    [MemberTab.rings]: () => gd.ring.checkActivityHunHuanHint(),
  };
  protected override subjects = () => [
    gd.funds,
    gd.ring,
    gd.freeVipData,
    gd.newGuaji,
    gd.privilege,
    gd.recharge,
    gd.bag,
    gd.countData,
  ];
}
