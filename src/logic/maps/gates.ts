import type { RowOf } from '#config/tables';
import { cm } from '#registry';

type Point = RowOf<'minimap'>[number];

const GATE = 2;

/** The map behind a gate: gates bear the name of the place to which they lead. */
const mapBehind = (gate: Point): number | undefined =>
  Object.values(cm.deliver).find(({ showName }) => showName === gate.name)?.toMapId;

/** The gate with which the shortest way from one map to another begins. */
export function gateTowards(from: number, to: number): Point | undefined {
  const seen = new Set([from]);
  /** Maps in reach, each with the gate that the hero takes first. */
  let reached: { mapId: number; first?: Point }[] = [{ mapId: from }];
  while (reached.length > 0) {
    const next: typeof reached = [];
    for (const { mapId, first } of reached) {
      for (const gate of cm.minimap[mapId] ?? []) {
        const behind = gate.type === GATE ? mapBehind(gate) : undefined;
        if (!behind || seen.has(behind)) continue;
        if (behind === to) return first ?? gate;
        seen.add(behind);
        next.push({ mapId: behind, first: first ?? gate });
      }
    }
    reached = next;
  }
  return undefined;
}
