import type { Joined } from '#logic/text/joined';
import type { GoalState } from './goals';

/**
 * A reward that is reached, then taken. Makers beside the data give claims as plain records, so that a page changes one
 * thing by spreading: `{ ...goalClaim(goal), title: '第1天', go: openPay }`.
 */
export interface Claim {
  /** What it is known by: one that has been asked for is not asked for again until the server has answered. */
  key: string;
  /** "id#count&id#count". */
  reward: Joined;
  /** Marked-up text. */
  title: string;
  /** The name of a picture that tells what it is for. */
  icon?: string | undefined;
  /** closed: over, used up, or to be bought first. */
  state: GoalState | 'closed';
  now?: number | undefined;
  target?: number | undefined;
  /** What stands below its cell on a track, in place of the target: "5次". */
  mark?: string | undefined;
  /** The button's text where the state doesn't tell it: "已领完". */
  word?: string | undefined;
  /** No: it can be taken without a red dot that asks for it. */
  dot?: boolean;
  claim(): void;
  /** Leads to where the player gets further; none when it is used up. */
  go?: (() => void) | undefined;
  /** Why it can't be taken yet, told at a tap on its grey button. */
  refusal?: string | undefined;
}

const ORDER = { ready: 0, ahead: 1, claimed: 2, closed: 3 } as const;

/** A sorted copy: what can be taken comes first, what is used up last. */
export const readyFirst = <C extends Claim>(claims: readonly C[]): C[] =>
  claims.toSorted((a, b) => ORDER[a.state] - ORDER[b.state]);

export const isReady = ({ state }: Claim): boolean => state === 'ready';
