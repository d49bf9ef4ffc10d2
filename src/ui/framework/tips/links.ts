import { Html } from '#logic/Html';
import type { Label } from '#platform/ui/Label';
import { ChatAnnounce, TipsManager } from '#registry';

/** Closes the tooltips and leads on, from where the label stood. */
export function followLinks(label: Label): void {
  label.onLink((link) => {
    const point = label.toGlobal({ x: 0, y: 0 });
    TipsManager.Instance.closeTip();
    ChatAnnounce?.onLink(link, point);
  });
}

/** Marked-up text. Where nobody can press its links they look like the rest of it. */
export const linked = (markup: string, canPress: boolean): ReturnType<typeof Html.toEle> =>
  Html.toEle(canPress ? markup : markup.replace(/<\/?[au]\b[^>]*>/g, ''));
