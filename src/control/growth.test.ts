/*
 * Feeds server messages one at a time into fresh game data and compares the notifications of one
 * data object with an exact list. A row names the message group, the message number, the payload
 * and the expected notifications; its key in `messages` names the object of `gd` that is listened
 * to. The `satisfies` clause ties these keys to `gd` and the group names to the exports of
 * `models`, so a misspelt one fails the type check. Payloads are typed `unknown`, so their shape
 * is checked by nothing but the code that receives them.
 */
import { expect, test } from 'vitest';
import * as models from '#net/models/index';
import { Long } from '#platform/Long';
import { gd } from '#registry';
import { notifications, TestGameData } from '../../tests/harness/gameData';

/**
 * For the payload fields that hold a `Long` and not a number: `weaponId`, `lid`, `uniqueId` and
 * the `exp` of `mochong`. The `exp` of `mount` is a plain 0, so the two are not interchangeable.
 */
const zero = Long.Zero;
/**
 * Sent through both `MagiccircleModel` and `Magiccircle2Model`, whose objects `zhenfa` and
 * `zhenfa2` are each expected to tell 645. Both rows pass this same object, and new game data does
 * not reset it: a receiver that changed it would change the input of the other row.
 */
const circles = { circleSuitConfigId: 0, magicCircleBeanList: [], rewardList: [] };
/**
 * Arrives as `ZhuanshengModel` 7 but is expected at `gd.gifts`; messages 2 and 8 of that group
 * belong to `gd.zhuansheng`.
 */
const gifts = { activityId: 1, info: [], ziXuan: [], buyTime: [] };
const mount = { cfgId: 1, titleId: 2, exp: 0, suitLevel: 0, rechargeList: [] };
/**
 * Shared by the two rows of `ShoujueModel` 8, so that `success` is all that differs between them:
 * false must tell nothing, true must tell 634.
 */
const talent = { uniqueId: zero, itemId: 1, count: 1, level: 0, index: 3 };

