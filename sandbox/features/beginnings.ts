import type { ModelClass } from '#net/defineModel';
import * as models from '#net/models/index';
import { blankReply } from '../server/blank';
import { on } from '../server/messages';

/**
 * The systems in which a new hero has nothing yet: the request that asks for his state, and the reply that tells it. A
 * feature that answers more than this gets a file of its own, and its line here goes.
 */
const states = [
  [models.DuplicateModel, 75, 76],
  [models.JianzhongModel, 1, 6],
  [models.JianzhongModel, 2, 3],
  [models.JianzhongModel, 4, 5],
  [models.JianzhongModel, 7, 8],
  [models.LingLongTowerModel, 1, 5],
  [models.LingLongTowerModel, 2, 6],
  [models.LingLongTowerModel, 3, 7],
  [models.LingLongTowerModel, 4, 6],
  [models.LingLongTowerModel, 8, 9],
  [models.LingLongTowerModel, 10, 9],
  [models.RoleModel, 64, 65],
  [models.RoleModel, 75, 76],
  [models.TianshuModel, 1, 5],
  [models.TianshuModel, 2, 5],
  [models.TianshuModel, 3, 4],
] as const;

for (const [model, request, reply] of states) {
  // Each line fits together; the compiler can't see that for all of them at once.
  const group = model as unknown as ModelClass<Record<number, []>, Record<number, object>>;
  on(group, request, (hero) => hero.send(group, reply, blankReply(group, reply)));
}
