import { gd } from '#registry';
import { of, type Openings } from '../../../../tests/harness/opening';

export const openings: Openings = {
  889: () => {
    gd.arpgInst.cfgId = 8712;
    return [of(1, 'won'), of(-1, 'lost')];
  },
  891: () => [
    of({ type: 1, configId: 100001, success: 1 }, 'won'),
    of({ type: 1, configId: 100001, success: 0 }, 'lost'),
  ],
  893: () => [of({ configId: 1, success: 1 }, 'won'), of({ configId: 1, success: 0 }, 'lost')],
};
