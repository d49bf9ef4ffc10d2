import { gainLines } from '#logic/text/attributeText';
import type { Joined } from '#logic/text/joined';
import type { Deal } from '../common/Act';

/** What a level gives. Many rows of tables are one as they stand. */
export interface Gains {
  /** Over its column, in place of the usual words. */
  title?: string;
  attribute?: Joined;
  /** More that it gives, as marked-up text. */
  extra?: string;
}

/** Where something stands on its way, and one step more. */
export interface Step {
  /** None: nothing is gained yet. */
  now?: Gains | undefined;
  /** None: the end of the way, which has no button. */
  next?: Gains | undefined;
  /** Why the step can't be taken yet: it stands in the button's place. */
  closed?: string | undefined;
  /** What stands there at the end of the way: "已满级" unless told. */
  end?: string | undefined;
  /** What it is a step of, where the page's choice alone doesn't tell. */
  about?: string | number | undefined;
  /** What else is to be told of it, as marked-up text: its suit, its rules. */
  note?: string | undefined;
  /** None: the button stands elsewhere. */
  deal?: Deal;
}

/** An attribute now and after the step. */
export interface GainLine {
  id: number;
  name: string;
  now?: string | undefined;
  next?: string | undefined;
}

/** The attributes of both sides, one a line. */
export function compareGains(now: Gains | undefined, next: Gains | undefined): GainLine[] {
  const [before, after] = [gainLines(now?.attribute), gainLines(next?.attribute)];
  const lines = new Map<number, GainLine>();
  for (const { id, name, value } of before) lines.set(id, { id, name, now: value });
  for (const { id, name, value } of after) lines.set(id, { id, name, ...lines.get(id), next: value });
  return [...lines.values()];
}
