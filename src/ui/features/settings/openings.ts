/*
 * Prepares windows 579 and 605 for the test harness, with launch variables, a career and a type.
 */
import { of, type Openings } from '../../../../tests/harness/opening';
import { gd } from '#registry';

export const openings: Openings = {
  579: () => {
    Object.assign(globalThis, {
      js_gameVars: { personal: true, terms: { userAgreement: '协议', userPrivacy: '隐私' } },
    });
    gd.player.career = 1;
    return of(null);
  },
  605: () => of(2),
};
