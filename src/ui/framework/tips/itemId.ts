import { goodNews } from '#logic/goodNews';
import { SysUtils } from '#logic/host/SysUtils';
import type { Label } from '#platform/ui/Label';
import { onTap } from '#platform/ui/touch';
import { Vars } from '#platform/Vars';
import { TipsManager } from '#registry';

/** Shows the id of a tooltip's item to those who test the game. */
export function showItemId(label: Label, itemId: number): void {
  label.visible = Vars.debug;
  label.text = itemId;
}

/** A tap on it copies it. */
export function copyAtTap(label: Label): void {
  onTap(label, () => {
    const id = label.text;
    TipsManager.Instance.closeTip();
    // Where the device keeps its clipboard to itself there is nothing to tell.
    SysUtils.Instance.copyToClipboard(id).then(
      () => goodNews('复制成功!'),
      () => {},
    );
  });
}
