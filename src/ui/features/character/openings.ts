/*
 * Sets up the game data for three character windows. The first setup dresses the hero and the
 * other fills `gd.viewed` with a player to look at.
 */
import { items } from '../../../../tests/harness/bag';
import { dress, of, type Openings } from '../../../../tests/harness/opening';
import { ChatModel } from '#net/models/ChatModel';
import { gd } from '#registry';
import { blankReply } from '../../../../sandbox/server/blank';

const own = () => {
  dress();
  gd.serv.openDay = 9;
  gd.zuoqi.zuoqiInfo.cfgId = 2;
  return of(null);
};

/** Another player to look at, with some of everything. */
export const view = () => {
  const gear = {
    1: 11012,
    4: 10042,
    5: 11052,
    6: 10061,
    7: 10071,
    701: 70101,
    332: 33003,
    337: 33008,
    534: 53401,
    41: 14041,
  };
  // Integer keys are enumerated in ascending order by `values` and `keys` alike, so position `i`
  // pairs each piece with its own slot, although 701 is written before 332.
  const pieces = items(...Object.values(gear));
  const equipItemBeanList = pieces.map((piece, i) => {
    const index = Number(Object.keys(gear)[i]);
    return { ...piece, index, subtype: index };
  });
  const other = {
    name: '燕十三刀',
    sex: 1,
    career: 1,
    level: 42,
    unionName: '青石行会',
    zhenFaLV: 14,
    zuoQi: 2,
  };
  // `other` is spread last so that its values replace the blank ones.
  gd.viewed.otherPlayer = { ...blankReply(ChatModel, 7), ...other } as never;
  gd.viewed.setOtherPlayerEquip(equipItemBeanList as never);
  gd.serv.openDay = 9;
  return of(null);
};

export const openings: Openings = {
  501: own,
  609: view,
  894: view,
};
