/*
 * Tells the harness, by window number, what data a window opens with; where a window reads shared
 * records, they are filled before its data is returned.
 */
import { know, of, type Openings } from '../../../../tests/harness/opening';

export const openings: Openings = {
  200: () => of(6004),
  205: () => of(21012),
  450: () => {
    know('iceTreasure', { changanmijingInfo: { buyCount: 2 } });
    return of(3);
  },
  648: () => {
    const bookReward = [301, 302, 305, 306, 103].map((itemId) => ({ itemId: [itemId], count: [2] }));
    know('cangbaotu', { bookReward, bookDugIndexs: [1] });
    return of(null);
  },
  3490: () => {
    know('iceTreasure', { changanmijingInfo: { count: 12, buyCount: 0 } });
    return of(null);
  },
};
