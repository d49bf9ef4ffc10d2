import { checkOpenLevelBtn } from '#logic/conditions/openLevel';
import { clock } from '#platform/services/Clock';
import { ncm } from '#registry';
import { systemButtons, type SystemButton } from '../desktop/systemButtons';

/** What the level has brought rises in the same place first. */
const GAINS = 2000;

/** Tells the player which windows his new level has opened to him. */
export class OpenedWindows {
  private closed: readonly SystemButton[] | undefined;

  /** Looks again; at first nothing is news. */
  look(): void {
    const all: readonly SystemButton[] = Object.values(systemButtons);
    const closed = all.filter(({ window }) => !checkOpenLevelBtn(window));
    const opened = this.closed?.filter((one) => !closed.includes(one)) ?? [];
    this.closed = closed;
    const names = opened.map(({ tip }) => tip).join('、');
    if (names) clock.after(GAINS, () => ncm.showAnnounce3(`新功能开放：${names}`));
  }
}
