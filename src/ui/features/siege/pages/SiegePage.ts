/*
 * Shows one of two castles, chosen by a tab: its holders, the time of its siege, and buttons for
 * travel, prizes, rules and sharing out. `boards` gathers what differs between the castles, and
 * both `draw` and the tap handlers go through the `board` getter, so they follow the chosen tab
 * without keeping a copy. `refr` sends the requests for both castles at once, whichever tab is
 * open.
 */
import { Html } from '#logic/Html';
import { travel } from '#logic/links';
import { type DailyEvent, secondsUntil } from '#logic/time/dailyEvents';
import { secondsLeft, serverDate, serverNow } from '#logic/time/server';
import { CrossShabakeModel } from '#net/models/CrossShabakeModel';
import { ShobakModel, Siege } from '#net/models/ShobakModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, uim } from '#registry';
import { ActivityPage } from '#ui/activity/ActivityPage';
import { UIData } from '#ui/framework/UIData';
import { rules } from '#ui/units/common/rules';
import type { Dress } from '#ui/units/races/Podium';
import { spoilsUntil } from '../spoils';

const [SHARE, PRIZES, GUILD] = [760, 780, 506];
/** The event of the day whose castle guilds of several servers fight for. */
const JOINED_SIEGE = 9;

/**
 * What a podium needs to dress a holder; the last three fields are packed into `more` when drawn.
 */
type Holder = Omit<Dress, 'more'> & {
  name: string;
  unionName?: string;
  dunPai: number;
  douLi: number;
  fashionWing: number;
};

/** What the page tells of a castle. */
interface Board {
  /**
   * First, second and third place in that order; a place can be vacant.
   */
  holders: readonly (Holder | undefined)[];
  /** Server seconds. */
  start: number;
  end: number;
  rules: number;
  /** What the window of prizes is opened with. */
  prizes: number;
  /** The castle's map. */
  castle: number;
  go(): void;
}

/**
 * Turns the time left into points in time: with now at 1000 and 600 seconds to go, the start is
 * 1600. A missing event gives 0, which `draw` shows as no date.
 */
const eventTimes = (event: DailyEvent | undefined): { start: number; end: number } => {
  const now = serverNow() / 1000;
  if (!event) return { start: 0, end: 0 };
  return { start: now + secondsUntil(event, 'start'), end: now + secondsUntil(event, 'end') };
};

/**
 * Functions rather than finished objects, so that each call reads the current state. A siege
 * without an entry yields no board, and `draw` then stops after the tabs.
 */
const boards: Readonly<Record<number, () => Board>> = {
  [Siege.OWN]: () => ({
    holders: [gd.siege.sbkLeaderBean, gd.siege.sbkSecondBean, gd.siege.sbkThirdBean],
    start: gd.siege.sbkStartTime,
    end: gd.siege.sbkStartTime + gd.siege.sbkLastTime,
    rules: 151,
    prizes: 0,
    castle: 1026,
    go: () => (gd.union.haveUnion ? travel(1026) : uim.show(GUILD)),
  }),
  [Siege.JOINED]: () => ({
    holders: [gd.kuafusbk.kfSbkLeaderBean, gd.kuafusbk.kfSbkSecondBean, gd.kuafusbk.kfSbkThirdBean],
    ...eventTimes(cm.dailyActivityTime[JOINED_SIEGE]),
    rules: 2698,
    prizes: 1,
    castle: 121379,
    // Unlike the server's own castle, the number to travel by differs from the map in `castle`, so
    // one can't replace the other.
    go: () => travel(20036),
  }),
};

/** "2026-3-9  20:00:00" */
function dateText(seconds: number): string {
  // Rounded to the nearest minute, because a start computed from the running clock can be off by a
  // fraction: 1199.6 seconds becomes 1200. This is also why the seconds can be a fixed ":00".
  const date = serverDate(Math.round(seconds / 60) * 60_000);
  const two = (part: number): string => String(part).padStart(2, '0');
  const day = [date.getFullYear(), date.getMonth() + 1, date.getDate()].join('-');
  return `${day}  ${two(date.getHours())}:${two(date.getMinutes())}:00`;
}

/** Who holds the castle, when the next siege begins, and what it brings: here, and between servers. */
export class SiegePage extends skinned(ActivityPage, 'SiegePageSkin') {
  static readonly showTypes = [23];
  protected override subjects = () => [gd.siege, gd.union, gd.kuafusbk, gd.serv, gd.map];

  private get siege(): number {
    return this.tabs.chosen ?? Siege.OWN;
  }

  private get board(): Board | undefined {
    return boards[this.siege]?.();
  }

  protected override myCreated(): void {
    super.myCreated();
    this.tabs.onChoose(() => this.draw());
    onTap(this.btn_go, () => this.board?.go());
    onTap(this.btn_reward, () => uim.showOrHide(PRIZES, new UIData(this.board?.prizes ?? 0)));
    onTap(this.btn_share, () => uim.showOrHide(SHARE, new UIData(this.siege)));
    // Passed as a function so that the rules are those of the tab chosen at the time, not at
    // creation.
    rules(this.btn_rules, () => this.board?.rules ?? 0);
    // Redraws when the countdown ends, which hides the share button.
    this.txt_share.over = () => this.redraw();
    this.own(() => uim.hide(PRIZES));
  }

  override refr(): void {
    super.refr();
    const siege = ShobakModel.ins();
    siege.send3();
    siege.send15();
    siege.send19();
    CrossShabakeModel.ins().send5();
  }

  protected override draw(): void {
    this.tabs.show([
      { key: Siege.OWN, name: '本服王城' },
      { key: Siege.JOINED, name: '跨服神兵城' },
    ]);
    const { board, siege } = this;
    if (!board) return;
    const now = serverNow() / 1000;
    // A start of 0 means no known time and must not count as a siege under way.
    const isOn = board.start > 0 && board.start <= now && now <= board.end;
    this.txt_date.textFlow = Html.toEle(
      board.start > 0 ? Html.str1(dateText(board.start), isOn ? 4013 : 4012) : '',
    );
    const guild = board.holders[0]?.unionName;
    // `||` also covers a guild name that is an empty string.
    this.txt_guild.text = `占领行会：${guild || '虚位以待'}`;
    for (const [place, podium] of [this.first, this.second, this.third].entries()) {
      const holder = board.holders[place];
      // The order matters, as these are values without names. A vacant place leaves `more` and the
      // dress undefined.
      const more = holder && ([holder.dunPai, holder.douLi, holder.fashionWing, 0] as const);
      podium.show({ name: holder?.name, dress: holder && more && { ...holder, more } });
    }
    this.btn_go.visible = gd.map.curMapId !== board.castle;
    const until = spoilsUntil(siege);
    // `spoilsUntil` returns 0 for anyone but the leader, so others don't get this button.
    this.btn_share.visible = secondsLeft(until) > 0;
    this.txt_share.until(until);
  }
}
