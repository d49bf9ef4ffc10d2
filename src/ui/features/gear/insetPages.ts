import { gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { InsetPage } from '#ui/units/gear/InsetPage';
import { Source } from '#ui/units/gear/pieces';
import { fire, soul, spiritFire, stone } from './insets';

class AttachPage extends InsetPage {
  protected readonly inset = soul;
  protected override readonly lists = 'free';
  protected override readonly sources = [Source.WORN];
  protected override readonly rulesText = 2610;
}
class DetachPage extends InsetPage {
  protected readonly inset = soul;
  protected override readonly lists = 'filled';
  protected override readonly rulesText = 2611;
}

/** Souls are attached to gear. */
export class EquipFuHunPop extends PopCommon {
  override radioName = ['附魂', '拆分'];
  override pages = [AttachPage, DetachPage];
  override tabDots = { 0: () => gd.angler.equip_fuhun > 0 };
  protected override subjects = () => [gd.player, gd.angler];
}

/** The same, opened to take them out. */
export class EquipSplitPop extends EquipFuHunPop {
  protected override askedPage = () => 1;
}

class FirePage extends InsetPage {
  protected readonly inset = fire;
  protected override readonly lists = 'free';
  protected override readonly sources = [Source.WORN];
  protected override readonly rulesText = 2798;
}
class FireOutPage extends InsetPage {
  protected readonly inset = fire;
  protected override readonly lists = 'filled';
  protected override readonly rulesText = 2799;
}

/** Strange fires are fused into gear. It opens on the fusion, whatever it is asked for. */
export class HunDunPop extends PopCommon {
  override radioName = ['融合', '分离'];
  override pages = [FirePage, FireOutPage];
  override tabDots = { 0: () => gd.angler.equip_hundun_xiangqian };
  protected override subjects = () => [gd.player, gd.angler];
  protected override askedPage = () => 0;
}

class StonePage extends InsetPage {
  protected readonly inset = stone;
  protected override readonly lists = 'free';
  protected override readonly rulesText = 2746;
}
class StoneOutPage extends InsetPage {
  protected readonly inset = stone;
  protected override readonly lists = 'filled';
  protected override readonly rulesText = 2746;
}

/** God stones are set into gear. */
export class ShenShiPop extends PopCommon {
  override radioName = ['神石', '拆分'];
  override pages = [StonePage, StoneOutPage];
  protected override askedPage = () => 0;
}

class SpiritFirePage extends InsetPage {
  protected readonly inset = spiritFire;
  protected override readonly lists = 'free';
  protected override readonly sources = [Source.WORN];
  protected override readonly rulesText = 2837;
}
class SpiritFireOutPage extends InsetPage {
  protected readonly inset = spiritFire;
  protected override readonly lists = 'filled';
  protected override readonly sources = [Source.WORN];
  protected override readonly rulesText = 2837;
}

/** Spirits of fires move into gear, and out again. */
export class FuLingPop extends PopCommon {
  override radioName = ['取出', '附灵'];
  override pages = [SpiritFireOutPage, SpiritFirePage];
  override tabDots = { 1: () => !!gd.angler.equip_strangefire };
  protected override subjects = () => [gd.player, gd.angler];
}
