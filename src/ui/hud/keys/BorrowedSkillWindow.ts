import { Capability } from '#logic/Capability';
import { toNumber } from '#logic/text/joined';
import { onTap } from '#platform/ui/touch';
import { cm, gd, mum, TipsManager } from '#registry';
import { skillIcon } from '#ui/framework/pictures';
import { tipOn } from '#ui/framework/tipOn';
import { UIBase } from '#ui/framework/UIBase';
import { useBorrowedSkill } from '../units/borrowedSkills';
import { H5ExclusiveSkillBtn } from './H5ExclusiveSkillBtn';
import { RandomSkillBtn } from './RandomSkillBtn';

const SKILL_TIP = 2;
const COOLDOWN = 371;

/** Keeps the button of a borrowed skill beside the middle of the screen. */
abstract class BorrowedSkillWindow extends UIBase {
  protected abstract readonly button: RandomSkillBtn;
  protected abstract readonly skillId: number;
  /** Pixels to the right of the places below. */
  protected readonly shift: number = 0;

  protected override myCreated(): void {
    this.addChild(this.button);
    this.own(onTap(this.button, useBorrowedSkill));
    this.own(
      tipOn(this.button, ({ xx, yy }) => TipsManager.Instance.showTips(SKILL_TIP, this.skillId, 3, xx, yy)),
    );
  }

  rollon(): void {}

  override refr(): void {
    this.bindSubject(gd.player, gd.arpgInst, gd.honourbattle);
    mum.resiger(this);
  }

  override onResize(width: number, height: number): void {
    const { x, y } = Capability.mobileUI ? { x: 230, y: 210 } : { x: 390, y: 310 };
    this.position.set(width / 2 + x + this.shift, height - y);
    mum.ressize();
  }
}

/** The skill that a battle between servers grants. */
export class RandomSkillBtn1 extends BorrowedSkillWindow {
  protected override readonly button = new RandomSkillBtn();

  protected override get skillId(): number {
    return toNumber(cm.buffchoose[gd.honourbattle.myBuffPanelInfo?.select ?? 0]?.skillId);
  }

  override refr(): void {
    super.refr();
    this.button.img_shovel.source = skillIcon(this.skillId);
    this.button.txt_cd.visible = false;
  }
}

/** The skill that a map grants. */
export class MapSkillWindow extends BorrowedSkillWindow {
  protected override readonly button = new H5ExclusiveSkillBtn();
  protected override readonly shift = -90;

  protected override get skillId(): number {
    return gd.arpgInst.mapskillid;
  }

  override refr(): void {
    super.refr();
    this.button.setState();
  }

  override update(id: number, data?: unknown): void {
    if (id === COOLDOWN && (data as { param: number }).param === this.skillId) this.button.setCD();
  }
}
