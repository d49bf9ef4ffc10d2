import { cm, gd } from '#registry';
import { know, of, type Openings } from '../../../../tests/harness/opening';

/** A grown hero whose server plays with three others; on every battlefield the first boss has died. */
function visit(): void {
  gd.player.level = 60;
  know('kuafu', { bossList: [1, 2, 3].map((sid) => ({ sid, mapId: 121293 })), tiliState: 0 });
  const now = gd.serv.servertime;
  for (const { mapid, monsterid } of Object.values(cm.kuafuzhanchang)) {
    const ids = monsterid.split(/[#|]/);
    const monsterTimeList = ids.map((id, i) => [id, i === 0 ? now : -1, 14, 13, 1].join('#'));
    gd.inst.monsterPanelInfo2[mapid] = { mapId: mapid, monsterList: [], monsterTimeList };
  }
}

export const openings: Openings = {
  314: () => {
    visit();
    return of(null);
  },
};
