import { clock } from '#platform/services/Clock';
import { cm, gd } from '#registry';
import { skillIcon } from '#ui/framework/pictures';
import { RandomSkillBtn } from './RandomSkillBtn';

/** Text styles: waiting, and ready. */
const WAITS = '49';
const READY = '50';

/** The skill that the map lends: ready, or the seconds until then. */
export class H5ExclusiveSkillBtn extends RandomSkillBtn {
  private stopCount: (() => void) | undefined;

  private get row() {
    return cm.skill[gd.arpgInst.mapskillid];
  }

  setState(): void {
    this.clearMaskCd();
    const { row } = this;
    this.img_shovel.source = row ? skillIcon(row.id) : null;
    this.txt_cd.visible = !!row;
    if (row) this.write(READY, '可使用');
  }

  setCD(): void {
    const { row } = this;
    if (!row) return;
    this.clearMaskCd();
    const end = gd.skill.skillCDs[row.id] ?? 0;
    const count = (): void => {
      const left = Math.max(0, Math.ceil((end - clock.now) / 1000));
      if (left > 0) return this.write(WAITS, `CD：${left}`);
      this.clearMaskCd();
      this.write(READY, '可使用');
    };
    this.stopCount = clock.every(1000, count, this);
    this.cdEff.start(end);
    count();
  }

  private write(style: string, text: string): void {
    this.txt_cd.textStyle = style;
    this.txt_cd.text = text;
  }

  override clearMaskCd(): void {
    super.clearMaskCd();
    this.stopCount?.();
    this.stopCount = undefined;
  }
}
