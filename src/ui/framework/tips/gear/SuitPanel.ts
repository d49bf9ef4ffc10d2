/*
 * Lays out one suit in a single TipColumn while it is constructed: a title with the share of
 * pieces reached, the named pieces, and in a second section the bonus, coloured by whether count
 * has reached need.
 */
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { inStyle, TipColumn, TipStyle } from '../TipColumn';
import { MISSING, type Suit } from './suits';

const WIDTH = 208;
const COUNTS = 4061;
const BONUS = 4055;

/** What a suit is made of and what it gives, beside the tooltip of a piece. */
export class SuitPanel extends skinned(Component, 'SuitPanelSkin') {
  constructor({ name, count, need, countStyle, pieces, missing = MISSING, bonus, bonusTitle }: Suit) {
    super();
    const column = this.lines.addChild(new TipColumn(WIDTH));
    const share = `(${count}/${need})`;
    if (name) column.title(name + (countStyle ? inStyle(share, countStyle) : share), TipStyle.name);
    const named = pieces.filter((piece) => piece.name);
    column.text(named.map((piece) => inStyle(piece.name, piece.counts ? COUNTS : missing)).join('\n'));
    column.section();
    // Without a bonusTitle the heading is built from the numbers: need 4 and count 2 give
    // 4件套(2/4).
    column.title(bonusTitle ?? `${need}件套${share}`, bonusTitle ? TipStyle.good : BONUS);
    column.text(bonus && inStyle(bonus, count >= need ? TipStyle.good : TipStyle.plain));
  }
}
