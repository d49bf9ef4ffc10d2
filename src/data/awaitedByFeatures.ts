/** What guilds, bosses and battles ask of data objects that are not in `dataTable` yet; entries end like those of `AwaitedObjects`. */
export interface AwaitedByFeatures {
  activity: {
    /** The red-packet square has been offered since the login. */
    redPackSquareTips: boolean;
    setRenHuangBossState(state: number): void;
  };
  /** What was bought for money, by row of `purchase`. */
  recharge: { PurchaseInfo?: Record<number, { count: number } | undefined> };
}
