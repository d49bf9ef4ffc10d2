import { dress, of, type Openings } from '../../../../tests/harness/opening';

export const openings: Openings = {
  501: () => {
    dress();
    return of(null);
  },
};
