import * as models from '#net/models/index';
import { on } from '../../server/messages';

/**
 * Requests that the protocol has and no window sends, so that nothing says what they ask for: nothing follows from them.
 */
on(models.ImperialedictchallengeModel, 3, () => {});
on(models.ImperialedictchallengeModel, 6, () => {});
on(models.LonghunzhanlingModel, 2, () => {});
on(models.PlatformModel, 21, () => {});
on(models.PlatformModel, 25, () => {});
on(models.PlatformModel, 29, () => {});
on(models.PlatformgiftModel, 16, () => {});
on(models.PlatformgiftModel, 18, () => {});
on(models.PrivilegeModel, 4, () => {});
on(models.PrivilegeModel, 5, () => {});
on(models.PrivilegeModel, 6, () => {});
on(models.RechargeModel, 101, () => {});
on(models.StoreModel, 14, () => {});
on(models.StoreModel, 16, () => {});
on(models.StoreModel, 17, () => {});
on(models.StoreModel, 18, () => {});
