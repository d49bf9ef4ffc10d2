import { List } from '#platform/controls/List';
import { ColumnLayout } from '#platform/ui/layout/LinearLayout';
import { skinned } from '#platform/ui/skin/skinned';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';
import { ViewHint } from '#ui/framework/ViewHint';
import { ScrollerLabel } from '#ui/framework/widgets/ScrollerLabel';
import type { Choice } from '../common/ChoiceTabs';

/** A heading with what folds out below it. */
export interface Fold extends Choice {
  entries: readonly Choice[];
}

interface Line extends Choice {
  fold: Fold;
  isHeading: boolean;
  open: boolean;
  chosen: boolean;
}

/** A heading, or an entry below it. */
class FoldRow extends skinned(ItemRendererBase<Line>, 'FoldRowSkin') {
  private readonly running = new ScrollerLabel(this.labelDisplay, this.rect);
  private readonly dots = new ViewHint();

  protected override toInitUIInfo(): void {
    this.cursor = 'pointer';
    this.own(() => this.dots.dispose());
  }

  protected override toInitDataBase({ name, dot = false }: Line): void {
    this.running.text = name;
    this.dots.updateHint(this, dot, 8, 2);
  }

  /** How it looks follows from its line, not from the list. */
  protected override setSelected(): void {
    if (!this.data) return;
    const { isHeading, open, chosen } = this.data;
    this.currentState = isHeading ? (open ? 'open' : 'folded') : chosen ? 'chosen' : 'entry';
  }
}

const litOrFirst = <T extends Choice>(choices: readonly T[] = []): T | undefined =>
  choices.find(({ dot }) => dot) ?? choices[0];

/**
 * Headings of which one is open, with its entries below it. The open heading and the chosen entry are kept by their keys,
 * which therefore belong to one thing, also when other headings show:
 * when the entry is gone, one with a red dot under its heading takes its place, or else the first. Only the player's
 * choice calls `onChoose`.
 */
export class FoldList extends List<Choice> {
  private folds: readonly Fold[] = [];
  private openKey: number | undefined;
  private key: number | undefined;
  /** The player has closed the heading of what is chosen. */
  private folded = false;

  constructor() {
    super(new ColumnLayout({ gap: 3 }));
    this.itemRenderer = FoldRow;
    this.onItemTap(({ item }) => this.follow(item as Line));
  }

  /** `open` is the heading to open; else it stays as it is. */
  showFolds(folds: readonly Fold[], open?: number): void {
    this.folds = folds;
    const fold = folds.find(({ key }) => key === (open ?? this.openKey)) ?? litOrFirst(folds);
    if (open !== undefined || fold?.key !== this.openKey) this.folded = false;
    if (fold?.key !== this.openKey) this.key = undefined;
    this.openKey = fold?.key;
    if (fold?.entries.some(({ key }) => key === this.key)) return this.draw();
    this.chosen = litOrFirst(fold?.entries)?.key;
  }

  /** The key of the chosen entry; none without entries. */
  get chosen(): number | undefined {
    return this.key;
  }

  /** Chooses an entry under the open heading, and scrolls to it. */
  set chosen(key: number | undefined) {
    this.key = key;
    this.draw();
    this.reveal(this.dataProvider?.source.findIndex((line) => (line as Line).chosen));
  }

  /** Returns the way to stop listening. */
  onChoose(handler: (key: number) => void): () => void {
    this.on('choose', handler);
    return () => void this.off('choose', handler);
  }

  private follow({ fold, key, isHeading }: Line): void {
    const isOther = isHeading ? fold.key !== this.openKey : key !== this.key;
    if (isHeading) {
      this.folded = !isOther && !this.folded;
      this.openKey = fold.key;
      if (isOther) this.key = litOrFirst(fold.entries)?.key;
    } else this.key = key;
    this.draw();
    if (isOther && this.key !== undefined) this.emit('choose', this.key);
  }

  private draw(): void {
    const lines = this.folds.flatMap((fold): Line[] => {
      const open = fold.key === this.openKey && !this.folded;
      const entries = open ? fold.entries : [];
      return [
        { ...fold, fold, open, isHeading: true, chosen: false },
        ...entries.map((entry) => ({
          ...entry,
          fold,
          open,
          isHeading: false,
          chosen: entry.key === this.key,
        })),
      ];
    });
    this.show(lines);
  }
}
