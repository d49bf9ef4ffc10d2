import { Container } from 'pixi.js';
import { type SkinData, type SkinNode, theme } from './theme';

type Values = Record<string, unknown>;

/** An object with values that depend on the state, and what they were before a state changed them. */
interface Stateful {
  target: Values;
  states: Readonly<Record<string, Readonly<Values>>>;
  base: Values;
}

/** What a skin made for its wearer: the views, by name where they have one, and the looks by state. */
export class Dress {
  readonly parts: Values = {};
  private readonly stateful: Stateful[] = [];
  private readonly made: Values[] = [];
  private readonly ties: (() => void)[] = [];
  private state = '';

  constructor(wearer: Container, skin: SkinData) {
    this.furnish(wearer as unknown as Values, skin);
    for (const tie of this.ties.splice(0)) tie();
  }

  has(state: string): boolean {
    return this.stateful.some(({ states }) => state in states);
  }

  show(state: string): void {
    if (state === this.state) return;
    for (const { target, states, base } of this.stateful) {
      const before = states[this.state] ?? {};
      const now = states[state] ?? {};
      for (const key of Object.keys(before)) if (!(key in now)) target[key] = base[key];
      for (const key of Object.keys(now)) {
        if (!(key in before)) base[key] = target[key];
        target[key] = now[key];
      }
    }
    this.state = state;
  }

  /** Ends everything that the skin made. */
  remove(): void {
    for (const part of this.made) if (part instanceof Container) part.destroy({ children: true });
  }

  private furnish(
    target: Values,
    { set, refs, states, children = [] }: Omit<SkinNode, 'type' | 'skin'>,
  ): void {
    Object.assign(target, set);
    for (const [key, part] of Object.entries(refs ?? {})) {
      // The part may stand further down.
      this.ties.push(() => {
        target[key] = this.parts[part];
      });
    }
    for (const child of children) this.add(target, child);
    if (states) this.stateful.push({ target, states, base: {} });
  }

  private add(target: Values, node: SkinNode): void {
    const part = theme.create(node.type, node.skin) as Values | undefined;
    if (!part) return;
    this.made.push(part);
    this.furnish(part, node);
    if (node.name) this.parts[node.name] = part;
    if (node.slot) target[node.slot] = part;
    else if (part instanceof Container && target instanceof Container) target.addChild(part);
  }
}
