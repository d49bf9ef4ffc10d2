/** The names of the attack modes, as the chat and the main screen show them. */
export const FIGHT_MODE_NAMES: Readonly<Record<number, string>> = {
  0: '和平',
  1: '编组',
  2: '行会',
  3: '善恶',
  4: '全体',
  7: '同盟',
  8: '阵营',
  9: '阵营',
};
