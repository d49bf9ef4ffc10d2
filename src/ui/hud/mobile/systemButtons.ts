import { Vars } from '#platform/Vars';

/** The buttons of the system face in their order, and the windows that they open. */
export const systemButtons = {
  btn_skill: 504,
  btn_friend: 526,
  btn_shangcheng: 520,
  btn_option: 579,
  btn_hecheng: 518,
  btn_union: 506,
  btn_paimai: 591,
  btn_cosplay: 545,
  btn_cosplay2: 555,
  btn_duanzao: 589,
  btn_cuiti: 388,
  btn_cuiti_new: 398,
  btn_chongwu: 296,
  btn_zhenfa: 241,
  btn_tiangong: 291,
  btn_tulu: 460,
  btn_unionCamp: 723,
  btn_fenghao: 558,
  btn_shengqi: 245,
  btn_zhuansheng: 300,
  btn_jianghun: 510,
  btn_zuoqi: 596,
} as const;
export type SystemButtonName = keyof typeof systemButtons;

const names = Object.keys(systemButtons) as SystemButtonName[];
/** While the game is under review, nothing is sold, and the buttons stand in another order. */
const reviewed: readonly SystemButtonName[] = [
  'btn_skill',
  'btn_friend',
  'btn_union',
  'btn_cosplay',
  'btn_cosplay2',
  'btn_option',
  'btn_hecheng',
  'btn_duanzao',
  ...names.slice(names.indexOf('btn_cuiti')),
];

export const systemButtonNames = (): readonly SystemButtonName[] => (Vars.banshu ? reviewed : names);
