/** Finds views that draw from a data object without observing it: they would go on showing old things. */
import type { Observable } from '#ui/framework/Bindings';
import { ActivityPage } from '#ui/activity/ActivityPage';
import { UIBase } from '#ui/framework/UIBase';
import { gd } from '#registry';

/** Their tabs read events for red dots alone, which are worked out anew after any news of an event. */
const DOTS_ONLY = [
  'ActivityBoard',
  'WelfareBoard',
  'WelfarePop',
  'OpeningPop',
  'MingWenPop',
  'ShengQiPop',
  'StorePop',
];

/**
 * What hardly changes under a window; the bag, whose coins are shown by units that observe it themselves; and red dots, of which
 * `gd.angler` tells.
 */
const UNWATCHED = [
  'bag',
  'player',
  'serv',
  'map',
  'chat',
  'forge',
  'milestones',
  'activityDots',
  'gearDots',
  'makingDots',
  'rewardDots',
];

interface Drawn {
  subjects(): readonly Observable[];
  draw(): void;
}

/** From now on notes what each view reads while it draws. Returns the faults found so far, each once. */
export function watchDraws(): () => string[] {
  const faults = new Set<string>();
  const reading: Set<string>[] = [];
  const bound = new WeakMap<object, Set<unknown>>();
  for (const [name, value] of Object.entries(gd)) {
    if (UNWATCHED.includes(name)) continue;
    const get = (): unknown => {
      reading.at(-1)?.add(name);
      return value;
    };
    Object.defineProperty(gd, name, { get, configurable: true, enumerable: true });
  }
  const data = gd as unknown as Record<string, Observable>;
  const drawn = (view: Drawn, draw: () => void): void => {
    reading.push(new Set());
    draw.call(view);
    const read = reading.pop()!;
    const observed = new Set<unknown>([...view.subjects(), ...(bound.get(view) ?? [])]);
    if (view instanceof ActivityPage) observed.add(gd.openings);
    if (DOTS_ONLY.includes(view.constructor.name)) return;
    for (const name of read) {
      if (!observed.has(data[name])) faults.add(`${view.constructor.name} draws from gd.${name} unobserved`);
    }
  };
  const { show, bindSubject } = UIBase.prototype;
  UIBase.prototype.bindSubject = function (...subjects) {
    bound.set(this, new Set([...(bound.get(this) ?? []), ...subjects]));
    bindSubject.apply(this, subjects);
  };
  UIBase.prototype.show = function (opened) {
    const view = this as unknown as Drawn;
    if (!Object.hasOwn(view, 'draw')) {
      const { draw } = view;
      view.draw = () => drawn(view, draw);
    }
    show.call(this, opened);
  };
  return () => [...faults].sort();
}
