import { Notif } from '#data/Notif';
import { gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { MapPanel } from './MapPanel';

/** The world map: a large picture of the map that the hero is on. */
export class MiniMapPop extends PopCommon {
  override radioName = ['小地图'];
  override pages = [MapPanel];

  override refr(): void {
    super.refr();
    this.bindSubject(gd.arpgInst);
  }

  override update(id: number): void {
    if (id !== Notif.MAP) return;
    this.dropPage();
    this.onRadioSelected(0);
  }
}
