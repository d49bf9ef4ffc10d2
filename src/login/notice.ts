import { button, el, stage } from './dom';

let line: HTMLElement | undefined;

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
        el('p', {}, text),
        button('确定', close, 'gold'),
      ),
    );
    stage().append(shade);
  },
};
