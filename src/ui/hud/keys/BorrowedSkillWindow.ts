import { Notif } from '#data/Notif';
import { Capability } from '#logic/Capability';
import { onTap } from '#platform/ui/touch';
import { gd, mum, TipsManager } from '#registry';
import { insetsOf } from '#ui/framework/stage';
import { LENT } from '#ui/framework/tips/TipBase';
import { tipOn } from '#ui/framework/tipOn';
import { UIBase } from '#ui/framework/UIBase';
import { chosenSkill, useBorrowedSkill } from '../units/borrowedSkills';
import { H5ExclusiveSkillBtn } from './H5ExclusiveSkillBtn';
import { RandomSkillBtn } from './RandomSkillBtn';

const SKILL_TIP = 2;

/** On phones left of the attack mode: further down are the attackers. */
const BESIDE_MODES = { right: 452, y: 148 } as const;

/** On low desktops it is as high as what is offered, and stands left of that. */
const [LOW, OFFERS] = [720, 362];

/** Keeps the button of a borrowed skill beside the middle of the screen. */
abstract class BorrowedSkillWindow extends UIBase {
  protected abstract readonly button: RandomSkillBtn;
  protected abstract readonly skillId: number;
  /** Tells that another skill is lent. */
  protected abstract readonly changed: number;
  /** From the middle of the desktop. */
  protected readonly away: number = 390;

  protected override myCreated(): void {
    this.addChild(this.button);
    this.own(onTap(this.button, useBorrowedSkill));
    // On phones a tap uses it.
    if (!Capability.mobileUI)
      tipOn(this.button, ({ xx, yy }) =>
        TipsManager.Instance.showTips(SKILL_TIP, this.skillId, LENT, xx, yy),
      );
  }

  rollon(): void {}

  override refr(): void {
    this.bindSubject(gd.player, gd.arpgInst, gd.honourbattle);
    this.button.setState();
    mum.resiger(this);
  }

  override update(id: number, data?: unknown): void {
    if (id === this.changed) this.button.setState();
    else if (id === Notif.SHORTCUT_USED && (data as { param: number }).param === this.skillId)
      this.button.setCD();
  }

  override onResize(width: number, height: number): void {
    const { right, y } = BESIDE_MODES;
    if (Capability.mobileUI) this.position.set(width - insetsOf(this).right - right, y);
    else {
      const most = height < LOW ? width - OFFERS : width;
      this.position.set(Math.min(width / 2 + this.away, most), height - 310);
    }
    mum.ressize();
  }
}

/** The skill that a battle between servers grants. */
export class RandomSkillBtn1 extends BorrowedSkillWindow {
  protected override readonly changed = 301;
  protected override readonly button = new RandomSkillBtn(() => this.skillId);

  protected override get skillId(): number {
    return chosenSkill();
  }
}

/** The skill that a map grants. */
export class MapSkillWindow extends BorrowedSkillWindow {
  protected override readonly changed = 305;
  protected override readonly button = new H5ExclusiveSkillBtn();
  protected override readonly away = 300;

  protected override get skillId(): number {
    return gd.arpgInst.mapskillid;
  }
}
