/*
 * Routes equipment replies to the data for worn pieces, for upgrades or for the bag. Two replies
 * can concern either a worn piece or one in the bag, and a field of the payload decides which.
 * Replies with a fight power store it before the pieces themselves are changed.
 */
import { GridFactory } from '#logic/items/GridFactory';
import { EquipModel } from '#net/models/EquipModel';
import { JuexingModel } from '#net/models/JuexingModel';
import { QilingModel } from '#net/models/QilingModel';
import { gd, TipsManager } from '#registry';
import { Control } from './Control';

/**
 * The star type that stands for a worn piece.
 */
const WORN = 0;
/**
 * The kind of tip that is asked for.
 */
const EQUIPMENT_TIP = 4;
const FROM_SERVER = 3;

/** What the hero wears, and what he has made of it. */
export class EquipControl extends Control {
  constructor() {
    super();
    this.pass(EquipModel, 'upgrades', {
      19: 'setMhActState',
      30: 'updateMxsHpMp',
      43: 'updateFuHunInfo',
      46: 'updateIdentifyInfo',
      50: 'updateStrength',
      51: 'initStrengthInfo',
      56: 'updateQiHunInfo',
      73: 'updateShenShiFuHunInfo',
      76: 'updateTeJieCuiLian',
      81: 'updateHunDunFuHunInfo',
      83: 'initYiHuoFuhunInfo',
    });
    this.pass(EquipModel, 'worn', {
      23: 'changeGodXuanEquip',
      24: 'setGodXuanEquipInfo',
      37: 'changeShenQiEquip',
    });
    this.pass(QilingModel, 'upgrades', { 1: 'initQiLingInfo', 5: 'updateQiLingInfo' });
    this.pass(JuexingModel, 'equipJuexing', { 2: 'updateJueXingInfo' });
    this.tell(EquipModel, 'player', { 48: 548 });
    this.onceAll(EquipModel, {
      // Type 0 goes to the upgrades and every other type to the bag.
      26: (stars, { upgrades }) => (stars.type === WORN ? upgrades : gd.bag).updateQStarNum(stars),
      // Here 0 means the opposite of the line above: index 0 goes to the bag, while index 5, say,
      // goes to the upgrades.
      32: (refining, { upgrades }) => (refining.index ? upgrades : gd.bag).updateEquipJingLianLv(refining),
    });
    this.on(EquipModel, {
      1: ({ equipList, fightPower }) => {
        // Set before the pieces, so that whatever setEquipInfo sets off reads the new power.
        gd.worn.equipBasePower = fightPower;
        gd.worn.setEquipInfo(equipList);
      },
      5: ({ equipChange, fightPower }) => {
        gd.worn.equipBasePower = fightPower;
        gd.worn.changeEquip(equipChange);
      },
      15: ({ itemId }) => {
        // The tip needs a piece to show, so one is built from the item id alone.
        const piece = GridFactory.createEquipGridVo(itemId, null, 0);
        TipsManager.Instance.showTips(EQUIPMENT_TIP, piece, FROM_SERVER);
      },
      38: (set) => {
        console.log(set);
        gd.worn.setShenQiEquip(set);
      },
    });
  }
}
