/*
 * Answers a set of listed requests with one and the same warning, so that they don't end as
 * unanswered. Loading it is enough: the loop at its end goes through each model and its request
 * numbers and registers a handler with `on`, which touches nothing but the hero's messages.
 */
import type { ModelClass } from '#net/defineModel';
import * as models from '#net/models/index';
import { on } from '../server/messages';

/** Requests that the protocol has and no window sends: nothing tells what they ask for. */
const unsent = [
  [
    models.ActivityModel,
    [
      127, 129, 133, 137, 143, 145, 154, 155, 156, 158, 160, 161, 168, 171, 172, 175, 176, 178, 179, 180, 182,
      189, 252, 254, 255, 257, 258,
    ],
  ],
  [models.BagModel, [26, 49]],
  [models.CompoundModel, [9]],
  [models.DuplicateModel, [68, 70, 73, 77]],
  [models.EquipModel, [39, 45, 49, 52, 53, 55, 57, 61, 63, 64, 66, 68]],
  [models.GodcastModel, [1, 4]],
  [models.Group43Model, Object.keys(models.Group43Model.requests)],
  [models.HandbookModel, [1, 2, 3]],
  [models.ImperialedictchallengeModel, [3, 6]],
  [models.LinggenxilianModel, [6]],
  [models.LonghunzhanlingModel, [2]],
  [models.Magiccircle2Model, [4, 5]],
  [models.MapModel, [85]],
  [models.MohunModel, [1, 3]],
  [models.MonstercardModel, [3]],
  [models.NeidanModel, [1, 3, 4, 5, 6, 7]],
  [models.PlatformModel, [21, 25, 29]],
  [models.PlatformgiftModel, [16, 18]],
  [models.PrivilegeModel, [4, 5, 6]],
  // Servers match players with it, and there is only this one.
  [models.PvpModel, Object.keys(models.PvpModel.requests)],
  [models.RechargeModel, [101]],
  [models.RoleModel, [57, 58, 60]],
  [models.ShenwuModel, [1, 3, 5, 7]],
  [models.StoreModel, [14, 16, 17, 18]],
  [models.ZhenyingModel, [7]],
] as const;

for (const [model, requests] of unsent) {
  // Each model has its own request types, and `on` can't take a union of them, so all pass here as
  // one with empty payloads.
  const group = model as unknown as ModelClass<Record<number, []>, object>;
  // `Object.keys` gives strings, where the lists above hold numbers.
  for (const request of requests) on(group, Number(request), (hero) => hero.warn('此功能未开放'));
}
