import { Lang } from '#logic/Lang';
import { DuplicateModel } from '#net/models/DuplicateModel';
import { MapModel } from '#net/models/MapModel';
import { cm, gd, ncm } from '#registry';
import { instanceTime } from '#ui/units/panels/ends';
import { left } from '#ui/units/panels/PanelLine';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';

const [PEACE, ATTACK_ALL] = [0, 4];
const OVER = 7;
const LAST_WAVE = 6;
const WAVES = 39516;
const STORY = 3301;

/** True and false monkey kings: how many are left, and who carries the fire. */
export class H5FireMonkeyCtrl extends SidePanel {
  protected override subjects = () => [gd.bossMaps, gd.running];

  /** Where the hero has come to, and how he fights afterwards. */
  private came?: { map: number; mode: number };

  override refr(): void {
    const { fightModel } = gd.arpgInst;
    // Who was lost here and comes back strikes at everyone already.
    this.came ??= { map: gd.map.curMapId, mode: fightModel === ATTACK_ALL ? PEACE : fightModel };
    MapModel.ins().send29(ATTACK_ALL);
  }

  /** Nobody shall strike at everyone in town because he has been here. */
  protected override closed(): void {
    const { came } = this;
    if (!came || gd.map.curMapId === came.map) return;
    delete this.came;
    if (gd.arpgInst.fightModel === ATTACK_ALL) MapModel.ins().send29(came.mode);
  }

  protected override content(): PanelContent {
    const info = gd.bossMaps.fireMonkeyInfo;
    if (!info) return {};
    const { wave = 0, monsterNum = 0 } = gd.running.monsterWaveInfo ?? {};
    const isOver = info.wave === OVER;
    const king = isOver || info.realMonsterState ? '真美猴王已被击杀' : '真美猴王尚未被击杀';
    return {
      title: '真假美猴王',
      lines: [
        {
          text: '当前波次：',
          value: `${Math.min(LAST_WAVE, wave || 1)}/${cm.global[WAVES]?.value ?? LAST_WAVE}`,
        },
        { text: '剩余美猴王数量：', value: `${left(monsterNum)}/50` },
        instanceTime('副本倒计时：'),
        king,
        isOver ? { text: '真假美猴王活动已结束', go: takeFire } : Lang.getId(STORY),
      ],
      acts: [{ caption: '离开', run: () => DuplicateModel.ins().send3() }],
    };
  }
}

/** Who has the fire keeps it; others may try to take it. */
function takeFire(): void {
  const owner = gd.bossMaps.fireMonkeyInfo?.buffOwner;
  if (!owner || owner.isZero()) return;
  if (owner.equals(gd.player.uid)) ncm.err('您是当前的拥有者');
  else DuplicateModel.ins().send63();
}
