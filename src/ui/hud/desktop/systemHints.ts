/*
 * Decides for each desktop system button whether its red dot is lit. Each entry is a function that
 * reads the current state when called, so a caller has to ask again after a change.
 */
import { checkOpenLevel, checkOpenLevelBtn } from '#logic/conditions/openLevel';
import { gd } from '#registry';
import { systemHints as phoneHints } from '../mobile/systemHints';
import { systemButtons as phoneButtons } from '../mobile/systemButtons';
import type { systemButtons } from './systemButtons';

const GUILD = 506;

/** Windows whose dots are those of the phones' buttons, once they are open. */
const shared = {
  btn_skill: 'btn_skill',
  btn_duanzao: 'btn_duanzao',
  btn_cosplay: 'btn_cosplay',
  btn_cosplay2: 'btn_cosplay2',
  btn_cuiti: 'btn_cuiti',
  btn_chongwu: 'btn_chongwu',
  btn_zuoqi: 'btn_zuoqi',
  btn_zhenfa: 'btn_zhenfa',
  btn_jianghun: 'btn_jianghun',
  btn_shengqi: 'btn_shengqi',
  btn_tiangong: 'btn_tiangong',
  btn_unionCamp: 'btn_unionCamp',
  btn_store: 'btn_shangcheng',
  btn_fenghao: 'btn_fenghao',
  btn_tulu: 'btn_tulu',
} as const;
/**
 * Pairs a desktop name with the phone button whose hint it borrows; btn_store, for one, follows
 * btn_shangcheng. A twin without a hint gives false.
 */
const asOnPhones = Object.entries(shared).map(([name, twin]) => [
  name,
  () => checkOpenLevelBtn(phoneButtons[twin]) && !!phoneHints[twin]?.(),
]);

/** When the red dot of a system button is lit. */
export const systemHints: Partial<Record<keyof typeof systemButtons, () => boolean>> = {
  btn_bag: () => gd.makingDots.bag_hasItemCanBeUse === 1 || gd.bag.isFull,
  // The level check covers just the red packet and CanUpShenhuang. The other conditions light the
  // dot even while the guild window is still closed to the hero.
  btn_union: () =>
    (checkOpenLevel(GUILD) && (gd.rewardDots.union_redpackage === 1 || gd.union.CanUpShenhuang())) ||
    !!gd.rewardDots.unionDonateHint ||
    gd.rewardDots.union_apply === 1 ||
    gd.rewardDots.union_active === 1 ||
    !!gd.rewardDots.yaoqianshuHint ||
    gd.task.hasGuildReward() ||
    gd.baodi.hasFreeTurn(),
  btn_hecheng: () => gd.makingDots.getCompoundAnglerInHomeUI(),
  btn_friend: () =>
    gd.rewardDots.email_read === 1 || gd.rewardDots.baodian_read === 1 || !!gd.rewardDots.guajiaHint,
  ...Object.fromEntries(asOnPhones),
};
