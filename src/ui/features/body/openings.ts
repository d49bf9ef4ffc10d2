import { fillBag } from '../../../../tests/harness/bag';
import { of, type Openings } from '../../../../tests/harness/opening';
import { inOrder } from '#logic/rows';
import { cm, gd } from '#registry';

/** A body that has been tempered and forged for a while. */
function temper() {
  fillBag({ itemId: 8011, count: 40 }, { itemId: 8012, count: 5 }, { itemId: 2, count: 300 });
  const rows = inOrder(cm.lianti).filter(({ type, level }) => type > 100 && level === type - 100);
  const held = rows.flatMap(({ type, id }) => (type === 105 ? [] : [{ key: type, value: id }]));
  gd.liantiData.setLianTiInfo({ lianTiInfo: held, bossKillCount: 0, pack: [] });
  gd.shenmo.setInfo({
    shenMoSuitConfigId: 101,
    shenMoDuanTiBeanList: [1, 2, 3, 4, 5, 6].map((type) => {
      return { type, configId: 1000 * type + (type % 3) + 1, level: 5 * ((type % 3) + 1) };
    }),
  });
  return of(null, 0);
}

export const openings: Openings = { 398: temper, 3451: temper };
