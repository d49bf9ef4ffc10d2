import { Notif } from '#data/Notif';
import { MapModel } from '#net/models/MapModel';
import { Tween } from '#platform/services/Tween';
import { Component } from '#platform/ui/Component';
import type { Group } from '#platform/ui/Group';
import { onPressBeside, onTap } from '#platform/ui/touch';
import { gd } from '#registry';
import type { HudUnit } from '../units/HudUnit';
import { IconButton } from '../units/IconButton';

const STEP = 40;

/** Whom the hero's blows may strike, as the list has them: peace, all, guilt, team, guild, alliance, camp. */
const MODES = [0, 4, 3, 1, 2, 7, 8];
/** Two modes of camps look alike. */
const CAMP = 8;
const OTHER_CAMP = 9;
const CAMP_PICTURE = 6;

const pictureOf = (mode: number): string => `icon_fightmodel_${mode === OTHER_CAMP ? CAMP_PICTURE : mode}`;

/** The attack mode. A tap unfolds the others, one after another; a tap on one asks the server for it. */
export class AttackModes extends Component implements HudUnit {
  declare readonly btn_ms: IconButton;
  /** The list. */
  declare readonly grp_model: Group;
  private readonly buttons = MODES.map((mode) => {
    const button = this.grp_model.addChild(new IconButton('AttackModeSkin'));
    button.icon = pictureOf(mode);
    button.label = gd.arpgInst.getFightModelStr(mode);
    button.visible = false;
    onTap(button, () => {
      MapModel.ins().send29(mode);
      this.unfold(false);
    });
    return button;
  });
  /** Runs when the list opens or closes. */
  turned: (open: boolean) => void = () => {};
  private isOpen = false;
  private forget = (): void => {};

  constructor(skinName = 'AttackModesSkin') {
    super(skinName);
    onTap(this.btn_ms, () => this.unfold(!this.isOpen));
    this.own(() => this.forget());
  }

  refr(): void {
    const mode = gd.arpgInst.fightModel;
    const shown = mode === OTHER_CAMP ? CAMP : mode;
    this.btn_ms.icon = pictureOf(mode);
    this.btn_ms.label = gd.arpgInst.getFightModelStr();
    this.buttons.forEach((button, place) => {
      button.currentState = MODES[place] === shown ? 'chosen' : 'up';
    });
  }

  update(id: number): void {
    if (id === Notif.FIGHT_MODE) this.refr();
    else if (id === Notif.SCENE) this.close();
  }

  /** The last one comes first and goes last. */
  private unfold(open: boolean): void {
    if (open === this.isOpen || (open && !gd.map.checkCanChangeFightModle())) return;
    this.isOpen = open;
    this.turned(open);
    this.forget();
    if (open) this.forget = onPressBeside([this], () => this.unfold(false));
    this.buttons.forEach((button, place) => {
      const fade = Tween.get<IconButton>(button, { replace: true });
      if (open) {
        if (!button.visible) Object.assign(button, { visible: true, alpha: 0 });
        fade.wait(STEP * (MODES.length - 1 - place)).to({ alpha: 1 }, STEP);
      } else
        fade
          .wait(STEP * place)
          .to({ alpha: 0 }, STEP)
          .set({ visible: false });
    });
  }

  private close(): void {
    this.isOpen = false;
    this.turned(false);
    this.forget();
    for (const button of this.buttons) {
      Tween.removeTweens(button);
      button.visible = false;
    }
  }
}
