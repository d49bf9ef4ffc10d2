import { gains, conditions, each, id, ids, int, items, link, numbered, text } from '../shapes';

/** Whatever lies in a bag, is worn or pays for something. */
export const item = numbered({
  id: [0, int],
  /**
   * 1 currency, 2 equipment, 3 ordinary item, 5 soul stone, 7 beast skill, 8 gem, 9 codex card, 10 pet equipment,
   * 11 inscription, 1003 demon-pet item.
   */
  kind: [1, int],
  name: [2, text],
  /** A second name, for texts and narrow places. */
  name2: [3, text],
  /** How good it is within its slot. */
  grade: [4, int],
  /** Its type in words. */
  typeText: [5, text],
  /** 44 destiny card, 45 without attributes in the tooltip, 999 with its icon there. */
  subKind: [8, int],
  /** Frame and name colour, unless `nameQuality` says otherwise. */
  quality: [9, int],
  /** 1: broadcasts of treasure hunts never name it. */
  noBroadcast: [10, int],
  /** What recycling it gives. */
  recycle: [12, items],
  /** The same item unbound; set on bound ones. */
  twin: [14, id('item')],
  /** How to get it. */
  wayGet: [15, id('wayGeter')],
  /** How many lie in one cell; 1 doesn't stack. */
  stack: [16, int],
  /** The figure's model while it is worn, by sex "man#woman". */
  model: [17, text],
  /** An effect on the figure while it is worn, or when it is used. */
  effectModel: [18, text],
  icon: [19, text],
  /**
   * What using it does: 1 heals "life#inner power", 2 opens the box, 3 teaches the skill, 4 gives the look, 11 teleports
   * anywhere, 12 to town, 13 summons companions, 14 unlocks cells, 15 leads to a treasure, 16 pays, 17 gives experience,
   * 18 lends privileges, 222 opens a box to choose from. Others belong to their features.
   */
  useKind: [21, int],
  useParam: [22, text],
  /** The equipment slot that it is worn in. */
  slot: [23, int],
  /** Needed to use or wear it. */
  level: [24, int],
  rebirth: [25, int],
  /** Opened after using or wearing it. */
  link: [26, link],
  /** 1: it shares a cooldown on the shortcut keys. */
  cooldown: [27, int],
  /** Uses a day. */
  dailyUses: [29, int],
  /** 1: used one at a time. */
  single: [32, int],
  /** 1: used as soon as it is gained. */
  autoUse: [33, int],
  /** Its place in sorted lists, lowest first. */
  order: [35, int],
  power: [39, int],
  /** Attribute ids with values "id#value|id#value", one text or one a career joined by "&". */
  attributes: [40, gains],
  /** Buffs "#"-joined; their worth adds to the power. */
  buffs: [41, text],
  description: [42, text],
  /** Shown in place of the attributes; one text or one a career joined by "|". */
  attributeText: [43, text],
  skillText: [44, text],
  soulCondition: [51, conditions],
  /** Ways to auction it: entries "&" that begin with 1 or 2. */
  auction: [53, text],
  /** 1 to 3; 0 for every career. */
  career: [54, int],
  /** 1 man, 2 woman, 0 both. */
  sex: [58, int],
  /** Careers that may use it, "&"-joined; empty for all. */
  careers: [61, text],
  /** An effect in place of the icon. */
  iconEffect: [63, id('effect')],
  condition: [65, conditions],
  promotionPlace: [67, text],
  /** Its place in lists of pieces, highest first. */
  rank: [68, int],
  /**
   * What crafting takes it for: 1 a piece, 2, 4 and 6 souls, 3 and 5 pieces for them, 7 magic weapon, 8 chaos gem,
   * 9 strange fire, 10 god stone.
   */
  craftKind: [69, int],
  /** Offered for use when gained: "1", or a link and its text joined by "&". */
  quickUse: [70, link],
  /** Its grade as an exclusive piece. */
  exclusiveGrade: [72, int],
  nameQuality: [73, int],
  /** An effect around the tooltip. */
  frameEffect: [74, id('effect')],
  /** Set: phones show this icon in place of `iconEffect`. */
  mobileIcon: [75, text],
  /** What opening the box costs. */
  openCost: [76, items],
  /** The skill icon of a skill book. */
  skillIcon: [78, text],
  /** 1 destiny card. */
  secondKind: [81, int],
  /** 1: can't be taken off. */
  fixed: [82, int],
  elementText: [83, text],
  badgeText: [84, text],
  /** A preview beside the tooltip: effect, x, y and percent joined by "#". */
  preview: [85, each('effect')],
  /** Rows of `equipsuit`, "#"-joined. */
  suits: [89, ids('equipsuit')],
  smeltingCost: [90, items],
  /** Set: it can be awakened. */
  awakening: [92, text],
  /** The description's first part; one text or one a career joined by "|". */
  careerText: [93, text],
  petAttributes: [94, text],
  /** 1: the tooltip lists no attributes. */
  hideAttributes: [95, int],
  /** Set: crafting may make it though a better one is worn, and beast souls can't be set into it. */
  special: [96, int],
  treasureText: [97, text],
  badge: [100, text],
  /** What it gives when it is melted into relics, and into souls. */
  relicExperience: [101, int],
  soulExperience: [104, int],
  /** Opened at once at most. */
  batch: [106, int],
});
export const ItemColumn = item.numbers;
