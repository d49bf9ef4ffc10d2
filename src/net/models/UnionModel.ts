/*
 * Declares what the client and server tell each other about guilds: joining and leaving, members
 * and their positions, settings, red packets, the warehouse, calls for help, quizzes, wars and
 * alliances. The small shapes come first because the replies are put together from them, either as
 * they are, in lists, or spread into larger records. Several subjects have a full list and a
 * message for one entry, such as 87 and 91 for help or 5 and 24 for settings. Nothing is stored
 * here.
 */
import { defineModel, f } from '../defineModel';
import { boolean, ignored, list, long, nothing, optional, record, records, string, varInt } from '../fields';
import { bagItem } from '../records/items';
import { keyValue } from '../records/pairs';
import { membership } from '../records/people';
import { hurtRank } from '../records/ranks';

/**
 * The part that guild descriptions share. Replies 3, 5 and 127 spread it first and add their own
 * fields after it, so 127 has these five and then `sid`, six in all; 122 lists it bare. A field
 * added here therefore enters four replies at once, and must not reuse a name that one of them
 * adds.
 */
const guild = {
  unionId: long,
  unionName: string,
  unionLevel: varInt,
  leaderName: string,
  unionNum: varInt,
};
/**
 * Reply 5 lists these within the whole guild and reply 24 brings a single one. Request 23 sends
 * the same three fields in the same order. `GuildSetting` holds known values of `settingType`.
 */
const setting = { settingType: varInt, value: varInt, level: varInt };
/**
 * Replies 12 and 109 list these, and the members in reply 5 begin with the same three fields, so
 * `id` there is the member's id. A field meant for applicants alone does not belong here.
 */
const applicant = { id: long, memberName: string, memberLevel: varInt };
/**
 * One entry of reply 125, where wars and alliances are two lists of the same shape; the list an
 * entry is in tells which it is.
 */
const otherGuild = { unionId: long, time: long };
/** A member who asks for help, and where. */
const assist = {
  recordId: long,
  seekerId: long,
  seekerName: string,
  mapId: varInt,
  x: varInt,
  y: varInt,
};
/**
 * One line of the quiz ranking in reply 114.
 */
const quizRank = { rank: varInt, name: string, score: varInt };

/** The settings of a guild by their numbers. */
export const GuildSetting = { TAKES_EVERYBODY: 1, CALLERS: 2 } as const;

/**
 * Requests and replies share no number here, and a new message should keep it so. Request 18
 * carries many ids but one answer: `ids` of three applicants with `answer` 2 agrees to all three,
 * so mixed answers need two requests. `ignored` is spread last, and a later key replaces an equal
 * earlier one; take a number out of its list before describing that reply above. Replies 91 and
 * 133 contain optional parts, so their readers must expect none.
 */
