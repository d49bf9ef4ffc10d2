import { ResUrl } from '#config/ResUrl';
import { AutoPatrolType } from '#data/idle/AutoPatrolData';
import { checkCondition } from '#logic/conditions/check';
import { AutopatrolModel } from '#net/models/AutopatrolModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, uim } from '#registry';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';

const MAP_CHOICE = 911;
const MAP_PICTURE = 7;

/** A place in the patrol's round, and the map that was put into it: a row of `patrolMap`, or 0. */
export interface PatrolSlot {
  cfgId: number;
  xunhangId: number;
}

/** A place in the patrol's round. */
export class AutoPatrolRender extends skinned(ItemRendererBase<PatrolSlot>, 'AutoPatrolRenderSkin') {
  protected override toInitUIInfo(): void {
    onTap(this.btn_add, () => uim.show(MAP_CHOICE, { data: this.data, args: [] }));
    onTap(this.btn_del, () => this.clear());
  }

  protected override toInitDataBase(): void {
    const { cfgId, xunhangId } = this.data!;
    const slots = cm.patrolMaps[AutoPatrolType.xunhang]?.[0];
    const chosen = cm.patrolMap[xunhangId];
    const isOpen = !!chosen && checkCondition(chosen.conditions);
    this.txt_desc.text = slots?.find(({ id }) => id === cfgId)?.name;
    this.txt_map.textStyle = isOpen ? 4013 : 4007;
    this.txt_map.text = isOpen ? `${chosen.page}-${chosen.name}` : '（未选择）';
    this.img_map.source = isOpen ? pictureOf(chosen.param) : null;
    this.btn_del.enabled = isOpen;
    if (xunhangId && !isOpen) this.clear();
  }

  private clear(): void {
    if (this.data?.xunhangId) AutopatrolModel.ins().send3(this.data.cfgId);
  }
}

/** The picture of the map to which a row of `deliver` leads. */
function pictureOf(deliverId: string): string | null {
  const img = cm.map[cm.deliver[Number(deliverId)]?.toMapId ?? 0]?.img;
  return img ? ResUrl.url(img, MAP_PICTURE) : null;
}
