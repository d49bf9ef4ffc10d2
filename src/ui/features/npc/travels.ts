/** Where NPCs take the hero. */
import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { getDiscontentCondition } from '#logic/conditions/show';
import { nameOf } from '#logic/items';
import { checkCostItems1 } from '#logic/items/costs';
import { travel } from '#logic/links';
import { itemCount } from '#logic/text/items';
import { numbers } from '#logic/text/joined';
import { CrossShabakeModel } from '#net/models/CrossShabakeModel';
import { DuplicateModel } from '#net/models/DuplicateModel';
import { PvpShabakeModel } from '#net/models/PvpShabakeModel';
import { ShobakModel } from '#net/models/ShobakModel';
import { cm, gd, NpcDialogManager, ncm, uim } from '#registry';
import { NpcId } from '#ui/framework/NpcId';
import { checkShowNpcPropAccessDialog } from './itemAccess';
import type { NpcRow } from './NpcDialogBase';
import { barrierOf } from './barriers';
import type { NpcOption } from './OptionRow';

type Destination = RowOf<'deliver'>;

/** Leads into the palace of the castle that servers fight for. */
const PALACE_GATE = 77006;
const GUILD_WINDOW = 506;
const CASTLE_MAP = 1026;
/** In town the herald and the statue of its lord lead to the castle. */
const [STATUE, HERALD] = [2097, 2098];
/** Windows from which one travels, too. */
const BEHIND = [617, 698];

/** Castles are for guilds: who has none finds one first. */
function toCastle(): void {
  if (!gd.union.haveUnion) uim.show(GUILD_WINDOW);
  gd.inst.sendReqEnterArpgMapMessaged(CASTLE_MAP);
}

/** NPCs whose way is not that of the destination's row. */
const ownWays: Readonly<Record<number, (deliverId: number, npc: NpcRow) => void>> = {
  [NpcId.kuafuqxzl]: () => PvpShabakeModel.ins().send10(),
  [NpcId.sbkhg]: (deliverId) => ShobakModel.ins().send14(deliverId),
  [NpcId.tujianNpc]: (_, { duplicateId }) => DuplicateModel.ins().send2(Number(duplicateId)),
  [NpcId.SBKEntrance]: toCastle,
  [STATUE]: toCastle,
  [HERALD]: toCastle,
  [PALACE_GATE]: (deliverId) => CrossShabakeModel.ins().send8(gd.player.uid, deliverId),
};

/** Sets out for a destination. Says whether the hero is on his way. */
export function depart(npc: NpcRow, deliverId: number): boolean {
  const way = ownWays[npc.id];
  if (way) way(deliverId, npc);
  else if (!travel(deliverId)) return false;
  for (const id of BEHIND) uim.hide(id);
  return true;
}

/** What is missing for a destination that the NPC's `depart` would refuse; empty when nothing is. */
export function missingFor(npc: NpcRow, deliverId: number): string {
  return ownWays[npc.id] ? '' : (barrierOf(cm.deliver[deliverId]) ?? '');
}

/** The destinations that an NPC's row lists. */
export const destinations = ({ deliver }: NpcRow): Destination[] =>
  numbers(deliver).flatMap((id) => cm.deliver[id] ?? []);

/** Why the way is barred; nothing when it isn't. */
function refusal(npc: NpcRow, { condition }: Destination): string | undefined {
  if (!checkCondition(condition)) return getDiscontentCondition(condition);
  const { kfSbkQiziDie, kfSbkDefenceInfo } = gd.kuafusbk;
  return npc.id === PALACE_GATE && !kfSbkQiziDie && !kfSbkDefenceInfo?.openPalace ? '旗帜未摧毁' : undefined;
}

/** The fare that the player can't pay. On his own map the hero walks. */
export function owed({ cost, toMapId }: Destination): string | undefined {
  const fare = toMapId === gd.map.curMapId ? undefined : itemCount(cost);
  return fare && !checkCostItems1(cost, true) ? `要${fare.count}个${nameOf(fare.itemId)}` : undefined;
}

/** A destination that tells what is missing; the talk ends when the hero sets out. */
export function teleport(npc: NpcRow, row: Destination): NpcOption {
  const missing = refusal(npc, row) ?? owed(row);
  return {
    caption: row.showName,
    hint: row.showText || missing,
    isOpen: missing === undefined,
    run() {
      const reason = refusal(npc, row);
      if (reason !== undefined) {
        ncm.err(reason);
        checkShowNpcPropAccessDialog(row.condition, npc.id);
        return;
      }
      depart(npc, row.id);
      NpcDialogManager?.Instance.closeTip();
    },
  };
}
