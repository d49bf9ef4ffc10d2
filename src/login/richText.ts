/** Tags and attributes that texts of the server list may use; everything else is dropped, its text stays. */
const allowed = new Set([
  'B',
  'I',
  'U',
  'P',
  'BR',
  'FONT',
  'SPAN',
  'DIV',
  'STRONG',
  'EM',
  'UL',
  'OL',
  'LI',
  'H1',
  'H2',
  'H3',
  'A',
]);

/** Reads marked-up text into nodes without running anything in it. Links raise `onLink`; web addresses open beside. */
export function richText(markup: string, onLink?: (name: string) => void): DocumentFragment {
  const source = new DOMParser().parseFromString(markup, 'text/html').body;
  const result = document.createDocumentFragment();
  for (const node of source.childNodes) copy(node, result, onLink);
  return result;
}

function copy(node: Node, into: Node, onLink?: (name: string) => void): void {
  if (node.nodeType === Node.TEXT_NODE) {
    into.appendChild(document.createTextNode((node.textContent ?? '').replaceAll('\\n', '\n')));
    return;
  }
  if (!(node instanceof Element) || /^(SCRIPT|STYLE)$/.test(node.tagName)) return;
  let target = into;
  if (allowed.has(node.tagName)) {
    const made = document.createElement(node.tagName);
    const colour = node.getAttribute('color');
    if (colour && /^(#|0x)?[\da-f]{6}$/i.test(colour)) made.style.color = `#${colour.slice(-6)}`;
    const size = Number(node.getAttribute('size'));
    if (size > 0 && size < 60) made.style.fontSize = `${size}px`;
    const link = node.getAttribute('href') ?? '';
    if (made instanceof HTMLAnchorElement) {
      if (/^https?:\/\//.test(link)) Object.assign(made, { href: link, target: '_blank', rel: 'noopener' });
      else made.addEventListener('click', () => onLink?.(link.replace(/^event:/, '')));
    }
    into.appendChild(made);
    target = made;
  }
  for (const child of node.childNodes) copy(child, target, onLink);
}
