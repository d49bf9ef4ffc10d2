/** Where the player stands with a reward: not there yet, free to take it, or taken. */
export type GoalState = 'ahead' | 'ready' | 'claimed';

/** A reward once taken stays taken, whatever is reached. */
export function goalState(reached: boolean, claimed: boolean): GoalState {
  if (claimed) return 'claimed';
  return reached ? 'ready' : 'ahead';
}

/** The numbers by which the windows of a feature know the states; they differ from feature to feature. */
export type GoalNumbers = Readonly<Record<GoalState, number>>;

/** The commonest numbering. */
export const GOAL_012: GoalNumbers = { ahead: 0, ready: 1, claimed: 2 };
/** That of funds and the like. */
export const READY_FIRST: GoalNumbers = { ready: 0, ahead: 1, claimed: 2 };

/** The state behind a feature's number. */
export const numberedState = (number = 0, numbers: GoalNumbers = GOAL_012): GoalState =>
  (Object.keys(numbers) as GoalState[]).find((state) => numbers[state] === number) ?? 'ahead';
