import { clock } from '#platform/services/Clock';
import { button, el, stage } from './dom';
import { richText } from './richText';

const LONGEST = 400;
const STAY = 4000;

let line: HTMLElement | undefined;
let words: HTMLElement | undefined;

/** Words of the page over whatever scene is shown. */
export const notice = {
  showLine(text: string): void {
    if (line) return;
    line = el('div', { class: 'notice-line' }, text);
    stage().append(line);
  },

  hideLine(): void {
    line?.remove();
    line = undefined;
  },

  /** The server's words, which go by themselves. */
  tell(text: string, isError = true): void {
    if (!words?.isConnected) {
      words = el('div', { class: 'notice-words', attrs: { role: 'alert' } });
      stage().append(words);
    }
    const told = el('div', { class: isError ? 'error-line' : 'told-line' }, richText(text.slice(0, LONGEST)));
    words.append(told);
    clock.after(STAY, () => told.remove());
  },

  /** The text may be marked up. */
  alert(text: string, onClose?: () => void): void {
    const close = (): void => {
      shade.remove();
      onClose?.();
    };
    const shade = el(
      'div',
      { class: 'shade', attrs: { role: 'alertdialog' } },
      el(
        'div',
        { class: 'panel alert' },
        el('h2', {}, '提示'),
        el('p', {}, richText(text.slice(0, LONGEST))),
        button('确定', close, 'gold'),
      ),
    );
    stage().append(shade);
  },
};
