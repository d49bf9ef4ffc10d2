import type { ModelClass } from '#net/defineModel';
import * as models from '#net/models/index';
import { on } from '../../server/messages';

/** Requests that nobody sends here. What they would do is known to nobody either. */
const unasked = [
  [models.BagModel, [26, 49]],
  [models.CompoundModel, [9]],
  [models.EquipModel, [39, 45, 49, 52, 53, 55, 57, 61, 63, 64, 66, 68]],
  [models.GodcastModel, [1, 4]],
  [models.MohunModel, [1, 3]],
  [models.RoleModel, [57, 58, 60]],
  [models.ShenwuModel, [1, 3, 5, 7]],
  [models.StrangefireModel, [1, 2]],
] as const;

for (const [model, requests] of unasked) {
  const group = model as unknown as ModelClass<Record<number, []>, object>;
  for (const request of requests) on(group, request, (hero) => hero.warn('这门手艺失传了'));
}
