/*
 * Shows the notices of `qufu` in a dialog, with a tab for each and the chosen text below. The tabs
 * are added in the order of the notices, and `select` relies on it: one index both marks the tab
 * and finds the text.
 */
import { button, el } from '../dom';
import { qufu } from '../qufu';
import { richText } from '../richText';

/** The announcements, one a tab. */
export class NoticeView {
  private readonly text = el('div', { class: 'scroll-text' });
  private readonly tabs = el('div', { class: 'notice-tabs' });
  readonly view: HTMLElement;

  constructor(close: () => void) {
    this.view = el(
      'div',
      { class: 'shade' },
      el(
        'div',
        { class: 'panel notices', attrs: { role: 'dialog' } },
        el('h2', {}, '开服公告'),
        this.tabs,
        this.text,
        button('我知道了', close, 'gold'),
      ),
    );
    qufu.notices.forEach(({ title }, i) => {
      this.tabs.append(button(title || `公告${i + 1}`, () => this.select(i), 'tab'));
    });
    // Without notices there are no tabs, and this fills in the placeholder.
    this.select(0);
  }

  private select(index: number): void {
    [...this.tabs.children].forEach((tab, i) => tab.classList.toggle('selected', i === index));
    this.text.replaceChildren(richText(qufu.notices[index]?.desc || '暂无公告'));
    this.text.scrollTop = 0;
  }

  dispose(): void {
    this.view.remove();
  }
}
