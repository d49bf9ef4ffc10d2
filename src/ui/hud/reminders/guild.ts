import { Notif } from '#data/Notif';
import { GuildPost } from '#logic/guild/guildPosts';
import { Lang } from '#logic/Lang';
import { secondsLeft } from '#logic/time/server';
import { Siege } from '#net/models/ShobakModel';
import { AlertDialog, gd, ncm, uim } from '#registry';
import type { Reminder } from '../units/ReminderStrip';
import { answers, open, toggle, toggles } from './opening';

const TREASURE_LAND = 7200;
const LAND_CHANGED = 726;
const GUILD = 506;
/** The page of the auction house. */
const GUILD_AUCTION = 1;
/** A call to the flag, and its end. */
const CALLED = 364;
const CALL_ANSWERED = 365;
const CALL_WINDOW = 328;
const SIEGE_MAP = 121379;

function treasureLandEnd(): number {
  const openTime = gd.baodi.data?.openTime;
  return openTime ? openTime + TREASURE_LAND : 0;
}

/** Until when what the castle between servers has brought can be shared out. */
const joinedDeadline = (): number => gd.siege.sbkFPInfo?.deadTime.toNumber() ?? 0;

/** The same of the own castle: only its leader can do something. */
function ownDeadline(): number {
  const { sbkFPRewardState: spoils, sbkFPTime } = gd.siege;
  const hasSome = spoils.some((one) => one?.state === 0);
  return hasSome && gd.union.getUnionPosition() === GuildPost.leader ? sbkFPTime / 1000 : 0;
}
const knowsLand = (): boolean => gd.baodi.seenOpening === gd.baodi.data?.openTime;

/** Whoever looks at something else of his guild meanwhile is told when he closes it. */
function isGuildOpen(): boolean {
  const window = uim.getUI(GUILD);
  window?.once('closed', () => {
    if (!knowsLand()) gd.baodi.sendNotif(LAND_CHANGED);
  });
  return !!window;
}

const siegeDeadline = (): number => Math.max(joinedDeadline(), ownDeadline());

/** The guild calls its people to the flag of a siege between servers, as long as they are there. */
const siegeCall: Reminder = {
  name: 'siegeCall',
  tip: '攻城召集',
  icon: 'menu_camp',
  on: [CALLED, CALL_ANSWERED, Notif.MAP],
  event: true,
  shown(_told, id) {
    const isCalled = id === CALLED && gd.map.curMapId === SIEGE_MAP;
    if (isCalled) open(CALL_WINDOW, gd.kuafusbk.kfSbkDeliverInfo);
    else uim.hide(CALL_WINDOW);
    return isCalled;
  },
  tap: () => open(CALL_WINDOW, gd.kuafusbk.kfSbkDeliverInfo),
};

/** What the guild has to share, to decide or to fight for. */
export const ofGuild = {
  asuram: {
    name: 'asuram',
    tip: '联盟申请',
    icon: 'menu_union',
    on: [56],
    shown: () => gd.asuram.asuramApplyList.length > 0,
    tap: toggles(661),
  },
  alliance: {
    name: 'alliance',
    tip: '结盟申请',
    icon: 'menu_union',
    on: [519],
    shown: () => gd.guilds.unionAffairApply.length > 0,
    tap: toggles(724),
  },
  unionRedbag: {
    name: 'unionRedbag',
    tip: '行会红包',
    icon: 'menu_welfare',
    on: [51],
    shown: () => gd.guildPackets.unionRedPackList.some(({ isGet, isNull }) => !isGet && !isNull),
    tap: toggles(506, 2),
  },
  shabakeRedbag: {
    name: 'shabakeRedbag',
    tip: '攻城红包',
    icon: 'menu_welfare',
    on: [815],
    shown() {
      const { hasRedPacket, shaBaKeRedInfo } = gd.siege;
      if (shaBaKeRedInfo && !hasRedPacket && uim.getUI(642)) {
        uim.hide(642);
        ncm.err('红包已过期');
      }
      return hasRedPacket;
    },
    tap: toggles(642),
  },
  /** The guild's auction. */
  deal0: {
    name: 'deal0',
    tip: '行会拍卖',
    icon: 'menu_auction',
    on: [40],
    shown: () => gd.paimai.paimaiUnionHit,
    tap(strip) {
      gd.paimai.paimaiUnionHit = false;
      strip.hide('deal0');
      const look = answers(() => void open(591, null, GUILD_AUCTION));
      AlertDialog.showAlertById(175, look);
    },
  },
  baodi: {
    name: 'baodi',
    tip: '行会宝地',
    icon: 'menu_union',
    on: [LAND_CHANGED],
    // More news of it comes with each boss that falls there.
    shown: () => secondsLeft(treasureLandEnd()) > 0 && !knowsLand() && !isGuildOpen(),
    until: treasureLandEnd,
    tap(strip) {
      strip.hide('baodi');
      gd.baodi.seenOpening = gd.baodi.data?.openTime ?? 0;
      const enter = answers(() => toggle(506, 2, 2));
      AlertDialog.showAlert(Lang.getId(2801), '提示', ['取消', '确定'], enter, true);
    },
  },
  fenpei: {
    name: 'fenpei',
    tip: '攻城奖励分配',
    icon: 'menu_union',
    on: [167, 169],
    shown: () => secondsLeft(siegeDeadline()) > 0,
    until: siegeDeadline,
    // Who leads the holders of both castles shares out first what can wait least.
    tap() {
      const [own, joined] = [secondsLeft(ownDeadline()), secondsLeft(joinedDeadline())];
      if (own > 0 && (joined <= 0 || own < joined)) uim.showOrHide(760, { data: Siege.OWN, args: [] });
      else toggle(759);
    },
  },
  siegeCall,
} satisfies Record<string, Reminder>;