/** The number of a message in its group, what it carries, and what its data object then tells. */
const messages = {
  cuitiData: [
    ['CuitiModel', 2, { usageCount: 0, remainingPoints: 0, fengHaoId: 0, bean: [] }, [599]],
    ['CuitiModel', 7, { tf1: 1, tf2: 1, perceptionConfigId: 1 }, [601]],
    [
      'CuitiModel',
      8,
      { idx: 1, upSuccess: 1, upFailed: 0, count: 1, tf1: 2, tf2: 1, perceptionConfigId: 1 },
      [602],
    ],
  ],
  liantiData: [
    ['LiantiModel', 2, { lianTiInfo: [], bossKillCount: 0, pack: [] }, [731]],
    ['LiantiModel', 4, { type: -1, cfgId: 0 }, [732]],
  ],
  shenwei: [['ShenweitupoModel', 1, { yaZhiLevel: 0, beans: [], desc: '' }, [642]]],
  shenmo: [
    ['ShenmoModel', 2, { shenMoSuitConfigId: 0, shenMoDuanTiBeanList: [] }, [660]],
    ['ShenmoModel', 4, { configId: 1, flag: true }, [669]],
  ],
  equipJuexing: [['JuexingModel', 2, [], [763]]],
  fuxiData: [['FuxiModel', 3, [], [795]]],
  magicweapon: [
    ['MagicweaponModel', 5, { configIdList: [], weaponList: [] }, [643]],
    ['MagicweaponModel', 9, { type: 1, slotConfigId: 1, weaponId: zero, succeed: true }, [661]],
  ],
  mingwenData: [['MingwenModel', 2, [], [667]]],
  zhuangbeishenzhuData: [['ZhuangbeishenzhuModel', 2, [], [764]]],
  longzhuangdata: [
    ['LonghunModel', 4, { resType: 1, index: 0, type: 0, lid: zero, longhunGemIdList: [] }, [670]],
    ['LonghunModel', 5, 1001, [671]],
  ],
  zhulingdata: [
    ['ZhulingModel', 2, [], [622]],
    ['ZhulingModel', 4, undefined, [622]],
  ],
  shenzhuangcollect: [['CollectModel', 2, { hallowsInfo: [], reward: [], attr: [] }, [736]]],
  shizhuangdunpaiup: [['ShengjieModel', 3, [], [685]]],
  chongWu: [['ChongwuModel', 1, 2000, [627]]],
  chongWuEquip: [
    ['ChongWuEquipModel', 2, { success: true, pos: [] }, [695]],
    ['ChongWuEquipModel', 5, undefined, [693]],
    ['ChongWuEquipModel', 8, [], [694]],
  ],
  mochong: [
    [
      'MochongModel',
      1,
      { moChongBeanList: [], tunShiCfgId: 0, exp: zero, moChongItemAttrBean: [], moChongJiChengBean: [] },
      [767],
    ],
  ],
  lianyaohuData: [
    ['LianyaohuModel', 2, { lianYaoHu: 1, lianYaoHuPrivilege: 0, LianYaoHuBean: [], levelReward: [] }, [828]],
  ],
  zuoqi: [['ZuoqiModel', 2, mount, [686]]],
  shouJue: [
    ['ShoujueModel', 4, { ret: -1, locked: [1011], unlockKongWei: [] }, []],
    ['ShoujueModel', 4, { ret: 0, locked: [1011], unlockKongWei: [] }, [635]],
    ['ShoujueModel', 6, { locked: [], totalCount: 4, unlockKongWei: [] }, [635]],
    ['ShoujueModel', 8, { success: false, pos: 0, info: talent }, []],
    ['ShoujueModel', 8, { success: true, pos: 0, info: talent }, [634]],
    ['ShoujueModel', 9, { equips: [], latticeIndexMap: [] }, [634]],
  ],
  jianghunData: [['JianghunModel', 2, [], [791, 664]]],
  longHunData: [['LongHunUpModel', 1, [], [822]]],
  linggentianmingData: [
    ['LinggentianmingModel', 11, { LingGenTianMingCidList: [], goalsCidList: [] }, [603]],
    ['LinggentianmingModel', 12, 1, [604]],
    ['LinggentianmingModel', 13, 1, [605]],
  ],
  linggenshenghua: [['LinggenshenghuaModel', 2, { level: [], useCount: 0 }, [621]]],
  tianming: [['FateModel', 8, { suitConfigId: 1, fateBeanList: [] }, [628]]],
  chouqian: [['FateModel', 7, { configId: 0, surplusCount: 1, surplusBuyCount: 0 }, [629]]],
  inherit: [['LineageModel', 3, { lineageUnionId: 0, lineageRoleBeanList: [] }, [623]]],
  sectSkill: [['SectskillModel', 2, [], [654]]],
  xinfa2: [['XinfanewModel', 3, [], [830]]],
  skillJinJieData: [['JinjieModel', 2, { type: 0, point: 0, leanSkill: [], restCount: 0 }, [819]]],
  shengqi: [
    ['HallowsModel', 2, [], [754]],
    ['HallowsModel', 4, { type: 1, group: 531, cfgId: 1 }, [755]],
    ['HallowsModel', 6, { group: 531, line: 1, part: 1, cfgId: 1 }, [756]],
  ],
  xinfa: [
    ['XinfaModel', 2, { mijiIndex: 531, lingShi: undefined, type: 1 }, [575]],
    ['XinfaModel', 3, { hunShiList: [], baoShiList: [] }, [575]],
  ],
  strangeFireData: [
    ['StrangefireModel', 4, { configId: 1, rewardId: 1 }, [758]],
    ['StrangefireModel', 7, [], [759]],
    ['StrangefireModel', 8, { configId: 1, rewardId: 1 }, [760]],
  ],
  zhuansheng: [
    ['ZhuanshengModel', 2, { zhuanSheng: 1, canZhuanSheng: 0, zhuanShengPoint: [], mapId: [] }, [607, 608]],
    ['ZhuanshengModel', 8, 3, [610]],
  ],
  gifts: [['ZhuanshengModel', 7, gifts, [609]]],
  zhenfa: [['MagiccircleModel', 3, circles, [645]]],
  zhenfa2: [['Magiccircle2Model', 3, circles, [645]]],
  tulu: [
    [
      'MonstercardModel',
      4,
      { unlockedHandbookCids: [], requiredRewardCids: [], monsterCardProgress: [] },
      [678],
    ],
  ],
  xiuluoxunzhang: [['XunzhangModel', 2, 1, [613]]],
  yupeiData: [
    ['OfficialModel', 1, { dailyPoint: 0, dailyTaskInfoList: [], dailyRewardDrawList: [] }, [315]],
    ['OfficialModel', 3, { rewardDrawList: [] }, [316]],
    ['OfficialModel', 9, 1, [640]],
  ],
} satisfies Partial<Record<keyof typeof gd, [keyof typeof models, number, unknown, number[]][]>>;

/**
 * Lets the loop look a group up by a plain string, since `Object.entries` below widens the keys. A
 * name without an entry would give `undefined` here; the `satisfies` clause above rules that out
 * at compile time.
 */
const groups = new Map<string, unknown>(Object.entries(models));

// New game data for each row keeps rows independent: `ShoujueModel` 4 comes first with `ret: -1`
// and must tell nothing, then with `ret: 0` and must tell 635, whatever the row before left
// behind. `gd[name]` is read after `new TestGameData()`, so the object listened to is the one in
// place at that moment. The `never` casts switch off the type check of group, number and payload
// together.
test('every message of the growth systems reaches its data, which tells the windows', () => {
  for (const [name, list] of Object.entries(messages)) {
    for (const [model, n, payload, told] of list) {
      const game = new TestGameData();
      const heard = notifications(gd[name as keyof typeof messages], () => {
        game.receive(groups.get(model) as never, n as never, payload as never);
      });
      // The comparison covers order and number: `JianghunModel` 2 has to tell 791 before 664, and
      // an empty list means that nothing at all may be told. The label names group and message but
      // not the row, so the two rows of `ShoujueModel` 4 can be told apart only by the lists in
      // the failure. The first mismatch ends the test, and later rows do not run.
      expect(heard, `${model} ${n}`).toEqual(told);
    }
  }
});
