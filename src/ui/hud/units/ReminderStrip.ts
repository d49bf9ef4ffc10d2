import type { Container } from 'pixi.js';
import { withAll } from '#net/backlog';
import { Ease } from '#platform/services/ease';
import { clock } from '#platform/services/Clock';
import { Tween } from '#platform/services/Tween';
import { Group } from '#platform/ui/Group';
import { onTap } from '#platform/ui/touch';
import { Capability } from '#logic/Capability';
import { serverNow } from '#logic/time/server';
import { normalTips } from '#ui/framework/tipOn';
import type { HudUnit } from './HudUnit';
import { IconButton } from './IconButton';
import { Standing } from './Standing';

/** Pixels from one button to the next, and of a button. */
const STEP = 56;
const SIZE = 46;
/** The least that a mouse needs to see of each; a thumb needs all. */
const LEAST = 34;
const least = (): number => (Capability.mobileUI ? STEP : LEAST);

/** Where buttons may stand side by side, and how far they may reach. */
interface Row {
  x: number;
  y: number;
  room: number;
}

/** How many stand there so that each can be hit. */
const fit = (rows: readonly Row[]): number =>
  rows.reduce((sum, { room }) => sum + Math.floor(Math.max(0, room - SIZE) / least()) + 1, 0);

function lay(buttons: readonly Container[], { x, y, room }: Row): void {
  const step = Math.min(STEP, Math.max(0, room - SIZE) / (buttons.length - 1));
  buttons.forEach((button, place) => button.position.set(x + (place && step * place), y));
}

/** Something that waits for the player, as a round button. */
export interface Reminder {
  name: string;
  /** What the pointer is told. */
  tip: string;
  icon: string | (() => string);
  /** The notifications that decide anew. */
  on: readonly number[];
  /** Whether it shows. `value` is what notification `id` brought; at a refresh there is neither. */
  shown(value?: unknown, id?: number): boolean;
  /** Only its notification can tell, no data does later: a refresh leaves it alone. */
  event?: boolean;
  /** The server second at which it ends by itself; 0 for never. */
  until?(): number;
  /** The server second at which it is decided anew; 0 for none. */
  again?(): number;
  /** The button tells the time that is left. */
  counts?: boolean;
  tap(strip: ReminderStrip): unknown;
}

/** A row of round buttons for what waits for the player. Hidden ones take no room; shown ones breathe. */
export class ReminderStrip extends Group implements HudUnit {
  private rows: readonly Reminder[] = [];
  private readonly buttons = new Map<string, IconButton>();
  private readonly ends = new Map<string, () => void>();
  private readonly looks = new Map<string, () => void>();
  private readonly standing = new Standing();
  private places: readonly Row[] = [{ x: 0, y: 0, room: Infinity }];

  /** Where the buttons stand: many move together, and when they can't be hit any more, some of them into the next row. */
  set room(places: readonly Row[]) {
    this.places = places;
    this.layOut();
  }

  /** The reminders of a layout, from left to right. */
  take(rows: readonly Reminder[]): void {
    this.rows = rows;
    for (const row of rows) {
      const button = this.add(row.name, row.tip);
      button.visible = false;
      onTap(button, () => this.standing.isMeant(button) && row.tap(this));
    }
  }

  /** Puts one more button at the end of the row. */
  add(name: string, tip = ''): IconButton {
    const button = this.addChild(new IconButton('ReminderButton'));
    button.label = '';
    button.origin.set(SIZE / 2, SIZE / 2);
    this.buttons.set(name, button);
    if (!Capability.mobileUI) normalTips(button, tip);
    return button;
  }

  button(name: string): IconButton | undefined {
    return this.buttons.get(name);
  }

  isShown(name: string): boolean {
    return !!this.buttons.get(name)?.visible;
  }

  refr(): void {
    withAll(() => {
      for (const row of this.rows) if (!row.event) this.decide(row);
    });
  }

  update(id: number, data?: unknown): void {
    withAll(() => {
      for (const row of this.rows) if (row.on.includes(id)) this.decide(row, data, id);
    });
  }

  private decide(row: Reminder, value?: unknown, id?: number): void {
    this.lookAgain(row);
    const shown = row.shown(value, id);
    const until = (shown && row.until?.()) || 0;
    this.show(row.name, shown, until);
    const button = this.buttons.get(row.name);
    if (!button || !shown) return;
    button.icon = typeof row.icon === 'string' ? row.icon : row.icon();
    button.countTo(row.counts ? until : 0);
  }

  private lookAgain(row: Reminder): void {
    this.looks.get(row.name)?.();
    this.looks.delete(row.name);
    const next = row.again?.() ?? 0;
    if (next === 0) return;
    const wait = next * 1000 - serverNow();
    this.looks.set(
      row.name,
      clock.after(wait, () => this.decide(row), this),
    );
  }

  /** Takes a button that was put at the end away for good. */
  remove(name: string): void {
    this.buttons.get(name)?.dispose();
    this.buttons.delete(name);
    this.layOut();
  }

  /** With `until` the button goes by itself at that server second. */
  show(name: string, shown: boolean, until = 0): void {
    const button = this.buttons.get(name);
    if (!button) return;
    this.ends.get(name)?.();
    this.ends.delete(name);
    if (shown && until > 0) {
      const left = until * 1000 - serverNow();
      this.ends.set(
        name,
        clock.after(left, () => this.show(name, false), button),
      );
    }
    if (!shown) button.countTo(0);
    if (shown !== button.visible) {
      button.visible = shown;
      this.layOut();
    }
    this.breathe(button);
  }

  hide(name: string): void {
    this.show(name, false);
  }

  layOut(): void {
    const { places } = this;
    const rest = this.children.filter(({ visible }) => visible);
    const needed = places.findIndex((_, i) => fit(places.slice(0, i + 1)) >= rest.length);
    const rows = needed < 0 ? places : places.slice(0, needed + 1);
    const standing = new Map<string, Container>();
    rows.forEach((row, i) => {
      const others = rows.slice(i + 1);
      const share = Math.max(Math.ceil(rest.length / (others.length + 1)), rest.length - fit(others));
      const here = others.length > 0 ? Math.min(fit([row]), share) : rest.length;
      const buttons = rest.splice(0, here);
      lay(buttons, row);
      buttons.forEach((button, place) => standing.set(`${i} ${place}`, button));
    });
    this.standing.change(standing);
  }

  breathe(button: IconButton): void {
    Tween.removeTweens(button.scale);
    button.scale.set(1);
    if (!button.visible) return;
    Tween.get(button.scale, { owner: button, loop: true })
      .to({ x: 1.1, y: 1.1 }, 700, Ease.sineInOut)
      .to({ x: 1, y: 1 }, 700, Ease.sineInOut)
      .wait(400);
  }
}
