/**
 * What data objects tell their windows, by number: `if (id === Notif.COINS) this.draw();`. The numbers count through the
 * whole program; one that a window needs and that has no name yet gets its line here.
 */
export const Notif = {
  ATTRIBUTES: 3,
  /** The data says whether items came or went, or only their counts changed. */
  BAG: 5,
  BAG_SIZE: 7,
  /** A window that stood beside the bag has closed. */
  BAG_ALONE: 8,
  RECYCLE_PICK: 9,
  STORAGE: 11,
  STORAGE_SIZE: 12,
  COINS: 13,
  /** With the list of changed slots. */
  WORN: 14,
  ALL_WORN: 15,
  LEVEL: 20,
  POWER: 24,
  FIGURE: 30,
  /** With the shop whose goods have come. */
  GOODS: 61,
  /** With the row of `store`. */
  BOUGHT: 63,
  HUNT_WAREHOUSE: 75,
  /** With what a hunt or a draw has given. */
  DRAWN: 83,
  /** With what a hunt has found. */
  HUNTED: 84,
  /** Whether phones shall show the system buttons in the place of the fight controls. */
  SYSTEM_FACE: 92,
  RED_DOTS: 93,
  /** The hero stands on a new map, or the screen has another size. */
  SCENE: 95,
  TITLES: 120,
  TITLE_GONE: 121,
  MAILS: 122,
  /** With the mail that is new or has changed. */
  MAIL: 123,
  MAIN_TASK: 125,
  /** With the setting's record. */
  SETTING: 171,
  SETTINGS: 172,
  HEALTH: 202,
  INNER_POWER: 203,
  /** With whoever but the hero has lost or won health. */
  FIGHTER_HEALTH: 204,
  /** With the kind of automatic play. */
  AUTO_FIGHT: 208,
  MAP: 228,
  HERO_CELL: 229,
  ROUTE: 230,
  MAP_MONSTERS: 232,
  STARS: 245,
  REFINED: 246,
  /** A piece of the bag was bettered in another way. */
  BETTERED: 247,
  FIGHT_MODE: 257,
  BATTLE_PLAYERS: 298,
  /** With what was made, and how often it worked. */
  CRAFTED: 319,
  /** With the task that is new or has come further. */
  TASK: 320,
  /** With the task. */
  BOOK_TASK: 321,
  /** Tasks besides the main one have come further, or others have come. */
  TASKS: 324,
  ALL_PIECES: 329,
  /** Of escorts and robberies, how many there were today. */
  ESCORTS: 332,
  CART_MOVED: 333,
  /** The hero's cart is in sight. */
  CART_SEEN: 334,
  TEAM: 350,
  TEAM_PLACES: 354,
  TRADE: 356,
  SHORTCUTS: 370,
  /** A shortcut key rests: with its type, and the skill or item. */
  SHORTCUT_USED: 371,
  TREASURE_MAPS: 379,
  RECYCLE_RULES: 403,
  /** With the ids of the items. */
  RECYCLE_TICKS: 404,
  INSURED: 418,
  INSURANCE_GONE: 419,
  NEW_DAY: 457,
  /** The map's places show anew. */
  MAP_POINTS: 508,
  PACE: 518,
  /** With what was announced. */
  BOSS_CALLED: 572,
  CONTESTED_NPCS: 579,
  PRIVILEGES: 598,
  /** The quest book shows a task, whose id comes with it. */
  TASK_CHOSEN: 615,
  TIMED_MONSTERS: 626,
  FORMATION: 645,
  /** Evil deeds, or the ingots won today. */
  COUNTS: 658,
  /** With 1 when it runs, 0 when not. */
  PATROL: 666,
  BODY_FAILED: 732,
  /** The server has told until when trial cards run. */
  TRIAL_CARDS: 749,
  /** With the card. */
  TRIAL_CARD_GONE: 750,
  /** Another ticket to a hidden map is good for longer: its key. */
  MAP_TICKET: 782,
  FIRST_DROPS: 783,
  STORED_TEXTS: 784,
  /** The server has given activities their times. */
  ACTIVITY_TIMES: 800,
  /** The pet that collects by itself has come, or its time is up. */
  COLLECTING_PET: 902,
  /** The server has said in words why something was refused. */
  REFUSED: 903,
  /** The chat of the desktop has become tall, or low again. */
  CHAT_TURNED: 904,
};
