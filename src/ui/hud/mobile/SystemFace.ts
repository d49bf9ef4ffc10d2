import { checkOpenLevelBtn, getOpenLevelBtnPage } from '#logic/conditions/openLevel';
import type { Button } from '#platform/ui/Button';
import { onTap } from '#platform/ui/touch';
import { gd, uim } from '#registry';
import { type SystemButtonName, systemButtonNames, systemButtons } from './systemButtons';

const STEP = 74;
const ROWS = 4;
/** Columns from this one on begin a row higher: below them are the quick items. */
const ABOVE_ITEMS = 4;
const HIGHER = -82;
const REBIRTH = 300;

/** The buttons of windows that are open to the player: columns of four, each further one to the left. */
export class SystemFace {
  private readonly names = systemButtonNames();
  private readonly shown = new Set<SystemButtonName>();

  constructor(private readonly buttons: Readonly<Record<SystemButtonName, Button>>) {
    for (const name of Object.keys(systemButtons) as SystemButtonName[]) {
      buttons[name].visible = false;
      onTap(buttons[name], () => toggle(systemButtons[name]));
    }
  }

  /** Shows the buttons whose windows have opened since; what showed once stays. */
  reveal(): void {
    for (const name of this.names) if (checkOpenLevelBtn(systemButtons[name])) this.shown.add(name);
    const inOrder = this.names.filter((name) => this.shown.has(name));
    inOrder.forEach((name, place) => {
      const button = this.buttons[name];
      button.visible = true;
      const column = Math.floor(place / ROWS);
      const row = (place % ROWS) - Number(column >= ABOVE_ITEMS);
      button.position.set(-STEP * column, row < 0 ? HIGHER : STEP * row);
    });
  }
}

/** Opens a window on its first open page, or closes it. */
function toggle(window: number): void {
  if (window !== REBIRTH) return uim.showOrHide(window, { data: null, args: [getOpenLevelBtnPage(window)] });
  uim.showOrHide(window, gd.zhuansheng.checkCuiTiHint() ? { data: null, args: [1] } : null);
}
