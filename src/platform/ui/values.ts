import type { View } from './View';

/**
 * Makes plain values of a class of views: each has a default and calls `changed` when it is set to something else.
 * The class declares them (`declare gap: number`), so skins, code and tweens set them alike.
 */
export function defineValues<T extends View, K extends keyof T>(
  type: { prototype: T },
  defaults: Pick<T, K>,
  changed: (view: T) => void,
): void {
  for (const name of Object.keys(defaults) as (K & string)[]) {
    const key = `_${name}` as K;
    type.prototype[key] = defaults[name];
    Object.defineProperty(type.prototype, name, {
      get(this: T) {
        return this[key];
      },
      set(this: T, value: T[K]) {
        if (value === this[key]) return;
        this[key] = value;
        changed(this);
      },
    });
  }
}
