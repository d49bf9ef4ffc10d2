import { AutoFight } from '#data/world/ArpgInstanceData';
import { Html } from '#logic/Html';
import { Lang } from '#logic/Lang';
import { fields, numberAt } from '#logic/text/joined';
import { cm, gd, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import { eventTime } from '#ui/units/panels/ends';
import { good, type Line } from '#ui/units/panels/PanelLine';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';
import { guildName } from './ranks';
import { YulanType } from './YulanCommonDialog';

const PRIZES = 763;
const EVENT = 9;
/** The settings that tell where flag and palace stand: x, y and the words of the way there. */
const Goal = { FLAG: 42889, PALACE: 46204 } as const;
const Holder = { SOMEBODY: 2617, NOBODY: 2618 } as const;

/** Who holds the castle that servers fight for, in words. */
function holderText(): string {
  const { sid = 0, unionName = '' } = gd.kuafusbk.kfSbkDefenceInfo ?? {};
  if (!unionName) return Lang.getId(Holder.NOBODY);
  return Lang.getId(Holder.SOMEBODY)
    .split('{H}')
    .join(Html.escape(guildName(sid, unionName)));
}

/** The siege between servers: what stands, what returns when, and the way there. */
export class H5HomeSBCCtrl1 extends SidePanel {
  protected override subjects = () => [gd.kuafusbk, gd.serv];

  protected override content(): PanelContent {
    return {
      title: '神兵城争夺',
      prizes: () => uim.showOrHide(PRIZES, new UIData(YulanType.shenbingcheng)),
      lines: [eventTime(EVENT), ...this.goal(), ...this.bosses(), holderText()],
    };
  }

  /** The flag, and once it has fallen the palace. */
  private goal(): Line[] {
    const { kfSbkMapInfo, kfSbkDefenceInfo, kfSbkQiziDie } = gd.kuafusbk;
    const isOpen = kfSbkQiziDie || !!kfSbkDefenceInfo?.openPalace;
    const spot = cm.global[isOpen ? Goal.PALACE : Goal.FLAG]?.value;
    const fight = () => gd.arpgInst.setAutoFight(AutoFight.FIGHT);
    const go = () =>
      gd.map.gotoStagePoint(numberAt(spot, 0), numberAt(spot, 1), gd.map.curMapId, true, false, fight);
    const way = { text: fields(spot).at(-1) ?? '', value: good('前往'), go };
    if (isOpen || !kfSbkMapInfo) return [way];
    const until = kfSbkMapInfo.flagTime.toNumber() / 1000;
    return [{ text: '旗帜刷新倒计时', until, over: good('旗帜已刷新') }, way];
  }

  private bosses(): Line[] {
    const { kfSbkMapInfo: info } = gd.kuafusbk;
    if (!info) return [];
    if (info.allKill) return [{ text: '已击杀全部Boss' }];
    return [{ text: 'Boss刷新倒计时', until: info.bossTime.toNumber() / 1000, over: good('已刷新') }];
  }
}
