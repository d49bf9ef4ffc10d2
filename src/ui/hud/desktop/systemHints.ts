import { checkOpenLevel, checkOpenLevelBtn } from '#logic/openLevel';
import { gd } from '#registry';
import { systemHints as phoneHints } from '../mobile/systemHints';
import { systemButtons } from './systemButtons';

const GUILD = 506;

/** Windows whose dots are those of the phones' buttons, once they are open. */
const shared = [
  'btn_cosplay2',
  'btn_zuoqi',
  'btn_jianghun',
  'btn_shengqi',
  'btn_fenghao',
  'btn_tulu',
  'btn_unionCamp',
] as const;
const asOnPhones = shared.map((name) => [
  name,
  () => checkOpenLevelBtn(systemButtons[name].window) && !!phoneHints[name]?.(),
]);

/** Before the bag has come nothing is known of it. */
const isBagFull = (): boolean => gd.bag.maxItemGridCount > 0 && gd.bag.emptyItemGridCount === 0;

/** When the red dot of a system button is lit. */
export const systemHints: Partial<Record<keyof typeof systemButtons, () => boolean>> = {
  btn_bag: () => gd.angler.bag_hasItemCanBeUse === 1 || isBagFull(),
  btn_union: () =>
    (checkOpenLevel(GUILD) && (gd.angler.union_redpackage === 1 || gd.union.CanUpShenhuang())) ||
    !!gd.angler.unionDonateHint ||
    gd.angler.union_apply === 1 ||
    !!gd.angler.yaoqianshuHint,
  btn_hecheng: () => gd.angler.getCompoundAnglerInHomeUI(),
  btn_friend: () => gd.angler.email_read === 1 || gd.angler.baodian_read === 1 || !!gd.angler.guajiaHint,
  btn_duanzao: () =>
    gd.angler.equip_fuhun === 1 || gd.angler.shenbingduanzaoHint || gd.angler.xinfaHint || gd.angler.runeHint,
  btn_cuiti: () => gd.cuitiData.checkRed(),
  ...Object.fromEntries(asOnPhones),
};
