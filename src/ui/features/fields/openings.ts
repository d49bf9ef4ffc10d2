import { know, of, type Openings } from '../../../../tests/harness/opening';

export const openings: Openings = {
  696: () => {
    know('map', { curMapId: 2108 });
    know('arpgInst', { guwuTimes: 2, guwuTime: 4_000_000_000 });
    return of(null);
  },
  769: () => {
    know('arpgInst', { cfgId: 901 });
    return of(null);
  },
  811: () => of([{ itemId: 302, count: 5 }]),
};
