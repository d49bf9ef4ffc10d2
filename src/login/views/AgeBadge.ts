import { el } from '../dom';
import { getVirtualUrl } from '../pageAddress';
import { qufu } from '../qufu';
import { TextBox } from './TextBox';

/** The age rating: a badge that shows or hides its explanation. */
export class AgeBadge {
  private readonly box = new TextBox();
  readonly view = el('div', { class: 'age' });

  constructor() {
    this.refresh();
  }

  refresh(): void {
    const { nExt7, next8 } = qufu.agetips;
    this.view.replaceChildren();
    if (!nExt7) return;
    const badge = el('button', {
      class: 'age-badge',
      title: '适龄提示',
      on: {
        click: () => {
          if (this.box.isOpen || !next8) this.box.close();
          else this.box.open('适龄提示', next8);
        },
      },
    });
    badge.style.backgroundImage = `url("${getVirtualUrl(`qufu_resource1/assets/bg_sl_0${nExt7}.png`)}")`;
    this.view.append(badge, this.box.view);
  }
}
