import type { ModelClass } from '#net/defineModel';
import * as models from '#net/models/index';
import { blankReply } from '../../server/blank';
import { on } from '../../server/messages';

/** Requests that nobody sends here, with the replies that tell of a failure. Nobody here knows these arts. */
const arts: readonly [
  model: { group: number },
  requests: readonly (number | [request: number, reply: number])[],
][] = [
  [models.BagModel, [26, 49]],
  [models.CompoundModel, [9]],
  [models.EquipModel, [39, 45, 49, 52, 53, 55, 57, 61, 63, 64, 66, 68]],
  [models.GodcastModel, [1, [4, 3]]],
  [
    models.MohunModel,
    [
      [1, 2],
      [3, 4],
    ],
  ],
  [models.RoleModel, [46, 57, 58, 60]],
  [
    models.ShenwuModel,
    [
      [1, 2],
      [3, 4],
      [5, 6],
      [7, 8],
    ],
  ],
  [models.StrangefireModel, [1, 2]],
];

for (const [model, requests] of arts) {
  const group = model as ModelClass<Record<number, []>, Record<number, object>>;
  for (const [request, reply] of requests.map((one) => (Array.isArray(one) ? one : [one]))) {
    on(group, request!, (hero) => {
      hero.warn('这门手艺失传了');
      if (reply) hero.send(group, reply, blankReply(group, reply));
    });
  }
}
