import { isInstanceOver } from '#logic/maps/instances';
import { secondsLeft } from '#logic/time/server';
import { cm, gd } from '#registry';
import { bad, good, type Line } from './PanelLine';

/** The server second at which the running instance ends. */
export function instanceEnd(): number {
  const { cfgId, createTime, endTime } = gd.running;
  return endTime || createTime + (cm.duplicate[cfgId]?.totalTime ?? 0);
}

/** The time left in the running instance; when that is won, until the hero is taken out of it. */
export function instanceTime(text: string): Line {
  const until = instanceEnd();
  const isLeaving = isInstanceOver() && secondsLeft(until) > 0;
  return { text: isLeaving ? '离开倒计时：' : text, until, over: bad('副本已结束') };
}

/** A minute of the server's day as a server second. */
export const dayMinute = (minute: number): number => gd.serv.curZeroTime / 1000 + minute * 60;

/** The time left of an event of the day. Who shows it listens to `gd.serv`, too: the next day has its own. */
export const eventTime = (event: number): Line => ({
  text: '活动倒计时：',
  until: dayMinute(cm.dailyActivityTime[event]?.overTime ?? 0),
  over: good('已结束'),
});

/** What the hero's place is called: his instance, or the map. */
export const placeName = (): string => {
  const row = cm.duplicate[gd.running.cfgId];
  return row?.mapId === gd.map.curMapId ? row.name : gd.map.config.name;
};
