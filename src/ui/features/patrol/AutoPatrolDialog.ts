import type { RowOf } from '#config/tables';
import { AutoPatrolType } from '#data/idle/AutoPatrolData';
import { checkCondition } from '#logic/conditions/check';
import { AutopatrolModel } from '#net/models/AutopatrolModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, uim } from '#registry';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';
import { PopUpBase } from '#ui/framework/PopUpBase';
import type { PatrolSlot } from './AutoPatrolRender';

type PatrolMap = RowOf<'patrolMap'>;
/** Maps that belong together, for a place in the round. */
interface PatrolPage {
  cfgId: number;
  maps: readonly PatrolMap[];
}

const MAP_CHOICE = 911;
const [ROW, GAP] = [35, 10];
/** Rows that stay above the chosen one. */
const ABOVE = 3;
const TALLEST = 165;

/** Chooses the map for a place in the patrol's round. */
export class AutoPatrolDialog extends skinned(PopUpBase<PatrolSlot>, 'AutoPatrolDialogSkin') {
  protected override createBlackRect(): void {
    this.addBackdrop(0.35);
  }

  protected override myCreated(): void {
    this.list.itemRenderer = AutoPatrolDialogRender;
  }

  override refr(): void {
    const { cfgId = 0, xunhangId = 0 } = this.opd.data ?? {};
    const pages = Object.values(cm.patrolMaps[AutoPatrolType.map] ?? {})
      .map((rows): PatrolPage => ({ cfgId, maps: rows.filter((row) => checkCondition(row.conditions)) }))
      .filter(({ maps }) => maps.length > 0);
    const held = pages.findIndex(({ maps }) => maps.some(({ id }) => id === xunhangId));
    const index = held < 0 ? pages.length - 1 : held;
    this.list.dataProvider = pages;
    this.list.selectedIndex = index;
    const before = Math.max(0, index - ABOVE);
    this.scroller.scrollTo({ v: ROW * before + GAP * Math.max(0, before - 1) });
  }
}

/** Maps that belong together. They show while their row is the chosen one. */
export class AutoPatrolDialogRender extends skinned(
  ItemRendererBase<PatrolPage>,
  'AutoPatrolDialogRenderSkin',
) {
  protected override toInitUIInfo(): void {
    this.img_arrow.origin.set(this.img_arrow.width / 2, this.img_arrow.height / 2);
    this.list_map.itemRenderer = PatrolMapRender;
  }

  protected override toInitDataBase(): void {
    const { cfgId, maps } = this.data!;
    this.txt_name.text = maps[0]?.pageName;
    this.list_map.dataProvider = maps.map((map) => ({ cfgId, map }));
    this.scr_map.height = Math.min(TALLEST, this.list_map.height);
    this.setSelected(this.selected);
  }

  protected override setSelected(on: boolean): void {
    this.scr_map.visible = on;
    this.height = on ? ROW + this.scr_map.height : ROW;
    this.img_arrow.angle = on ? 90 : 0;
  }
}

/** A map to patrol. Those that are in the round already are ticked. */
export class PatrolMapRender extends skinned(
  ItemRendererBase<{ cfgId: number; map: PatrolMap }>,
  'PatrolMapSkin',
) {
  protected override toInitUIInfo(): void {
    // A map that is in the round already moves to this place.
    onTap(this.btn_map, () => this.choose());
  }

  protected override toInitDataBase(): void {
    const { map } = this.data!;
    this.btn_map.label = map.name;
    this.btn_map.selected = gd.autopatrol.checkMap(map.id);
  }

  private choose(): void {
    const { cfgId, map } = this.data!;
    AutopatrolModel.ins().send2(cfgId, map.id);
    uim.hide(MAP_CHOICE);
  }
}
