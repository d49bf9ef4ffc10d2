/*
 * Shows which servers are joined at the rift, the stamina gift, the first reward and a map that
 * opens over the page. `refr` picks the place and sends two requests, while `draw` only reads what
 * `gd.kuafu` holds at that moment. The chosen place decides the text, the reward, the target of
 * the journey and the map. Places without a server travel through the list as the number 0.
 */
import { ResUrl } from '#config/ResUrl';
import { checkCondition } from '#logic/conditions/check';
import { Global } from '#logic/globals';
import { Html } from '#logic/Html';
import { challenge } from '#logic/links';
import { fieldFor } from '#logic/maps/battlefields';
import { CrossModel } from '#net/models/CrossModel';
import { CrossyijiModel } from '#net/models/CrossyijiModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { TileLayout } from '#platform/ui/layout/TileLayout';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { Vars } from '#platform/Vars';
import { cm, gd } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { rules } from '#ui/units/common/rules';
import type { MapMark } from '#ui/units/MapMarkers';
import { MapScale } from '#ui/units/MapScale';
import { rewardCells } from '#ui/units/rewardCells';
import { pointMark } from '../worldmap/marks';
import { chooseField } from './chooseField';

const RULES = 2662;
const MAP_PICTURE = 7;
/**
 * Numbers of places round the rift. `draw` halves them into columns, so they must stay even.
 */
const [FEW, MANY] = [4, 8];
const TAKEN = 1;

/** A server of the group, or a free place in it. */
class ServerRow extends skinned(ItemRenderer<number>, 'RiftServerSkin') {
  protected override dataChanged(): void {
    // Zero, or no data at all, means a free place, which gets the hint text and no light.
    const server = this.data ?? 0;
    this.txt_name.text = server ? `S.${server}` : '未连接到次元裂缝';
    this.txt_name.textStyle = server ? 'good' : 'hint';
    this.img_light.visible = server > 0;
  }
}

/** The rift between servers: who is joined, the stamina of the day, and the map behind it. */
export class KuafuChiBiZhiZhanPanel extends skinned(UIBase<number>, 'KuafuChiBiZhiZhanPanelSkin') {
  protected override subjects = () => [gd.kuafu];
  /**
   * The size of the picture is taken once, as the page is built, so `img_map` must exist by then.
   */
  private readonly mapScale = new MapScale(this.img_map.width, this.img_map.height);

  private get kind(): number {
    return Number(this.opd.data ?? 0);
  }

  /** The place that is chosen. */
  private get row() {
    // Until a place is chosen, the kind itself serves as the row key.
    return cm.kuafuzhanchang[this.places.chosen ?? this.kind];
  }

  protected override myCreated(): void {
    super.myCreated();
    this.servers.itemRenderer = ServerRow;
    rules(this.btn_help, RULES);
    onTap(this.btn_get, () => CrossyijiModel.ins().send3());
    onTap(this.txt_go, () => challenge(this.row?.deliverid));
    onTap(this.txt_look, () => this.showMap());
    onTap(this.txt_back, () => (this.grp_map.visible = false));
    this.grp_map.visible = false;
    this.own(this.places.onChoose(() => this.redraw()));
  }

  override refr(): void {
    super.refr();
    // Each run replaces an earlier choice of the player with the place that `fieldFor` gives for
    // the kind.
    this.places.chosen = fieldFor(this.kind)?.id;
    CrossModel.ins().send1();
    CrossyijiModel.ins().send4();
  }

  protected override draw(): void {
    chooseField(this.places, this.kind);
    const { bossList, tiliState } = gd.kuafu;
    // The own server is taken out of the list and put in front, so it shows once and first: own 5
    // with 7, 5, 9 gives 5, 7, 9. Ids that are not above 0 are dropped, because 0 marks a free
    // place.
    const others = bossList.map(({ sid }) => sid).filter((sid) => sid !== Vars.serverid);
    const joined = [Vars.serverid, ...others].filter((sid) => sid > 0);
    // This asks the list as it came, since the own server can stand in `joined` even when the list
    // is empty.
    const isJoined = bossList.length > 0;
    // Four servers still fit the small ring; five give eight places in four columns with the
    // narrow gap, three of them free. Beyond eight, the rest is not shown.
    const places = joined.length > FEW ? MANY : FEW;
    // They stand round the rift.
    const horizontalGap = places > FEW ? 10 : 170;
    this.servers.layout = new TileLayout({ columns: places / 2, horizontalGap, verticalGap: 170 });
    this.servers.show(Array.from({ length: places }, (_, i) => joined[i] ?? 0));
    this.txt_go.enabled = isJoined;
    this.txt_go.label = isJoined ? '立即前往' : '暂未连接跨服';
    this.grp_tili.visible = checkCondition(cm.global[Global.RIFT_STAMINA_OPEN]?.value);
    // The button stays for each state but the taken one, while its dot appears at state 0 alone.
    this.btn_get.visible = tiliState !== TAKEN;
    this.img_taken.visible = tiliState === TAKEN;
    this.updateHint(this.btn_get, tiliState === 0);
    this.txt_desc.textFlow = Html.toEle(this.row?.tips);
    this.item.data = rewardCells(this.row?.itemid)[0] ?? null;
  }

  private showMap(): void {
    this.grp_map.visible = true;
    const map = cm.map[cm.deliver[this.row?.deliverid ?? 0]?.toMapId ?? 0];
    if (!map) return;
    this.img_map.source = ResUrl.url(map.img, MAP_PICTURE);
    // The scale must enter the map before the marks are made, because both kinds of marks are
    // placed through it.
    this.mapScale.enter(map);
    this.marks.show([...this.monsters(map.id), ...this.signs(map.id)]);
  }

  private monsters(mapId: number): MapMark[] {
    // Spawns with `shielding` 1 are kept off the map.
    const spawns = (cm.mongen[mapId] ?? []).filter(({ shielding }) => shielding !== 1);
    return spawns.map(({ x, y, mid }) => {
      const name = cm.getMonsterConfig(mid)?.name ?? '';
      return { picture: 'icon_map_monster_02', width: 30, height: 28, at: this.mapScale.ofCell(x, y), name };
    });
  }

  private signs(mapId: number): MapMark[] {
    const points = (cm.minimap[mapId] ?? []).filter(({ condition }) => checkCondition(condition));
    // A point for which `pointMark` gives nothing becomes an empty list, and `flatMap` drops it.
    return points.flatMap((point) => pointMark(point, this.mapScale) ?? []);
  }
}
