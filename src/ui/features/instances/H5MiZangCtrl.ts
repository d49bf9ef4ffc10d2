/*
 * Shows the boss of a hidden land with its owner and the ownerships left today, and lets the
 * player buy more. Refreshing picks the boss of the current map and asks the server about it;
 * drawing then reads what gd.map and gd.bossDrops hold. Buying goes through a question that names
 * the cost before the message is sent.
 */
import { Html } from '#logic/Html';
import { entries, numberAt } from '#logic/text/joined';
import { Lang } from '#logic/Lang';
import { BossModel } from '#net/models/BossModel';
import { MapModel } from '#net/models/MapModel';
import { Vars } from '#platform/Vars';
import { cm, gd, ncm } from '#registry';
import { askToBuy } from '#ui/units/bosses/dropAllowance';
import { good, left } from '#ui/units/panels/PanelLine';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';

/** The settings: how many ownerships can be bought a day, and what each costs. */
const Setting = { LIMIT: 500, PRICES: 501 } as const;
const QUESTION = 2614;

/** The boss of a hidden land: who owns it, and how often the hero may still own one today. */
export class H5MiZangCtrl extends SidePanel {
  protected override subjects = () => [gd.arpgInst, gd.bossDrops];

  override refr(): void {
    // The first number in mapid decides which row belongs to the map; without one, followBoss gets
    // no boss id from the table.
    const row = Object.values(cm.bossTiaoZhan).find(({ mapid }) => numberAt(mapid, 0) === gd.map.curMapId);
    gd.map.followBoss(numberAt(row?.showid, 0));
    // The request needs the boss's instance id, so it is skipped while gd.map has none.
    if (gd.map.mzBossLid) MapModel.ins().send35(gd.map.mzBossLid);
  }

  protected override content(): PanelContent {
    const { bossAffiliation: count } = gd.bossDrops;
    const { mzBossId, mzBossOwner: owner } = gd.map;
    return {
      title: cm.getMonsterConfig(mzBossId)?.name ?? '',
      lines: [
        owner ? { text: good(Html.escape(owner)), value: '归属者' } : '当前无归属',
        count > 0
          ? { text: '今日剩余归属次数：', value: left(count) }
          : '今日归属次数已用完，购买后可再得首领掉落',
      ],
      acts: Vars.banshu ? [] : [{ caption: '购买次数', run: buy }],
    };
  }
}

function buy(): void {
  const { buynum } = gd.bossDrops;
  if (buynum >= numberAt(cm.global[Setting.LIMIT]?.value, 1)) return ncm.err('购买次数已达上限!');
  // The number already bought is the index of the next price: after two purchases the third entry
  // applies.
  const price = entries(cm.global[Setting.PRICES]?.value)[buynum] ?? '';
  askToBuy(
    price,
    (cost) => Lang.getId(QUESTION, cost),
    () => BossModel.ins().send17(),
  );
}
