import type { WindowArgs } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { UIData } from '#ui/framework/UIData';
import { PlanPage } from './PlanPage';

/** The investment plan of a climbing tower. */
abstract class PlanPop extends PopCommon {
  protected abstract readonly tower: number;
  override pages = [PlanPage];

  /** Towers open it with a number of their own. */
  protected override askedPage(): number {
    return 0;
  }

  override pageData(): WindowArgs {
    return new UIData(this.tower);
  }
}

export class NewLingLongTouZiPop extends PlanPop {
  protected readonly tower = 1;
  override radioName = ['玲珑塔投资'];
}

export class YiHuoTaTouZi extends PlanPop {
  protected readonly tower = 2;
  override radioName = ['异火塔投资'];
}
