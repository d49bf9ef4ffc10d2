import { sendSetting } from '#logic/settings';
import type { Reply } from '#net/defineModel';
import type { RoleModel } from '#net/models/RoleModel';
import { AudioManager } from '#platform/services/AudioManager';
import { gd } from '#registry';

export type Setting = NonNullable<Reply<typeof RoleModel, 24>>;

/** What a setting does besides being stored. `before` is what held until now. */
export const settingEffects: Readonly<Record<number, (setting: Setting, before: Setting) => void>> = {
  1116: ({ state }) => void (gd.setting.autoHJBol = !!state),
  1124: ({ state }) => void (gd.setting.autoHJBol_arpg = !!state),
  1182: ({ state }) => void (gd.bag.longhuangEffHide = !!state),
  1178: () => gd.setting.checkSuperGuajia(),
  1121({ state }) {
    AudioManager.Instance.isSoundMute = !!state;
  },
  1162: ({ value }) => AudioManager.Instance.changeCityAudioVol(value / 100),
  1163: ({ value }) => AudioManager.Instance.setSoundVolumn(value / 100),
  1185: ({ value }) => gd.setting.setViewScale(value),
  1189: ({ value }) => gd.setting.setViewScale(value),
  1148: () => gd.setting.initSetting(),
  1175: ({ value }) => void (gd.setting.xunbaoCKLv = value),
  // Titles follow the full looks of other players, when the player switches those.
  1171({ state }, before) {
    if (state !== before.state) sendSetting(1159, { state: !!state });
  },
  1227: (setting) => gd.shortcuts.setCustomShortCutkey(setting),
  1229: (setting) => gd.shortcuts.setCustomShortCutkey(setting),
};

/** Settings that steer recycling and smelting: the bag keeps them, and windows hear of the bare number first. */
export const bagSwitches = {
  1241: 'jiPinRecycleBoo',
  1242: 'benZhiYeRecycleBoo',
  1244: 'fuHunRecycleBoo',
  2006: 'autoRonglianBoo',
} as const;
