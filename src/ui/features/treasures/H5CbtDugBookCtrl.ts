/*
 * Fills the side panel of a treasure book from the book's id and the list of chests already
 * opened. The row of the next chest decides both the price line and the button for keys, which
 * goes once a known book has no chest left.
 */
import { cm, gd, uim } from '#registry';
import { costText } from '#ui/framework/costState';
import { UIData } from '#ui/framework/UIData';
import { instanceTime, placeName } from '#ui/units/panels/ends';
import type { Line } from '#ui/units/panels/PanelLine';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';

const [REWARDS, BUY] = [648, 711];
const KEYS = { storeId: 3100017, initNum: 1 };

/** The vault of a treasure book: how many chests are open, and what the next one takes. */
export class H5CbtDugBookCtrl extends SidePanel {
  protected override subjects = () => [gd.cangbaotu, gd.bag, gd.running];

  protected override content(): PanelContent {
    const { bookItemid, bookDugIndexs } = gd.cangbaotu;
    return {
      title: placeName(),
      prizes: () => uim.showOrHide(REWARDS),
      lines: [
        { text: '当前已开启宝箱：', value: bookDugIndexs.length },
        ...this.price(),
        instanceTime('副本倒计时：'),
      ],
      acts:
        bookItemid && !this.next ? [] : [{ caption: '购买钥匙', run: () => uim.show(BUY, new UIData(KEYS)) }],
    };
  }

  /** The chest that is still shut. */
  private get next() {
    // Chests count from 1 in the table: with two open, row 3 is next. There is none without a book
    // or after the last chest.
    const { bookItemid, bookDugIndexs } = gd.cangbaotu;
    return cm.baotucost[bookItemid]?.[bookDugIndexs.length + 1];
  }

  private price(): Line[] {
    const { next } = this;
    // No row means that all chests are open only if a book is known; otherwise the line is left
    // out.
    if (!next) return gd.cangbaotu.bookItemid ? [{ text: '宝箱已全部开启' }] : [];
    return [{ text: '下一个宝箱', value: next.cost ? costText(next.cost) : '无' }];
  }

  override dispose(): void {
    super.dispose();
    // The rewards were opened from this panel and must not outlast it.
    uim.hide(REWARDS);
  }
}
