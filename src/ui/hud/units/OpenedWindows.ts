import { checkOpenLevelBtn } from '#logic/conditions/openLevel';
import { ncm } from '#registry';
import { systemButtons, type SystemButton } from '../desktop/systemButtons';

/** Tells the player which windows his new level has opened to him. */
export class OpenedWindows {
  private closed: readonly SystemButton[] | undefined;

  /** Looks again; at first nothing is news. */
  look(): void {
    const all: readonly SystemButton[] = Object.values(systemButtons);
    const closed = all.filter(({ window }) => !checkOpenLevelBtn(window));
    const opened = this.closed?.filter((one) => !closed.includes(one)) ?? [];
    this.closed = closed;
    if (opened.length > 0) ncm.showAnnounce3(`新功能开放：${opened.map(({ tip }) => tip).join('、')}`);
  }
}
