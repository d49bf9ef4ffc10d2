/*
 * Tells the harness how to open the windows of towers and realms, keyed by window number. Each
 * entry is a function that first puts the needed progress into the shared game data and then
 * returns the arguments to open with, one set for each look, such as won and lost.
 */
import { know, of, type Openings } from '../../../../tests/harness/opening';
import { gd, type WindowArgs } from '#registry';

/** A hero who has got through some passes and floors. */
function climb(): void {
  gd.tongtianroad.updateInfo({ type: 1, configId: 100007, receive: 0, rewardList: [1] });
  gd.zhenfamijing.updateZhenFaMiJingData({ configId: 2, dailyRewardList: [1], rewardList: [] });
}

/**
 * Returns a function, so the shared data changes only when the entry is run. Without arguments
 * there is one opening, with null.
 */
function showsClimber(...windows: WindowArgs[]): () => WindowArgs[] {
  return () => {
    climb();
    return windows.length > 0 ? windows : [of(null)];
  };
}

const samsara = { layer: 2, count: 2, recState: 0, totalCount: 3, landID: 0, condition: '', reward: '306#1' };

export const openings: Openings = {
  889: () => {
    gd.running.cfgId = 8712;
    return [of(1, 'won'), of(-1, 'lost')];
  },
  354: showsClimber(),
  528: () => {
    know('bossMaps', { lunhuitaData: samsara });
    return of(null);
  },
  689: showsClimber(),
  3491: showsClimber(),
  704: showsClimber(of(1, 'tower'), of(2, 'realm')),
  890: showsClimber(of({ openType: 0 }, 'floors'), of({ openType: 1 }, 'daily')),
  891: () => [
    of({ type: 1, configId: 100001, success: 1 }, 'won'),
    of({ type: 1, configId: 100001, success: 0 }, 'lost'),
  ],
  893: () => [of({ configId: 1, success: 1 }, 'won'), of({ configId: 1, success: 0 }, 'lost')],
};
