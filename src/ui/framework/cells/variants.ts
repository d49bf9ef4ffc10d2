import { Capability } from '#logic/Capability';
import { BagEquipRender, type CellLook } from './BagEquipRender';

/** Kinds of item cells that differ only by their look. Lists and windows choose them by name. */

const cell = (look: CellLook) =>
  class extends BagEquipRender {
    constructor() {
      super(look);
    }
  };

const small: CellLook = { size: 40, scale: 0.665, count: { x: 0, y: 21, width: 39 } };

export class BagEquipRender40 extends cell({ ...small, background: '' }) {}
export class BagEquipRender40bg1 extends cell({ ...small, background: 'common_grid_1' }) {}
export class BagEquipRender48 extends cell({ size: 48, scale: 0.75, count: { x: 1, y: 28, width: 45 } }) {}
export class BagEquipRender52 extends cell({ size: 52, scale: 0.86, count: { x: 0, y: 32, width: 49 } }) {}
export class BagEquipRender60 extends cell({ size: 60 }) {}
export class BagEquipRender68 extends cell({ size: 68, scale: 1.13, count: { x: 9, y: 50, width: 54 } }) {}
export class BagEquipRenderBg extends cell({ size: 60, background: 'common_grid' }) {}
export class BagEquipRenderBgTianMing extends BagEquipRenderBg {}
export class BagEquipRenderJiangHunCuiLing extends BagEquipRender48 {}
export class BagEquipRenderTianguan extends cell({ size: 56, background: 'common_grid_1' }) {}

/** Cells of bags whose records bring their own taps. */
export class ShouJueEquipRender extends BagEquipRenderBg {}
export class TuLuEquipRender extends BagEquipRenderBg {}
export class LianYaoHuEquipRender extends BagEquipRenderBg {}
export class PetEquipRender extends cell({ size: 66, scale: 1.1 }) {}

export class CreateItemRender extends cell({ background: '', count: false }) {}
export class CreateItemRenderNocount extends cell({ count: false }) {}
export class Item3Render extends cell({ background: '' }) {}
export class Item4Render extends cell({ background: 'common_grid_3', effects: 0.9 }) {}
export class DuoKuiGiftBagItemRender extends cell({ background: 'labor_bg_digital_1' }) {}
export class XianLingBagEquipRender extends cell({
  background: 'xianlingmijing-sheet_json.xlmj_bg_prop_1',
}) {}
export class StartGiftRewardItem extends cell({
  size: 68,
  scale: 1.13,
  background: 'startgiftreward_json.lscb_sgp_bg_5',
}) {}
export class SanRiHaoLiItemRenderer extends cell({
  background: 'bg_reward_1',
  backgroundBox: { x: -18, y: -18, size: 96 },
}) {}
export class ZizhiItemRender extends cell({ background: 'bg_zz_1', emptyBackground: 'bg_zz_2' }) {}

/** On phones its taps are the window's. */
export class ZizhiItemRender1 extends ZizhiItemRender {
  constructor() {
    super();
    if (Capability.mobileUI) this.touchGroup.eventMode = 'none';
  }
}
