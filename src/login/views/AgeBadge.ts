import { el } from '../dom';
import { getVirtualUrl } from '../pageAddress';
import { qufu } from '../qufu';
import { TextBox } from './TextBox';

const TITLE = '适龄提示';

/** The age rating: a badge that shows or hides its explanation. */
export class AgeBadge {
  private readonly box = new TextBox();
  readonly view = el('div', { class: 'age' });

  constructor() {
    const { nExt7, next8 } = qufu.agetips;
    if (!nExt7) return;
    const toggle = (): void => {
      if (this.box.isOpen || !next8) this.box.close();
      else this.box.open(TITLE, next8);
    };
    const badge = el('button', { class: 'age-badge', title: TITLE, on: { click: toggle } });
    // Without its picture the badge still says what it is.
    const picture = new Image();
    picture.onerror = () => badge.replaceChildren(TITLE);
    picture.src = getVirtualUrl(`qufu_resource1/assets/bg_sl_0${nExt7}.png`);
    badge.append(picture);
    this.view.append(badge, this.box.view);
  }
}
