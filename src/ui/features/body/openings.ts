/*
 * Prepares a hero in the middle of things for each window number, so that the windows open with
 * something to show. The functions at the end of the table write to the bag and the data stores
 * when they are called, then return the arguments for opening. Windows that share a function share
 * the same state.
 */
import { fillBag } from '../../../../tests/harness/bag';
import { of, type Openings } from '../../../../tests/harness/opening';
import { inOrder } from '#logic/rows';
import { cm, gd } from '#registry';

/** A body that has been tempered and forged for a while. */
function temper() {
  fillBag({ itemId: 8011, count: 40 }, { itemId: 8012, count: 5 }, { itemId: 2, count: 300 });
  // Picks a different level for each body: type 101 at level 1, 102 at level 2 and so on.
  const rows = inOrder(cm.lianti).filter(({ type, level }) => type > 100 && level === type - 100);
  // Body 105 is left out, so the hero doesn't hold all of them.
  const held = rows.flatMap(({ type, id }) => (type === 105 ? [] : [{ key: type, value: id }]));
  gd.liantiData.setLianTiInfo({ lianTiInfo: held, bossKillCount: 0, pack: [] });
  gd.shenmo.setInfo({
    shenMoSuitConfigId: 101,
    shenMoDuanTiBeanList: [1, 2, 3, 4, 5, 6].map((type) => {
      // Levels vary by type: 1 and 4 get 10, 2 and 5 get 15, 3 and 6 get 5. The id follows from
      // both, as 2015 for type 2.
      return { type, configId: 1000 * type + 5 * ((type % 3) + 1), level: 5 * ((type % 3) + 1) };
    }),
  });
  return of(null, 0);
}

/** Talents, elixirs and lineages on their way. */
const train =
  (...args: unknown[]) =>
  () => {
    fillBag(
      { itemId: 8011, count: 40 },
      { itemId: 8012, count: 5 },
      { itemId: 5636, count: 7 },
      { itemId: 1, count: 900 },
    );
    gd.cuitiData.updateTianfu({ tf1: 2, tf2: 3, perceptionConfigId: 1 });
    const bean = [{ type: 1, count: 8 }];
    gd.cuitiData.updateDanyao({ usageCount: 0, remainingPoints: 12, fengHaoId: 4, bean });
    gd.cuitiData.setChooseDanyao(2, 3, 20);
    const lineageRoleBeanList = [1, 2, 3, 4].map((type) => ({ type, level: type + 1 }));
    gd.inherit.updateInheritInfo({ lineageUnionId: 1, lineageRoleBeanList });
    gd.player.updateChangeCareerInfo({ leftConvertCount: 2, cdEndTime: 0 });
    return of(null, ...args);
  };

export const openings: Openings = {
  388: train(),
  389: train(558),
  398: temper,
  451: train(),
  3451: temper,
  3454: train(),
};
