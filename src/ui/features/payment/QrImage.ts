import { Graphics } from 'pixi.js';
import { qrCode } from '#platform/services/qrCode';
import { Group } from '#platform/ui/Group';

/** Squares that must stay free round a code. */
const BORDER = 4;

/** A text as a code to scan, on white paper that fills the box. */
export class QrImage extends Group {
  private readonly ink = this.addChild(new Graphics());
  private shown = '';

  show(text: string): void {
    if (text === this.shown) return;
    this.shown = text;
    this.ink.clear();
    if (text) void this.write(text);
  }

  private async write(text: string): Promise<void> {
    const rows = await qrCode(text);
    if (this.destroyed || text !== this.shown) return;
    const side = Math.min(this.width, this.height);
    // Whole pixels, or thin lines run through it.
    const square = side / (rows.length + 2 * BORDER);
    this.ink.rect(0, 0, side, side).fill(0xffffff);
    rows.forEach((row, y) =>
      row.forEach((isDark, x) => {
        if (isDark) this.ink.rect((x + BORDER) * square, (y + BORDER) * square, square + 0.2, square + 0.2);
      }),
    );
    this.ink.fill(0x000000);
  }
}
