/*
 * Shows two collections with the same page class, told apart by a style number that is passed as
 * the page's data.
 */
import { gd, type WindowArgs } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { UIData } from '#ui/framework/UIData';
import { CollectionPage } from './CollectionPage';

/** Collections of gear: heavenly books, and divine pieces. */
export class ShenZhuangCollectPop extends PopCommon {
  override radioName = ['天书', '神器'];
  override pages = [CollectionPage, CollectionPage];
  override tabDots = {
    0: () => gd.shenzhuangcollect.checkRedHintByStyle(1),
    1: () => gd.shenzhuangcollect.checkRedHintByStyle(2),
  };
  protected override subjects = () => [gd.shenzhuangcollect];

  /** Each page shows a style. */
  override pageData(page: number): WindowArgs {
    // Pages count from 0 and styles from 1, so page 0 asks for style 1, matching `tabDots`.
    return new UIData(page + 1);
  }
}
