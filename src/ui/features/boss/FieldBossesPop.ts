import { Die, type Mapplayinfo } from '#data/boss/BossData';
import { checkCondition } from '#logic/conditions/check';
import { serverNow } from '#logic/time/server';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, uim } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { UIData } from '#ui/framework/UIData';
import { headOf } from '#ui/units/bosses/BossRow';

const [CHALLENGES, LIST] = [854, 744];

export const isOpen = ({ mapcfg }: Mapplayinfo): boolean => checkCondition(mapcfg.condition);

/** The bosses of a kind of map: those that the hero may challenge first, and of them the living. */
export function fieldBosses(kind: number): Mapplayinfo[] {
  const all = gd.boss.getBossListByType(kind);
  const open = all
    .filter(isOpen)
    .toSorted((a, b) => a.dieState - b.dieState || a.mapcfg.sort - b.mapcfg.sort);
  return [...open, ...all.filter((boss) => !isOpen(boss))];
}

/** The server second at which it returns; 0 for one that lives. */
export const returnOfField = ({ mapcfg, dieState }: Mapplayinfo): number =>
  dieState === Die.ALIVE ? 0 : Math.ceil(serverNow() / 1000) + (gd.boss.arpgBossTimeDic[mapcfg.id] ?? 0);

/** How a boss stands: its health, whose it is, and who fights for it. A tap turns to it. */
class FieldBossLine extends skinned(ItemRenderer<Mapplayinfo>, 'FieldBossLineSkin') {
  constructor() {
    super();
    this.cursor = 'pointer';
    onTap(this, () => {
      if (!this.data) return;
      uim.hide(LIST);
      uim.show(CHALLENGES, new UIData(this.data.mapcfg.id));
    });
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    const { mapcfg, hp, hpTotal, ownerName, num, dieState } = this.data;
    const row = cm.monster[mapcfg.monsterId];
    this.img_head.source = headOf(mapcfg.monsterId);
    this.txt_name.text = row?.name ?? '';
    this.txt_level.text = `${row?.showLevel ?? 0}级`;
    this.txt_owner.text = ownerName || '无';
    this.txt_num.text = `${num}人`;
    this.bar.labelFunction = () => '';
    this.bar.value = dieState === Die.ALIVE && hpTotal > 0 ? hp / hpTotal : 0;
    this.txt_return.show(returnOfField(this.data));
  }
}

/** All bosses of the fields at a glance: `new UIData(kind)`, a kind of map. */
export class FieldBossesPop extends skinned(PopUpBase<number>, 'FieldBossesPopSkin') {
  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = FieldBossLine;
  }

  protected override subjects = () => [gd.boss];

  protected override draw(): void {
    const bosses = fieldBosses(this.opd.data ?? gd.boss.Boss_page_Yw);
    this.list.show(bosses);
    this.txt_none.visible = bosses.length === 0;
  }
}
