import { countdownText } from '#logic/time/countdownText';
import { serverNow } from '#logic/time/server';
import { getCareerName } from '#logic/text/texts';
import { Button } from '#platform/ui/Button';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';
import { type Act, dressButton, perform } from '../common/Act';
import { openMenu } from '../common/openMenu';
import type { Person } from './actsWith';

/** A player in a list. What is left out doesn't show. */
export interface PersonLine extends Person {
  sex?: number;
  career?: number;
  level?: number;
  /** His guild, or what else there is to say of him. */
  note?: string;
  /** Beside his name, in gold. */
  post?: string;
  /** At the right: "在线". */
  state?: string;
  isAway?: boolean;
  /** Buttons of the row. */
  acts?: readonly Act[];
  /** What a tap on the row offers. */
  menu?: readonly Act[];
}

/** When somebody was last seen: server seconds, 0 for one who is here. */
export function lastSeen(seconds: number): string {
  if (seconds <= 0) return '在线';
  const past = serverNow() / 1000 - seconds;
  return past < 60 ? '刚刚离线' : `${countdownText(past, { units: 1 })}前`;
}

/** A player with what can be done with him: by buttons, or by a menu that a tap opens. */
export class PersonRow extends skinned(ItemRendererBase<PersonLine>, 'PersonRowSkin') {
  protected override toInitUIInfo(): void {
    onTap(this.ground, () => this.data?.menu && openMenu(this.data.menu, this));
  }

  protected override toInitDataBase(line: PersonLine): void {
    const { sex = 1, career, level, name, note = '', post = '', state = '', isAway, acts = [], menu } = line;
    this.img_head.source = career ? `head_${career}_${sex}` : null;
    this.txt_initial.text = career ? '' : name.slice(0, 1);
    this.txt_name.text = name;
    this.txt_post.text = post;
    this.txt_info.text = [level ? `${level}级` : '', career ? getCareerName(career) : '', note]
      .filter(Boolean)
      .join('　');
    this.txt_state.text = state;
    this.txt_state.textStyle = isAway ? 'hint' : 'good';
    this.img_head.alpha = this.txt_initial.alpha = isAway ? 0.5 : 1;
    this.ground.cursor = menu?.length ? 'pointer' : 'default';
    this.img_menu.visible = !!menu?.length && acts.length === 0;
    this.drawActs(acts);
  }

  private drawActs(acts: readonly Act[]): void {
    while (this.grp_acts.children.length > acts.length) this.grp_acts.children.at(-1)?.destroy();
    acts.forEach((act, i) => {
      const known = this.grp_acts.children[i];
      if (known instanceof Button) return dressButton(known, act);
      const button = this.grp_acts.addChild(new Button(i === 0 ? 'GoldButtonS' : 'BronzeButtonS'));
      dressButton(button, act);
      // The row may show somebody else by then.
      onTap(button, () => this.data?.acts?.[i] && perform(this.data.acts[i]));
    });
  }
}
