import { Notif } from '#data/Notif';
import { onTap } from '#platform/ui/touch';
import { uim } from '#registry';
import { newsEnd } from '../reminders/opening';
import type { ReminderStrip } from '../units/ReminderStrip';

const EMPEROR_CAME = 718;
const EMPEROR_GONE = 719;
const NEWS = 428;

let count = 0;

/** Each boss that is announced has a button of its own, which tells of it once. */
export class BossNews {
  /** The buttons that go with the emperors' boss. */
  private emperors: string[] = [];

  constructor(private readonly strip: ReminderStrip) {}

  update(id: number, text?: unknown): void {
    if (id === Notif.BOSS_CALLED || id === EMPEROR_CAME) this.tell(String(text ?? ''), id === EMPEROR_CAME);
    else if (id === EMPEROR_GONE) for (const name of this.emperors.splice(0)) this.strip.remove(name);
  }

  private tell(text: string, isEmperor: boolean): void {
    const name = `boss${++count}`;
    const button = this.strip.add(name);
    button.icon = 'menu_boss';
    if (isEmperor) this.emperors.push(name);
    if (text)
      onTap(button, () => {
        uim.show(NEWS, { data: text, args: [] });
        this.strip.remove(name);
      });
    this.strip.show(name, true, isEmperor ? 0 : newsEnd());
    this.strip.layOut();
  }
}
