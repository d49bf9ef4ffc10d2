const MB = 1048576;

const crowd = { MaxPeople: 30, MaxMapPlayerCount: 20 };

const profiles = {
  ios: { ActionCacheMax: 140 * MB, ActionLoadSlow: 100 * MB, EFFECT_TIME_OUT: 30000, ...crowd },
  miniGameHigh: {
    ActionCacheMax: 140 * MB,
    ActionLoadSlow: 120 * MB,
    EFFECT_TIME_OUT: 10000,
    MAX_MAP_CACHE: 36,
    ...crowd,
  },
  miniGameLow: {
    ActionCacheMax: 80 * MB,
    ActionLoadSlow: 75 * MB,
    EFFECT_TIME_OUT: 60000,
    MAX_MAP_CACHE: 30,
    ...crowd,
  },
};

/** What the device can bear: budgets in bytes, delays in milliseconds. It starts as on a desktop. */
export const Capability = {
  /** The touch layout in place of the desktop layout. */
  mobileUI: false,
  ActionCacheMax: 800 * MB,
  ActionLoadSlow: 560 * MB,
  /** Entities in a scene at which the automatic hiding of other players ends. */
  MaxPeople: 500,
  MaxMapPlayerCount: 500,
  EFFECT_TIME_OUT: 30000,
  /** Picture tiles of the ground that are kept at most. */
  MAX_MAP_CACHE: 40,
  shadowType: true,
  player_dir_limit: false,
  /** A full-screen window covers the scene. */
  onBack: false,
  loadAllMap: false,

  iosCap(): void {
    Object.assign(Capability, profiles.ios);
  },

  WXHightCacheSize(): void {
    console.log('--high--');
    Object.assign(Capability, profiles.miniGameHigh);
  },

  WXLowCacheSize(): void {
    console.log('--low--');
    Object.assign(Capability, profiles.miniGameLow);
  },

  changeByLevel(level: number): void {
    Capability.player_dir_limit = level > 70;
  },
};
