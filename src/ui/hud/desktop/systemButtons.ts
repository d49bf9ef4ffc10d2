import { RolePopRadio } from '#logic/states';
import { gd } from '#registry';

/** The windows that the player binds to keys of his own: the settings that hold the codes of two keys each. */
const OWN_KEYS = [1227, 1229];

/** A button that opens a window, and the key that opens it too. */
export interface SystemButton {
  window: number;
  args?: readonly unknown[];
  /** What the pointer is told. */
  tip: string;
  key?: string;
  /** The place of its key among those that the player binds himself. */
  own?: number;
}

/** The buttons of the desktop bar by their names in the skin. */
export const systemButtons = {
  btn_role: { window: 501, args: [RolePopRadio.zb], tip: '角色', own: 0 },
  btn_skill: { window: 501, args: [RolePopRadio.jn], tip: '技能', own: 1 },
  btn_bag: { window: 541, tip: '背包', own: 2 },
  btn_setting: { window: 579, tip: '设置', own: 3 },
  btn_duanzao: { window: 589, args: [0], tip: '锻造', key: 'U' },
  btn_hecheng: { window: 518, tip: '合成', key: 'I' },
  btn_cosplay: { window: 545, tip: '装扮', key: 'K' },
  btn_cosplay2: { window: 555, tip: '神将', key: 'X' },
  btn_cuiti: { window: 388, tip: '淬体', key: 'J' },
  btn_chongwu: { window: 296, tip: '宠物' },
  btn_zuoqi: { window: 596, tip: '坐骑' },
  btn_zhenfa: { window: 241, tip: '阵法' },
  btn_jianghun: { window: 510, tip: '将魂' },
  btn_shengqi: { window: 245, tip: '圣器' },
  btn_tiangong: { window: 291, tip: '天工' },
  btn_union: { window: 506, tip: '行会', key: 'F' },
  btn_unionCamp: { window: 723, tip: '阵营' },
  btn_friend: { window: 526, tip: '社交', key: 'G' },
  btn_paimai: { window: 591, tip: '拍卖', key: 'P' },
  btn_store: { window: 520, tip: '商铺', key: 'O' },
  btn_rank: { window: 529, tip: '排行', key: 'N' },
  btn_fenghao: { window: 558, tip: '封号' },
  btn_tulu: { window: 460, tip: '图鉴' },
  btn_map: { window: 804, tip: '地图', key: 'M' },
} satisfies Record<string, SystemButton>;

/** The text for the pointer, with the key in brackets. */
export function tipOfButton({ tip, key, own }: SystemButton): string {
  const bound = key ?? (own === undefined ? '' : ownKey(own));
  return bound ? `${tip}(${bound})` : tip;
}

function ownKey(place: number): string {
  const setting = gd.setting.settingDic[OWN_KEYS[Math.floor(place / 2)] ?? 0];
  const code = (place % 2 ? setting?.value2 : setting?.value) ?? 0;
  return code > 0 ? String.fromCharCode(code) : '';
}