export const UnionModel = defineModel('UnionModel', 23, {
  requests: {
    1: [f('unionId', long)],
    4: [f('name', string), f('type', varInt), f('autoEnter', varInt), f('enterLevel', varInt)],
    6: [f('announcement', string)],
    8: [f('type', varInt)],
    10: [],
    11: [],
    // Leaves the guild; 59 dissolves it.
    14: [],
    // Answers applicants: 2 agrees, 1 refuses.
    18: [f('ids', list(long)), f('answer', varInt)],
    // Expels a member.
    19: [f('memberId', long)],
    22: [f('memberId', long), f('position', varInt)],
    23: [f('settingType', varInt), f('value', varInt), f('level', varInt)],
    // A red packet: kind 1 of the own money, 0 of the castle's reward.
    36: [f('kind', varInt), f('money', varInt), f('content', string), f('count', varInt)],
    // Grabs one.
    37: [f('id', long)],
    39: [],
    // Calls the members here.
    51: [],
    // Invites a player.
    56: [f('roleId', long)],
    59: [],
    // Into the guild's territory.
    72: [],
    // Declares war on a guild; 120 offers an alliance, 121 answers one: 2 agrees, 1 refuses, as with applicants.
    118: [f('unionId', long)],
    120: [f('unionId', long)],
    121: [f('unionId', long), f('answer', varInt)],
    128: [],
    130: [f('count', varInt)],
    132: [],
    134: [],
  },
  journeys: [72],
  replies: {
    2: { unionId: long, applyState: varInt },
    3: {
      type: varInt,
      unionInfo: records({
        ...guild,
        augmentCount: varInt,
        enterLevel: varInt,
        autoEnter: varInt,
        applyState: varInt,
        zhenYing: varInt,
        bean: optional(membership),
        extraBean: optional(membership),
      }),
    },
    5: {
      unionInfo: record({ ...guild, juyiExp: varInt, announcement: string }),
      positionInfo: record({
        master: varInt,
        master2: varInt,
        numberTree: varInt,
        numberFour: varInt,
      }),
      leftCoinDonateCount: varInt,
      leftItemDonateCount: varInt,
      unionEventBean: records({
        announceId: varInt,
        operate: string,
        target: string,
        oldPosition: varInt,
        newPosition: varInt,
        oldLevel: varInt,
        newLevel: varInt,
        removeExp: varInt,
        recordTime: varInt,
      }),
      contribution: long,
      contributionHistory: long,
      allianceId: string,
      memberInfo: records({
        ...applicant,
        position: varInt,
        // When the member left, in milliseconds; 0 while online.
        offlineTime: long,
        contribution: long,
        crossSBKKillCount: varInt,
      }),
      unionSetting: records(setting),
    },
    12: records(applicant),
    13: string,
    15: nothing,
    16: string,
    17: { id: long, position: varInt },
    21: { activePoint: varInt, unionActiveInfo: records(keyValue) },
    24: setting,
    25: varInt,
    26: varInt,
    28: records(keyValue),
    30: records(keyValue),
    31: varInt,
    33: records(hurtRank),
    34: { leftCoinDonateCount: varInt, leftItemDonateCount: varInt },
    38: { money: varInt },
    40: {
      todayCount: varInt,
      todayMoney: varInt,
      todayMoneyCount: varInt,
      unionRedPackBeanList: records({
        id: long,
        name: string,
        content: string,
        money: varInt,
        surplusRedPack: varInt,
        isGet: boolean,
        isNull: boolean,
        sendTime: varInt,
      }),
      unionRedPackRecordBean: records({ robber: string, money: varInt, robTime: varInt }),
    },
    43: varInt,
    47: nothing,
    52: { roleName: string, mapId: varInt, x: varInt, y: varInt },
    53: records(keyValue),
    55: keyValue,
    57: { unionId: long, unionName: string, name: string },
    60: nothing,
    62: records(bagItem),
    // The warehouse: items that came, that changed, that are gone.
    64: records(bagItem),
    66: records(bagItem),
    68: records(bagItem),
    70: records({ name: string, type: varInt, itemId: varInt, count: varInt, time: varInt }),
    71: varInt,
    74: records(keyValue),
    76: { monsterId: varInt, lid: long },
    77: records(keyValue),
    79: keyValue,
    87: records(assist),
    89: { recordId: long, state: varInt },
    // `type`: 1 new, 2 gone, 3 changed.
    91: { type: varInt, infos: optional(assist) },
    109: records(applicant),
    110: { recordId: long, count: varInt },
    111: { index: varInt, questionId: varInt, endTime: long },
    113: boolean,
    114: records(quizRank),
    115: records(keyValue),
    117: varInt,
    122: records(guild),
    124: varInt,
    125: { unionWarList: records(otherGuild), unionAllianceList: records(otherGuild) },
    127: records({ ...guild, sid: varInt }),
    129: varInt,
    131: { juyiLevel: varInt, juyiExp: varInt },
    133: optional({ startTime: varInt, size: varInt, rewardTotal: varInt, rewardCount: varInt }),
    ...ignored(80, 101, 103, 104, 108),
  },
});
