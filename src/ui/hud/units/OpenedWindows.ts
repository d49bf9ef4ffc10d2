import { checkOpenLevel, checkOpenLevelBtn } from '#logic/conditions/openLevel';
import { isInWindow } from '#logic/windows';
import { clock } from '#platform/services/Clock';
import { ncm } from '#registry';
import { systemButtons, type SystemButton } from '../desktop/systemButtons';

/** What the level has brought rises in the same place first. */
const GAINS = 2000;

/** Where a window has pages from the beginning, its `page` is what opens later. */
type OpeningWindow = Pick<SystemButton, 'window' | 'tip'> & { page?: number };

/** Only phones have buttons for these; on desktops other windows lead there. */
const further: readonly OpeningWindow[] = [
  { window: 504, page: 1, tip: '技能觉醒' },
  { window: 300, tip: '转生' },
  { window: 398, tip: '锻体' },
];
const all: readonly OpeningWindow[] = [...Object.values(systemButtons), ...further];

/** Tells the player which windows his new level has opened to him. */
export class OpenedWindows {
  private closed: readonly OpeningWindow[] | undefined;

  /** Looks again; at first nothing is news. */
  look(): void {
    const closed = all.filter(({ window, page }) =>
      page === undefined ? !checkOpenLevelBtn(window) : !checkOpenLevel(window, page),
    );
    const opened = this.closed?.filter((one) => !closed.includes(one)) ?? [];
    this.closed = closed;
    const names = opened.map(({ tip }) => tip).join('、');
    if (names) clock.after(GAINS, () => tell(names));
  }
}

/** Whoever reads in a window would have the line across what he reads: it waits for him. */
function tell(names: string): void {
  if (isInWindow()) clock.after(GAINS, () => tell(names));
  else ncm.showAnnounce3(`新功能开放：${names}`);
}
