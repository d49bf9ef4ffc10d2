/*
 * Opens the way back into a heaven made 200 seconds ago, and the ticket's window with item 2151.
 */
import { of, type Openings } from '../../../../tests/harness/opening';
import { gd } from '#registry';

export const openings: Openings = {
  209: () => {
    const mapCreateTime = Math.floor(gd.serv.servertime / 1000) - 200;
    gd.halls.updateYuanBaoTianTang({ cid: 19858002, mapCreateTime });
    return of(null);
  },
  459: () => of(2151),
};
