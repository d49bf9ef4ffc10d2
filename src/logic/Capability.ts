const MB = 1048576;

const crowd = { MaxPeople: 30, MaxMapPlayerCount: 20 };

const releaseAfter = (ms: number) => ({
  SKIN_TIME_OUT: ms,
  EFFECT_TIME_OUT: ms,
  UI_DELAY_DISPOSE: ms,
  UI_EFFECT_DELAY: ms,
});

const profiles = {
  ios: {
    ActionCacheMax: 140 * MB,
    WingCacheMax: 100 * MB,
    LazyCacheMax: 100 * MB,
    ActionLoadSlow: 100 * MB,
    ImageMaxCache: 50971520,
    ...crowd,
    ...releaseAfter(30000),
    UI_EFFECT_DELAY: 10000,
  },
  miniGameHigh: {
    ActionCacheMax: 140 * MB,
    WingCacheMax: 120 * MB,
    LazyCacheMax: 120 * MB,
    ActionLoadSlow: 120 * MB,
    ImageMaxCache: 30 * MB,
    IMPERATIVE_TIME: 0,
    MAX_MAP_CACHE: 36,
    CLEAR_MAX_NUM: 10,
    ...crowd,
    ...releaseAfter(10000),
  },
  miniGameLow: {
    ActionCacheMax: 80 * MB,
    WingCacheMax: 70 * MB,
    LazyCacheMax: 70 * MB,
    ActionLoadSlow: 75 * MB,
    ImageMaxCache: 14 * MB,
    IMPERATIVE_TIME: 0,
    MAX_MAP_CACHE: 30,
    CLEAR_MAX_NUM: 20,
    ...crowd,
    ...releaseAfter(60000),
  },
};

/** What the device can bear: budgets in bytes, delays in milliseconds. It starts as on a desktop. */
export const Capability = {
  ONEMSIZE: MB,
  /** The touch layout in place of the desktop layout. */
  mobileUI: false,
  ActionCacheMax: 800 * MB,
  WingCacheMax: 560 * MB,
  LazyCacheMax: 560 * MB,
  ActionLoadSlow: 560 * MB,
  ImageMaxCache: 30 * MB,
  UnuseTimeSize: 419430,
  /** Entities in a scene at which the automatic hiding of other players ends. */
  MaxPeople: 500,
  MaxMapPlayerCount: 500,
  SKIN_TIME_OUT: 20000,
  EFFECT_TIME_OUT: 30000,
  UI_DELAY_DISPOSE: 30000,
  UI_EFFECT_DELAY: 20000,
  IMPERATIVE_TIME: 2000,
  /** Picture tiles of the ground that are kept at most. */
  MAX_MAP_CACHE: 40,
  /** Pictures that the image cache lets go at once; 0 leaves it to the cache. */
  CLEAR_MAX_NUM: 0,
  shadowType: true,
  shadowCount: 0,
  isWebgl: true,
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

  update(): void {},
};
