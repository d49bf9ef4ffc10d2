import { TongtianroadModel } from '#net/models/TongtianroadModel';
import { gd, uim } from '#registry';
import { Control } from './Control';

/** The result window of each kind of map. */
const Tower = { map: 85, window: 891 } as const;
const Realm = { map: 93, window: 893 } as const;

/** The climbing towers and the formation realm. */
export class TongTianRoadControl extends Control {
  constructor() {
    super();
    this.pass(TongtianroadModel, 'tongtianroad', { 4: 'updateInfo' });
    this.pass(TongtianroadModel, 'zhenfamijing', { 8: 'updateZhenFaMiJingData' });
    this.on(TongtianroadModel, {
      5: (result) => showResult(Tower, result),
      11: (result) => showResult(Realm, result),
    });
  }
}

/** Only who is still there sees the result. */
function showResult({ map, window }: { map: number; window: number }, result: object): void {
  if (gd.map.config.cls === map) uim.show(window, { data: result, args: [] });
}
