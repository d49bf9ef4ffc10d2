import { SlaveModel, PetCommand } from '#net/models/SlaveModel';
import { Component } from '#platform/ui/Component';
import type { Group } from '#platform/ui/Group';
import { onTap, unfolds } from '#platform/ui/touch';
import type { View } from '#platform/ui/View';
import { gd } from '#registry';
import { CooldownSweep } from './CooldownSweep';
import type { HudUnit } from './HudUnit';
import type { IconButton } from './IconButton';

const STATE = 233;
const REVIVES = 269;

/** What it does, by its state. */
const NAMES = ['', '跟随', '战斗', '锁定', '休息'];

/** The summoned pet: what it does, the commands for it, and how long it stays dead. Without a pet it isn't there. */
export class PetControls extends Component implements HudUnit {
  declare readonly btn_pet: IconButton;
  /** The commands, unfolded by a tap on the pet. */
  declare readonly petStateBtnGro: Group;
  declare readonly btn_pet_flow: View;
  declare readonly btn_pet_fight: View;
  declare readonly btn_pet_suo: View;
  declare readonly btn_pet_rest: View;
  private readonly sweep: CooldownSweep;

  constructor(skinName = 'PetControlsSkin') {
    super(skinName);
    this.sweep = this.btn_pet.addChild(
      new CooldownSweep({ size: this.btn_pet.width, round: true, decimals: 0 }),
    );
    this.petStateBtnGro.visible = false;
    unfolds(this.btn_pet, this.petStateBtnGro);
    this.gives(this.btn_pet_flow, PetCommand.FOLLOW);
    this.gives(this.btn_pet_fight, PetCommand.FIGHT);
    this.gives(this.btn_pet_suo, PetCommand.HOLD);
    onTap(this.btn_pet_rest, () => SlaveModel.ins().send1(PetCommand.REST));
  }

  private gives(button: View, command: number): void {
    onTap(button, () => {
      SlaveModel.ins().send1(command);
      this.petStateBtnGro.visible = false;
    });
  }

  refr(): void {
    const state = gd.arpgInst.SlaveState;
    this.petStateBtnGro.visible = false;
    this.visible = state > 0;
    this.btn_pet.label = NAMES[state] ?? '';
    this.countDown();
  }

  update(id: number): void {
    if (id === STATE) this.refr();
    else if (id === REVIVES) this.countDown();
  }

  private countDown(): void {
    // The clock of cooldowns runs since the client's start.
    const end = gd.arpgInst.slaveReliveTime * 1000 - gd.serv.servertime;
    if (end !== this.sweep.endTime) this.sweep.start(end);
  }
}
