import { TabCommon } from './TabCommon';

/** A page with tabs that keeps to the chosen one: every show opens it again. */
export class TabCommon1 extends TabCommon {
  protected override askedPage(): unknown {
    return this.currSelectRadioIndex < 0 ? super.askedPage() : this.currSelectRadioIndex;
  }
}
