import { clock } from '#platform/services/Clock';
import { button, el, stage } from './dom';
import { richText } from './richText';

const LONGEST = 400;
const STAY = 4000;

/** Where most don't have to wait, only who does is told so. */
const PATIENCE = 1000;

let line: HTMLElement | undefined;
let cancelLine: (() => void) | undefined;
let words: HTMLElement | undefined;

/** Words of the page over whatever scene is shown. */
export const notice = {
  /** One line at a time: the next takes its place. */
  showLine(text: string): void {
    notice.hideLine();
    line = el('div', { class: 'notice-line' }, text);
    stage().append(line);
  },

  /** What the page waits for, once it takes a while. */
  await(text: string): void {
    notice.hideLine();
    cancelLine = clock.after(PATIENCE, () => notice.showLine(text));
  },

  hideLine(): void {
    cancelLine?.();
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
    const agree = button('确定', close, 'gold');
    const shade = el(
      'div',
      { class: 'shade', attrs: { role: 'alertdialog' } },
      el(
        'div',
        { class: 'panel alert' },
        el('h2', {}, '提示'),
        el('p', {}, richText(text.slice(0, LONGEST))),
        agree,
      ),
    );
    stage().append(shade);
    // Keys would go on pressing what lies below.
    agree.focus();
  },
};
