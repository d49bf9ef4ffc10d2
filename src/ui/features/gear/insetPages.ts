import { gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { type Inset, InsetPage } from '#ui/units/gear/InsetPage';
import { Source } from '#ui/units/gear/pieces';
import { fire, soul, spiritFire, stone } from './insets';

interface Kind {
  inset: Inset;
  /** Sets it into free pieces, or takes it out of filled ones. */
  lists: 'free' | 'filled';
  rules: number;
  /** Where the pieces are; worn and in the bag unless told otherwise. */
  sources?: readonly Source[];
}

const pageOf = ({ inset, lists, rules, sources = [Source.WORN, Source.BAG] }: Kind) =>
  class extends InsetPage {
    protected readonly inset = inset;
    protected override readonly lists = lists;
    protected override readonly sources = sources;
    protected override readonly rulesText = rules;
  };

const WORN = [Source.WORN];

/** Souls are attached to gear. */
export class EquipFuHunPop extends PopCommon {
  override radioName = ['附魂', '拆分'];
  override pages = [
    pageOf({ inset: soul, lists: 'free', rules: 2610, sources: WORN }),
    pageOf({ inset: soul, lists: 'filled', rules: 2611 }),
  ];
  override tabDots = { 0: () => gd.gearDots.equip_fuhun > 0 };
  protected override subjects = () => [gd.player, gd.angler];
}

/** The same, opened to take them out. */
export class EquipSplitPop extends EquipFuHunPop {
  protected override askedPage = () => 1;
}

/** Strange fires are fused into gear. It opens on the fusion, whatever it is asked for. */
export class HunDunPop extends PopCommon {
  override radioName = ['融合', '分离'];
  override pages = [
    pageOf({ inset: fire, lists: 'free', rules: 2798, sources: WORN }),
    pageOf({ inset: fire, lists: 'filled', rules: 2799 }),
  ];
  override tabDots = { 0: () => gd.gearDots.equip_hundun_xiangqian };
  protected override subjects = () => [gd.player, gd.angler];
  protected override askedPage = () => 0;
}

/** God stones are set into gear. */
export class ShenShiPop extends PopCommon {
  override radioName = ['神石', '拆分'];
  override pages = [
    pageOf({ inset: stone, lists: 'free', rules: 2746 }),
    pageOf({ inset: stone, lists: 'filled', rules: 2746 }),
  ];
  override tabDots = { 0: () => gd.gearDots.equip_shenshi_fuhun > 0 };
  protected override subjects = () => [gd.player, gd.angler];
  protected override askedPage = () => 0;
}

/** Spirits of fires move into gear, and out again. */
export class FuLingPop extends PopCommon {
  override radioName = ['取出', '附灵'];
  override pages = [
    pageOf({ inset: spiritFire, lists: 'filled', rules: 2837, sources: WORN }),
    pageOf({ inset: spiritFire, lists: 'free', rules: 2837, sources: WORN }),
  ];
  override tabDots = { 1: () => !!gd.gearDots.equip_strangefire };
  protected override subjects = () => [gd.player, gd.angler];
}
