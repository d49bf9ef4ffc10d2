import { gains, int, items, record, text } from '../shapes';

/** What stands under the destiny cards of a continent, and the title for all of them. */
export const linggentianmingGoal = record({ id: int, tips: text, attribute: gains, reward: items });
