import { Group } from '#platform/ui/Group';
import { BuffRender, type ShownBuff } from './BuffRender';

const STEP = 35;
const PER_LINE = 5;

const keyOf = ({ id, buffId }: ShownBuff): string => (id ? id.toString() : `for ever ${buffId}`);

/** The buffs on somebody, five side by side. Cells stay with their buffs, and close up when one goes. */
export class BuffRow extends Group {
  private readonly cells = new Map<string, BuffRender>();

  /** The buffs that it shows, in their order. */
  get buffs(): ShownBuff[] {
    return Array.from(this.cells.values(), (cell) => cell.data).filter((buff) => buff !== null);
  }

  show(buffs: readonly ShownBuff[]): void {
    const before = new Map(this.cells);
    this.cells.clear();
    for (const buff of buffs) {
      const key = keyOf(buff);
      const cell = before.get(key) ?? this.addChild(new BuffRender());
      before.delete(key);
      cell.data = buff;
      const place = this.cells.size;
      cell.position.set((place % PER_LINE) * STEP, Math.floor(place / PER_LINE) * STEP);
      this.cells.set(key, cell);
    }
    for (const gone of before.values()) gone.dispose();
  }
}
