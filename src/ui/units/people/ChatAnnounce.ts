/*
 * Turns the text of a tapped link into an action. `onLink` brings the spellings of a link to one
 * form, splits it at "|" and hands the parts after the first to the entry of `kinds` that the
 * first one names. The point of the tap goes along for what opens beside it, a menu or a tooltip.
 */
import type { PointData } from 'pixi.js';
import { GridFactory } from '#logic/items/GridFactory';
import { travel } from '#logic/links';
import { goTo } from '#logic/maps/meeting';
import { DeliverModel } from '#net/models/DeliverModel';
import { EquipModel } from '#net/models/EquipModel';
import { Long } from '#platform/Long';
import { cm, gd, ncm, uim } from '#registry';
import { openCellTip } from '#ui/framework/cells/cellTip';
import { UIData } from '#ui/framework/UIData';
import { openMenu } from '../common/openMenu';
import { actsWith } from './actsWith';

const WORN_PIECE = 1;

type Follow = (parts: readonly string[], point: PointData) => void;

/** Links in texts, "kind|…", by their kind. One line a kind. */
const kinds: Readonly<Record<string, Follow>> = {
  // A name may hold "|" itself: "user|12|a|b" gives the id 12 and the name "a|b".
  user: ([id = '', ...name], point) => {
    if (!/^\d+$/.test(id)) return;
    const person = { uid: Long.fromString(id), name: name.join('|') };
    openMenu(actsWith(person, '查看信息', '私聊', '添加好友', '邀请组队', '邀请入会', '拉黑'), point);
  },
  open: ([id, ...args]) => {
    // Numbers are passed as numbers, the rest as text: "open|12|3||a" gives 3, "" and "a". Without
    // its own check the empty part would become 0.
    const given = args.map((arg) => (arg === '' || Number.isNaN(Number(arg)) ? arg : Number(arg)));
    uim.show(Number(id), new UIData(null, ...given));
  },
  // "item|1|slot|unique id" is a piece that somebody wears, "item|kind|id" an item as such.
  item: ([kind, id, uniqueId], { x, y }) => {
    if (Number(kind) === WORN_PIECE && uniqueId)
      EquipModel.ins().send16(Long.fromString(uniqueId), Number(id));
    else if (cm.item[Number(id)])
      openCellTip(GridFactory.createItemGridVo(Number(id), null, 1), { xx: x, yy: y, x });
  },
  deliver: ([id, npc]) => {
    // Without an NPC, or with 0, the hero just travels.
    if (!Number(npc)) return void travel(Number(id));
    gd.arpgInst.findNPCid = Number(npc);
    DeliverModel.ins().send1(Number(id));
  },
  position(place) {
    const [mapId = 0, x = 0, y = 0] = place.map(Number);
    if (!goTo({ mapId, x, y })) ncm.err(`目标在${cm.map[mapId]?.name ?? '别的地图'}，先去那里吧`);
  },
};

/** What tapped links in chat lines, mails and tooltips do. */
export const ChatAnnounce = {
  onLink(link: string, point: PointData = { x: uim.stageWidth / 2, y: uim.stageHeight / 2 }): void {
    // Some tables name an item as "name#item_tips#id".
    const named = /^[^#|]+#item_tips#(\d+)$/.exec(link)?.[1];
    // "a#item_tips#7" becomes "item|0|7"; the 0 keeps it from being read as a worn piece.
    const [kind = '', ...parts] = (named ? `item|0|${named}` : link.replace(/^event:/, '')).split('|');
    kinds[kind]?.(parts, point);
  },
};
