/**
 * Requests that no window sends. What they would change is known to nobody, so nothing changes, and whoever sends one by hand
 * hears that.
 */
import type { ModelClass } from '#net/defineModel';
import { Group43Model } from '#net/models/Group43Model';
import { MapModel } from '#net/models/MapModel';
import { PvpModel } from '#net/models/PvpModel';
import { ZhenyingModel } from '#net/models/ZhenyingModel';
import { on } from '../../server/messages';

const unasked = [
  [Group43Model, Object.keys(Group43Model.requests)],
  // Servers match players with it, and there is only this one.
  [PvpModel, Object.keys(PvpModel.requests)],
  [MapModel, [85]],
  [ZhenyingModel, [7]],
] as const;

for (const [model, requests] of unasked) {
  const group = model as unknown as ModelClass<Record<number, []>, object>;
  for (const request of requests) on(group, Number(request), (hero) => hero.warn('此功能未开放'));
}
