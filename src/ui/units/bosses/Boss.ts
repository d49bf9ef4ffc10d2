import type { GridData } from '#logic/items/GridData';
import type { Act } from '../common/Act';
import type { Choice } from '../common/ChoiceTabs';

/** A place where a boss lives, and how many live there. */
export interface Way extends Act {
  note?: string | undefined;
  living?: string | undefined;
  /** A closed one is red; a tap on it tells what is missing. */
  isOpen: boolean;
}

/**
 * A boss to look at and go to, as a plain record. What `Choice.closed` says would keep it from being looked at: a boss
 * that can't be challenged yet says so in `need`.
 */
export interface Boss extends Choice {
  monster: number;
  /** How many live, of all: "2/3". */
  living?: string | undefined;
  /** The server second at which it returns; 0: it lives. None: nobody tells. */
  returns?: number | undefined;
  /** What the hero needs for it. */
  need?: { text: string; met: boolean } | undefined;
  pinned?: boolean;
  /** What it may leave. Asked only of the boss that is looked at. */
  drops(): GridData[];
  /** The ways to it, where there are several to choose from. */
  ways?(): readonly Way[];
}
