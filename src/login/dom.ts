type Props = Partial<Omit<HTMLElement, 'style' | 'children'>> & {
  class?: string;
  on?: Partial<{ [K in keyof HTMLElementEventMap]: (event: HTMLElementEventMap[K]) => void }>;
  attrs?: Record<string, string>;
};

/** An element with its properties, listeners and children. Texts are set as text, never as markup. */
export function el<K extends keyof HTMLElementTagNameMap>(
  tag: K,
  props: Props = {},
  ...children: (Node | string | undefined | false)[]
): HTMLElementTagNameMap[K] {
  const element = document.createElement(tag);
  const { class: className, on = {}, attrs = {}, ...rest } = props;
  if (className) element.className = className;
  Object.assign(element, rest);
  for (const [name, value] of Object.entries(attrs)) element.setAttribute(name, value);
  for (const [type, listener] of Object.entries(on)) {
    element.addEventListener(type, listener as EventListener);
  }
  element.append(...children.filter((child): child is Node | string => !!child));
  return element;
}

export const button = (text: string, onTap: () => void, className = ''): HTMLButtonElement =>
  el('button', { class: `button ${className}`, type: 'button', on: { click: onTap } } as Props, text);

export function show(element: Element | undefined, visible: boolean): void {
  element?.classList.toggle('hidden', !visible);
}

/** The page's stage: all views stand in it, in stage pixels. */
export const stage = (): HTMLElement => document.getElementById('stage') ?? document.body;
