import type { ModelClass } from '#net/defineModel';
import * as models from '#net/models/index';
import { blankReply } from '../server/blank';
import { on } from '../server/messages';

/**
 * The systems in which a new hero has nothing yet: the request that asks for his state, and the reply that tells it. A
 * feature that answers more than this gets a file of its own, and its line here goes.
 */
const states = [
  [models.AutopatrolModel, 1, 4],
  [models.GuajiModel, 1, 3],
  [models.GuajisystemModel, 1, 2],
  [models.HallowsModel, 1, 2],
  [models.HonghuangModel, 10, 11],
  [models.HonghuangModel, 17, 18],
  [models.HonghuangModel, 19, 20],
  [models.HonghuangModel, 21, 22],
  [models.LianyaohuModel, 1, 2],
  [models.LinggentianmingModel, 1, 11],
  [models.LongHunUpModel, 3, 1],
  [models.LonghunModel, 3, 5],
  [models.MagiccircleModel, 1, 3],
  [models.Magiccircle2Model, 1, 3],
  [models.MagicweaponModel, 4, 5],
  [models.MochongModel, 2, 1],
  [models.MonstercardModel, 1, 4],
  [models.OfficialModel, 7, 1],
  [models.RoleModel, 64, 65],
  [models.RoleModel, 75, 76],
  [models.SectskillModel, 1, 2],
  [models.ShachengjuanxianModel, 2, 3],
  [models.UnionbaodiModel, 3, 4],
  [models.WeiwangModel, 1, 2],
  [models.XinfanewModel, 1, 3],
  [models.XuanshangModel, 3, 1],
  [models.XunzhangModel, 1, 2],
  [models.ZhenyingModel, 3, 4],
  [models.ZhenyingModel, 13, 14],
  [models.ZhuanshengModel, 1, 2],
] as const;

for (const [model, request, reply] of states) {
  // Each line fits together; the compiler can't see that for all of them at once.
  const group = model as unknown as ModelClass<Record<number, []>, Record<number, object>>;
  on(group, request, (hero) => hero.send(group, reply, blankReply(group, reply)));
}
