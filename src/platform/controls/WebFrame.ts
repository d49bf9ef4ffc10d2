import { clock } from '#platform/services/Clock';
import { isShown, rootOf } from '#platform/ui/places';
import { Stage } from '#platform/ui/Stage';
import { View } from '#platform/ui/View';
import { cover, pageArea } from './pageArea';

/** A web page in a window. It lies over the canvas where the view stands, as long as the view shows. */
export class WebFrame extends View {
  #element: HTMLIFrameElement | undefined;

  constructor() {
    super();
    clock.onFrame(() => this.#follow(), this);
    this.own(() => this.#element?.remove());
  }

  get url(): string {
    return this.#element?.src ?? '';
  }

  /** Only web addresses: others would run as a part of the game. */
  set url(url: string) {
    this.#element?.remove();
    this.#element = undefined;
    if (!/^https?:\/\//i.test(url)) return;
    const element = document.createElement('iframe');
    element.src = url;
    element.style.cssText = 'position:fixed;border:0;visibility:hidden';
    document.body.append(element);
    this.#element = element;
  }

  #follow(): void {
    if (!this.#element) return;
    const root = rootOf(this);
    const shown = root instanceof Stage && isShown(this, root);
    this.#element.style.visibility = shown ? 'visible' : 'hidden';
    if (shown) cover(this.#element, pageArea(this));
  }
}
