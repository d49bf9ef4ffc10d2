/** Simplified Chinese faces by name, since a generic family may fall back to the Japanese one. */
export const defaultFont =
  'Microsoft YaHei, PingFang SC, Noto Sans SC, Noto Sans CJK SC, Noto Sans SC Variable, sans-serif';
