import type { ButtonRow } from '#logic/activities/buttonRules';
import { Capability } from '#logic/Capability';
import { checkLinkOpen } from '#logic/links';
import { quickGetItem } from '#logic/items/quickGet';
import { UserModel } from '#net/models/UserModel';
import { ActivityRemindManager, gd, NpcDialogManager, PlatformManager } from '#registry';

/** More time in dreams. */
const DREAM_ITEM = 8244;

/** What buttons do that open no window. */
const byId: Record<number, (() => void) | undefined> = {
  228: () => (globalThis as { platform?: { wxKefu?(): void } }).platform?.wxKefu?.(),
  111: () => {
    UserModel.ins().send17();
    PlatformManager.Instance.openWindowsUrl('', 0, 4);
  },
  999() {
    if (gd.bag.getCount(DREAM_ITEM) > 0) gd.using.sendReqUseItem(1, DREAM_ITEM);
    else quickGetItem(DREAM_ITEM);
  },
  1002() {
    // On phones the card waits for the end of a talk.
    if (Capability.mobileUI) NpcDialogManager?.Instance.closeTip();
    ActivityRemindManager?.instance.openAdvance(true);
  },
};

/** Does what a button of the activity column is for. Where the kings fight it rests. */
export function pressButton(row: ButtonRow): void {
  if (gd.honourbattle.isWzzbMap) return;
  const act = byId[row.id];
  if (row.clickLink) {
    if (/^https?:\/\//i.test(row.clickLink)) window.open(row.clickLink, '_blank', 'noopener');
  } else if (act) act();
  else checkLinkOpen(row.data);
}
