import { Notif } from '#data/Notif';
import { Global } from '#logic/globals';
import { Lang } from '#logic/Lang';
import { HonghuangModel } from '#net/models/HonghuangModel';
import { cm, gd, ncm, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';
import { rewardCells } from '#ui/units/rewardCells';

const [STORE, USE_MANY] = [520, 750];
const RECHARGE = 3;
const CALM = 182;
const Text = { DROPS: 3342, STORY: 3361 } as const;

/** The hall of the divine generals: what falls there, and the demon value that it gives. */
export class H5ShenJiangDianTangCtrl extends SidePanel {
  protected override subjects = () => [gd.generalHalls, gd.recharge, gd.lianyaohuData];

  override refr(): void {
    HonghuangModel.ins().send21();
  }

  protected override content(): PanelContent {
    const { generalHalls } = gd;
    const halls = generalHalls.getShenJiangDianTangCfg();
    // Who comes back after a lost connection has chosen none: the map tells.
    const hall = halls.find(({ mapCfgId }) => mapCfgId === gd.map.curMapId) ?? halls[generalHalls.cfgIndex];
    const most = generalHalls.getMaxXinMoValue();
    const canRaise = !generalHalls.isLianYaoHuPrivilege() || !generalHalls.isRechargeXinMo();
    return {
      bar: {
        name: '心魔值',
        left: Math.min(generalHalls.curXinMoValue, most),
        most,
        // What grows in his heart closes the halls to him.
        isFine: generalHalls.curXinMoValue < most,
        ...(canRaise && { buy: () => calm(most) }),
      },
      lines: [Lang.getId(Text.STORY), Lang.getId(Text.DROPS)],
      items: rewardCells(hall?.gift),
    };
  }

  override onResize(width: number, height: number): void {
    super.onResize(width, height);
    gd.player.sendNotif(Notif.SCENE);
  }
}

/** Lowers the demon value, or leads to where it may grow. */
function calm(most: number): void {
  const { generalHalls, bag } = gd;
  if (generalHalls.isLianYaoHuPrivilege()) {
    uim.show(STORE, new UIData(null, RECHARGE));
  } else if (generalHalls.curXinMoValue === 0) ncm.err('当前无需使用');
  else if (bag.getCount(CALM, true) === 0) gd.using.showLack(CALM);
  else {
    const rest = Math.min(generalHalls.curXinMoValue, most) / 10;
    uim.show(USE_MANY, new UIData(CALM, cm.global[Global.CALMING]?.value ?? '', rest));
  }
}
