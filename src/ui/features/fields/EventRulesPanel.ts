/*
 * These side panels show the rules and the items of an activity map. The abstract base builds the
 * content from two ids that each subclass supplies, and one subclass puts a closing countdown
 * before the rules.
 */
import { BoxUtil } from '#logic/items/BoxUtil';
import { Lang } from '#logic/Lang';
import { numberAt } from '#logic/text/joined';
import { secondsLeft } from '#logic/time/server';
import { cm } from '#registry';
import { dayMinute } from '#ui/units/panels/ends';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';

/** A map of an activity: its rules, and what it gives. */
abstract class EventRulesPanel extends SidePanel {
  protected abstract readonly activity: number;
  protected abstract readonly rules: number;

  protected override content(): PanelContent {
    const row = cm.activitys[this.activity];
    return {
      title: row?.name ?? '',
      lines: [Lang.getId(this.rules)],
      items: BoxUtil.getItem(row?.param),
    };
  }
}

/** The square of the red packets closes at a minute of the day. */
const CLOSES = 46061;

export class H5HomeRedpackSquareCtrl extends EventRulesPanel {
  protected readonly activity = 440001;
  protected readonly rules = 3317;

  protected override content(): PanelContent {
    const content = super.content();
    // The closing minute is the number at index 1 of the setting, turned into a moment of the day.
    const until = dayMinute(numberAt(cm.global[CLOSES]?.value, 1));
    // Once that moment has passed the countdown line is left out; its own end triggers the redraw
    // that removes it.
    const closing =
      secondsLeft(until) > 0 ? [{ text: '地图关闭倒计时', until, done: () => this.redraw() }] : [];
    return { ...content, lines: [...closing, ...(content.lines ?? [])] };
  }
}

export class H5HomeJieJieShenWeiCtrl extends EventRulesPanel {
  protected readonly activity = 411004;
  protected readonly rules = 3363;
}
