/*
 * The panel serves both a front map and the map behind it, which share one row of
 * cm.kuafuzhanchang. Refreshing asks for the bosses of the current map and of the one behind, then
 * starts a timer that redraws at each hour when something changes. The content picks bosses and
 * places by map and time of day, and marks the dead ones from gd.inst.
 */
import { checkCondition } from '#logic/conditions/check';
import { entries, fields, numbers } from '#logic/text/joined';
import { challenge, fightAt } from '#logic/links';
import { wayBehind } from '#logic/maps/battlefields';
import { minutesToday, secondsLeft } from '#logic/time/server';
import { MapModel } from '#net/models/MapModel';
import { clock } from '#platform/services/Clock';
import { cm, gd } from '#registry';
import { dayMinute } from '#ui/units/panels/ends';
import { bad, good, type Line } from '#ui/units/panels/PanelLine';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';

/** Minutes of the day at which the battle begins, and how long it lasts. */
const STARTS = [15 * 60, 22 * 60];
const LASTS = 30;
/** From this hour on the second group of bosses is there. */
const EVENING = 16 * 60;

/** The front between servers: its bosses, the way to each, and to the map behind the front. */
export class H5KuaFuZhanXianCtrl extends SidePanel {
  protected override subjects = () => [gd.inst];

  override refr(): void {
    MapModel.ins().send79(gd.map.curMapId);
    const extra = this.front?.extraMapId;
    // On the map behind the front both ids are equal, and the first request has already covered
    // it.
    if (extra && extra !== gd.map.curMapId) MapModel.ins().send79(extra);
    this.awaitHour();
  }

  /** The battle begins, or other bosses come. */
  private awaitHour(): void {
    // At 15:30 the start at 15:00 is dropped, and of 16:00 and 22:00 the nearer one wins, in 1800
    // seconds. After 22:00 the list is empty and Math.min gives Infinity, so no timer is set.
    const next = Math.min(
      ...[...STARTS, EVENING].map((minute) => secondsLeft(dayMinute(minute))).filter((left) => left > 0),
    );
    if (next < Infinity)
      clock.after(
        next * 1000,
        () => {
          this.redraw();
          this.awaitHour();
        },
        this,
      );
  }

  private get front() {
    const { curMapId } = gd.map;
    return Object.values(cm.kuafuzhanchang).find(
      ({ mapid, extraMapId }) => mapid === curMapId || (mapid && extraMapId === curMapId),
    );
  }

  protected override content(): PanelContent {
    const { front } = this;
    const isMain = front?.mapid === gd.map.curMapId;
    const go = (): void => {
      if (front && checkCondition(front.extraCondition, true)) challenge(wayBehind(front));
    };
    return {
      title: front?.namebtn ?? '',
      lines: [...this.timeLeft(), ...this.bosses()],
      acts: isMain && front.extraMapId ? [{ caption: '立即前往', run: go }] : [],
    };
  }

  private timeLeft(): Line[] {
    const now = minutesToday();
    // The end is exclusive: a battle begun at minute 900 counts up to minute 929 and is over at
    // 930.
    const start = STARTS.find((minute) => now >= minute && now < minute + LASTS);
    if (start === undefined) return [];
    return [{ text: '活动剩余时间：', until: dayMinute(start + LASTS), done: () => this.redraw() }];
  }

  private bosses(): Line[] {
    const { front } = this;
    if (!front) return [];
    const isMain = front.mapid === gd.map.curMapId;
    const group = front.time && minutesToday() >= EVENING ? 1 : 0;
    // Groups are parted by "|". The front takes the group of the hour, or the first if there is no
    // second; the map behind takes the last.
    const of = (text: string): string | undefined => {
      const groups = fields(text, '|');
      return isMain ? (groups[group] ?? groups[0]) : groups.at(-1);
    };
    // The map behind has its own places and monsters, and falls back to those of the front where
    // its fields are empty.
    const spots = entries(of((!isMain && front.extraCoord) || front.xy));
    const states = gd.inst.monsterPanelInfo2[gd.map.curMapId]?.monsterTimeList ?? [];
    return numbers(of((!isMain && front.extraMonsterId) || front.monsterid)).flatMap((id, place) => {
      // Skipped only here, after the index is given, so that the later monsters keep their own
      // places.
      if (id <= 0) return [];
      // An entry holds the monster id and then a time; any time from 0 up counts as dead, and a
      // monster without an entry counts as alive.
      const isDead = states.some((entry) => numbers(entry)[0] === id && (numbers(entry)[1] ?? 0) >= 0);
      const [x = 0, y = 0] = numbers(spots[place]);
      return {
        text: cm.getMonsterConfig(id)?.name ?? '',
        value: isDead ? bad('已击杀') : good('前往击杀'),
        go: spots[place] ? () => fightAt(x, y, id) : undefined,
      };
    });
  }
}
