/** Where a task stands. */
export const TaskState = { NotAccepted: 1, Accepted: 2, Finish: 3, Committed: 4, fangqi: 5 } as const;

/** What a goal counts, as the table `goals` numbers it. */
export const GoalAim = {
  TALK: 1,
  KILL: 2,
  HOLD: 3,
  LEVEL: 4,
  WEAR: 5,
  USE: 6,
  RECYCLE: 7,
  VISIT: 8,
  LEARN: 9,
  GATHER: 10,
  /** How far something has grown: the star of the mount, the level of the pet, and so on. */
  MOUNT: 11,
  PET: 12,
  FORMATION: 13,
  RELICS: 14,
  TOWER: 15,
  GUILD: 16,
  /** Pieces of an item that have come, whatever became of them. */
  GAIN: 17,
  /** Yuan of real money, today. */
  PAY: 18,
} as const;

/** Kinds of tasks that code tells apart. */
export const TaskType = {
  Main: 1,
  ChuMo: 2,
  RandomBoss: 3,
  WdLogin: 8,
  QiYu: 11,
  ZHAN_YI_TRIAL: 19,
  xuanshang: 99,
  LingFuShiZhe: 103,
  MainUiTask: 202,
  BanZhuanTask: 1000,
  JunQingTask: 1001,
} as const;

/** Tasks that code knows by name. */
export const Task_Id = {
  use_tequan_card: 4,
  recycle_1: 5,
  recycle_2: 12,
  recycle_3: 22,
  upgrade_1: 35,
  upgrade_2: 38,
} as const;

/** Each further book makes a learned skill stronger, up to this level. */
export const BEST_SKILL_LEVEL = 3;

/** Whether a reward can be claimed. Goal records count the other way: there 1 is claimable and 2 claimed. */
export const LingquStatus = { None: -1, NotGet: 0, Got: 1, CanGet: 2 } as const;

/** Pages of the character window. */
export const RolePopRadio = { zb: 0, sx: 1, jn: 2 } as const;
/** The pages of the skill window. */
export const SkillPopRadio = { begin: -1, skill: 0, juexin: 1, jinjie: 2 } as const;

/** Kinds of looks; -1 stands for suits of them. */
export const title_type = {
  weapon: 0,
  cloth: 1,
  title: 2,
  fazhen: 4,
  zuoqi: 5,
  pet: 6,
  douli: 7,
  zuji: 8,
  mochong: 9,
  xiaojingling: 10,
  qicheng: 11,
} as const;

/** Central events about a button of the activity column; their data is its id. */
export const ButtonEvent = { Add: 6, Remove: 7, Refresh: 8 } as const;
