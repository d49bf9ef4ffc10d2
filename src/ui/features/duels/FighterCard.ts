import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { clock } from '#platform/services/Clock';
import type { Label } from '#platform/ui/Label';
import type { Picture } from '#platform/ui/Picture';

/** Somebody who fights, or the place that waits for him. */
export interface Fighter {
  name: string;
  job?: number;
  sex?: number;
  own?: boolean;
  /** Somebody is looked for: heads run past. */
  searching?: boolean;
  /** Below his name: his rank, his share of victories, what he has done. */
  note?: string;
  /** A word over his head: "MVP". */
  mark?: string;
  /** Which side has won; none before the end. */
  won?: boolean;
}

const EMPTY = '虚位以待';
const CAREERS = 3;
/** Milliseconds for which a head stays while somebody is looked for. */
const PACE = [200, 400] as const;

export const vacant = (searching = false): Fighter => ({ name: EMPTY, searching });

/** A fighter with his head. It fills what its skin has: `<List name="team" itemRendererSkinName="MatchCardSkin"/>`. */
export class FighterCard extends ItemRenderer<Fighter> {
  declare readonly img_head?: Picture;
  declare readonly txt_name?: Label;
  declare readonly txt_note?: Label;
  declare readonly txt_mark?: Label;
  /** Darker for who has lost. */
  declare readonly img_ground?: Picture;
  private endSearch: (() => void) | undefined;
  private head = 0;

  protected override dataChanged(): void {
    if (!this.data) return;
    const { name, job, sex, own = false, searching = false, note = '', mark = '', won } = this.data;
    if (this.txt_name) {
      this.txt_name.textStyle = own ? 'good' : 'heading';
      this.txt_name.text = name;
    }
    if (this.txt_note) this.txt_note.text = searching ? '寻找中…' : note;
    if (this.txt_mark) {
      this.txt_mark.text = mark;
      this.txt_mark.visible = mark !== '';
    }
    if (this.img_ground) this.img_ground.source = won === false ? 'panel_dark' : 'panel_light';
    if (searching) return this.search();
    this.endSearch?.();
    this.endSearch = undefined;
    if (this.img_head) {
      this.img_head.source = job === undefined ? '' : `bg_head_portrait_${job || 1}_${sex || 1}`;
      this.img_head.alpha = 1;
    }
  }

  private search(): void {
    if (this.endSearch || !this.img_head) return;
    const next = (): void => {
      // Never the same head twice in a row.
      this.head = (this.head + 1 + Math.floor(Math.random() * (2 * CAREERS - 1))) % (2 * CAREERS);
      const [job, sex] = [(this.head % CAREERS) + 1, Math.floor(this.head / CAREERS) + 1];
      if (this.img_head) {
        this.img_head.source = `bg_head_portrait_${job}_${sex}`;
        this.img_head.alpha = 0.55;
      }
      const [least, most] = PACE;
      this.endSearch = clock.after(least + (most - least) * Math.random(), next, this);
    };
    next();
  }
}
