/*
 * Draws the casting chart of the chosen relic and offers to cast the chosen node one level
 * further. The node is this page's own state and stays when the relic changes; relic, line and
 * part together look up the present and next rows through castingOf. A tap on a mark sets the node
 * and redraws the step, the figure and the marks.
 */
import { getNewAttr } from '#logic/text/attributeText';
import { HallowsModel } from '#net/models/HallowsModel';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { gd } from '#registry';
import type { Figure } from '#ui/units/growth/FigurePage';
import type { Gains, Step } from '#ui/units/growth/Gains';
import type { GrowthLine } from '#ui/units/growth/GrowthPage';
import { RelicPage } from './RelicPage';

interface Node {
  line: number;
  part: number;
}
/**
 * The same object stands first in NODES, so the comparison by identity in drawKey finds it as the
 * chosen node at the start.
 */
const CENTRE: Node = { line: 0, part: 0 };
/** A centre, and four arms of three that wind about it. */
const NODES: readonly Node[] = [
  CENTRE,
  ...[1, 2, 3, 4].flatMap((line) => [1, 2, 3].map((part) => ({ line, part }))),
];
const STEP = 48;
const TURN = 28;

function placeOf({ line, part }: Node): [x: number, y: number] {
  const angle = ((line * 90 + part * TURN - 45) / 180) * Math.PI;
  const radius = part === 0 ? 0 : STEP * part + 6;
  return [radius * Math.sin(angle), -radius * Math.cos(angle)];
}

const nodeOf = (group: number, { line, part }: Node) => gd.shengqi.castingOf(group, line, part);

const gainsOf = (row: ReturnType<typeof nodeOf>['now']): Gains | undefined =>
  row && { attribute: getNewAttr([row.attribute, row.attributeExtra]) };

/** A node of the chart: the higher, the brighter. */
class CastingNode extends skinned(Component, 'CastingNodeSkin') {}

/** Each relic has a chart of nodes, and each node is cast level by level. */
export class RelicCastingPage extends skinned(RelicPage, 'RelicCastingPageSkin') {
  private node = CENTRE;
  private readonly marks = NODES.map((node) => {
    const mark = this.grp_nodes.addChild(new CastingNode());
    const [x, y] = placeOf(node);
    mark.x = this.grp_nodes.width / 2 + x - mark.width / 2;
    mark.y = this.grp_nodes.height / 2 + y - mark.height / 2;
    onTap(mark, () => {
      this.node = node;
      this.draw();
    });
    return mark;
  });

  protected override lineOf(group: number): GrowthLine {
    return { ...super.lineOf(group), dot: gd.shengqi.castingHint(group) };
  }

  protected override stepOf(group: number): Step {
    const { line, part } = this.node;
    const { now, next } = nodeOf(group, this.node);
    return {
      now: gainsOf(now),
      next: gainsOf(next),
      about: `${group}:${line}:${part}`,
      closed: gd.shengqi.checkIsActivateBySubType(group) ? undefined : '激活圣器后可以神铸',
      deal: {
        caption: '神 铸',
        price: (now ?? next)?.cost,
        dot: gd.shengqi.canCast(group, line, part),
        run: () => HallowsModel.ins().send5(group, line, part),
      },
    };
  }

  protected override figureOf(group: number): Figure {
    const { now, next } = nodeOf(group, this.node);
    const level = now?.level ?? 0;
    const name = `${(now ?? next)?.nameBulid ?? ''}${level}级`;
    return { ...super.figureOf(group), name, stars: level };
  }

  protected override drawKey(group: number): void {
    super.drawKey(group);
    this.marks.forEach((mark, i) => {
      const node = NODES[i]!;
      const { now, next } = nodeOf(group, node);
      mark.currentState = node === this.node ? 'selected' : 'up';
      // Level 3 gives half the light, and a node without a next level shines fully.
      mark.img_light.alpha = next ? (now?.level ?? 0) / 6 : 1;
      mark.txt_level.text = String(now?.level ?? 0);
      // The chosen node has no dot on its mark, as its deal carries it.
      this.updateHint(mark, node !== this.node && gd.shengqi.canCast(group, node.line, node.part));
    });
  }
}
