import { Channel } from '#logic/chat/channels';
import { isOn, Setting } from '#logic/settings';
import { cm, gd } from '#registry';

/** Skills that the hero calls out, by the setting that allows it, with the row of `lang`. */
const calls: Readonly<Record<number, readonly [setting: number, text: number]>> = {
  11061: [Setting.ANNOUNCE_FIRE, 2102],
  11081: [Setting.ANNOUNCE_ARMY, 2103],
};

/** Writes into the chat box what the hero calls out at a skill. */
export function announceSkill(skillId: number): void {
  const [setting, text] = calls[skillId] ?? [];
  const content = cm.lang[text ?? 0];
  if (setting && content && isOn(setting)) gd.chat.onRecivedMsg({ type: Channel.SYSTEM, content });
}
