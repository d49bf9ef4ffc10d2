import { DataBase } from '../DataBase';
import { Notif } from '../Notif';
import { SuperIdle } from '../idle/SuperIdle';

/** What the player's settings steer besides their own records. */
export class SettingData extends DataBase {
  autoHJBol = false;
  autoHJBol_arpg = false;
  /** The grade from which hunted pieces are kept. */
  xunbaoCKLv = 0;
  /** The player may be reminded to buy potions: until he has answered once. */
  showBuyYaoRemind = true;
  /** Bosses whose return is announced. */
  chuangShiRemind = 0;
  /** How much larger than plain the world is drawn, in steps of 0.05 up to 1.5. */
  viewScale = 1;
  private lacksPotions = false;
  private readonly superIdle = new SuperIdle(this);

  checkSuperGuajia(): void {
    this.superIdle.check();
  }

  /** A slider's value from 0 to 100. The scene takes the scale when the setting's notification comes. */
  setViewScale(value: number): void {
    this.viewScale = (5 * Math.floor(value / 10)) / 100 + 1;
  }

  /** The settings have gone back to their first values. */
  initSetting(): void {
    this.sendNotif(Notif.SETTINGS);
  }

  /** The hero needs a potion and carries none, or has some again. */
  remindOfPotions(lacks: boolean): void {
    if (lacks === this.lacksPotions || !this.showBuyYaoRemind) return;
    this.lacksPotions = lacks;
    this.sendNotif(248, lacks ? 1 : 0);
  }

  updateChuangShiRemind(value: number): void {
    this.chuangShiRemind = value;
    this.sendNotif(Notif.BETTERED, value);
  }
}
