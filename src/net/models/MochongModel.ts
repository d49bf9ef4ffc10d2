import { defineModel, f } from '../defineModel';
import { list, long, records, varInt } from '../fields';
import { keyValue } from '../records/pairs';

/** Demon pets and the materials they devour. */
export const MochongModel = defineModel('MochongModel', 274, {
  requests: {
    2: [],
    3: [f('type', varInt)],
    4: [f('materials', list(long))],
  },
  replies: {
    1: {
      moChongBeanList: records({ type: varInt, cfgId: varInt, spSkillList: list(varInt) }),
      tunShiCfgId: varInt,
      exp: long,
      moChongItemAttrBean: records(keyValue),
      moChongJiChengBean: records({ key: varInt, value: long }),
    },
  },
});
