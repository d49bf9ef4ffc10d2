/** Types of activities by what the numbers of their goals are: sums in cents, attack, chapters, or levels, stars and days. */
const CENTS = [37, 170, 172, 170001, 200011, 19858];
const ATTACK = 41;
const CHAPTERS = 150;
const PLAIN = [39, 55001, 113, 40101, 220, 222, 223, 460007, 1002, 19824, 19832, 21001, 60001];

export type GoalNumber = 'cents' | 'attack' | 'chapters' | 'plain' | 'row';

/** What the number of an activity's goal is; "row" names one of `goals`, which has the target. */
export function goalNumber(activityType: number): GoalNumber {
  if (CENTS.includes(activityType)) return 'cents';
  if (activityType === ATTACK) return 'attack';
  if (activityType === CHAPTERS) return 'chapters';
  return PLAIN.includes(activityType) ? 'plain' : 'row';
}
