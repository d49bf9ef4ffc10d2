/*
 * Adds an attack-mode menu and a recharge button to the bar that TopBar fills. A tap on a mode
 * sends the request and folds the menu without touching the display; the picture and the pressed
 * button follow gd.arpgInst.fightModel, read again on refr and on the FIGHT_MODE notification.
 */
import { Notif } from '#data/Notif';
import { openPay } from '#logic/host/pay';
import { MapModel } from '#net/models/MapModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap, unfolds } from '#platform/ui/touch';
import { gd, mum } from '#registry';
import { IconButton } from '../units/IconButton';
import { FIGHT_MODES } from './attackModes';
import { TopBar } from './TopBar';

/** The desktop's top bar: who the hero is, his money, whom he may strike, and his buffs. */
export class HomeUIUpCtrl extends skinned(TopBar, 'HomeUIUpSkin') {
  private readonly msBtns = new Map<number, IconButton>();

  protected override myCreated(): void {
    super.myCreated();
    for (const mode of FIGHT_MODES) {
      const button = this.grp_MSBtns.addChild(new IconButton('AttackModeButton'));
      button.icon = `word_model_${mode}`;
      this.msBtns.set(mode, button);
      this.addAutoEventListener(() => {
        MapModel.ins().send29(mode);
        this.grp_MSBtns.visible = false;
      }, button);
    }
    unfolds(this.img_bgMS, this.grp_MSBtns);
    // The menu hangs over the tasks, which are a window of their own.
    onTap(this.img_bgMS, () => this.parent?.addChild(this));
    this.addAutoEventListener(() => openPay(), this.btn_recharge);
  }

  rollon(): void {}

  override refr(): void {
    super.refr();
    this.grp_MSBtns.visible = false;
    this.showMode();
    mum.resiger(this);
  }

  override update(id: number, data?: unknown): void {
    super.update(id, data);
    if (id === Notif.FIGHT_MODE) this.showMode();
  }

  private showMode(): void {
    const { fightModel } = gd.arpgInst;
    // Without a finite mode the last picture and button states stay. Mode 4 shows word_model_4 and
    // presses the button stored under 4; a mode missing from FIGHT_MODES, such as 5, leaves every
    // button up.
    if (!Number.isFinite(fightModel)) return;
    this.img_curMS.source = `word_model_${fightModel}`;
    for (const [mode, button] of this.msBtns) button.currentState = mode === fightModel ? 'down' : 'up';
  }

  override onResize(): void {
    mum.ressize();
  }
}
