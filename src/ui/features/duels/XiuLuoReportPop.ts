/*
 * Lists the arena fights that the server remembers, newest first. Each refresh asks for them, and
 * the answer reaches the list through gd.honourbattle. A row turns the number of its result into
 * word, points and style by way of one small table.
 */
import { Html } from '#logic/Html';
import { present } from '#logic/lists';
import { serverDate } from '#logic/time/server';
import { GamepvpModel } from '#net/models/GamepvpModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';

type Report = NonNullable<(typeof gd.honourbattle.wzzbHitroys)[number]>;

const OWN = 0xf7dc00;
const OTHERS = 0xffffff;

/** How fights end, and the points for it; all others are victories. */
const VICTORY = { word: '胜利', points: 20, style: 'good' };
/**
 * Keyed by the result of a report. A result that is not listed, such as 1, falls back to VICTORY
 * in ReportRow, so a new kind of ending needs its own entry here.
 */
const ends: Readonly<Record<number, typeof VICTORY>> = {
  2: { word: '失败', points: 5, style: 'bad' },
  3: { word: '平局', points: 5, style: 'bad' },
  4: { word: '逃兵', points: 0, style: 'hint' },
};

/** "2026年1月5日" above "9时7分". */
function timeOf(seconds: number): string {
  // Reports carry seconds and serverDate is given milliseconds. Months count from 0, hence the 1
  // added below.
  const time = serverDate(seconds * 1000);
  const day = `${time.getFullYear()}年${time.getMonth() + 1}月${time.getDate()}日`;
  return `${day}\n${time.getHours()}时${time.getMinutes()}分`;
}

/**
 * Names are escaped before they are put into markup, because toEle parses the result: a "<" in a
 * name would otherwise be read as a tag. Missing names are left out, and the hero's own gets its
 * own colour.
 */
const namesOf = (names: readonly (string | null)[]): string =>
  present(names)
    .map((name) => Html.str(Html.escape(name), name === gd.player.roleName ? OWN : OTHERS))
    .join('\n');

class ReportRow extends skinned(ItemRenderer<Report>, 'XiuLuoReportRowSkin') {
  protected override dataChanged(): void {
    if (!this.data) return;
    const { time, teamA, teamB, result } = this.data;
    const { word, points, style } = ends[result] ?? VICTORY;
    this.txt_time.text = timeOf(time);
    this.txt_teamA.textFlow = Html.toEle(namesOf(teamA));
    this.txt_teamB.textFlow = Html.toEle(namesOf(teamB));
    this.txt_result.textStyle = this.txt_points.textStyle = style;
    this.txt_result.text = word;
    this.txt_points.text = `积分+${points}`;
  }
}

/** The hero's last fights in the arena. */
export class XiuLuoReportPop extends skinned(PopUpBase, 'XiuLuoReportPopSkin') {
  protected override subjects = () => [gd.honourbattle];

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = ReportRow;
  }

  override refr(): void {
    super.refr();
    GamepvpModel.ins().send41();
  }

  protected override draw(): void {
    // toSorted makes a new array, so the order of the stored reports stays as it came.
    const reports = present(gd.honourbattle.wzzbHitroys).toSorted((a, b) => b.time - a.time);
    this.list.show(reports);
    this.txt_none.visible = reports.length === 0;
  }
}
