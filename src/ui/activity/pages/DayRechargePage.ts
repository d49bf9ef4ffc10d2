import { TierPage } from '../TierPage';

/** Rewards for the days on which so much was recharged. */
export class DayRechargePage extends TierPage {
  static readonly showTypes = [220];
}
