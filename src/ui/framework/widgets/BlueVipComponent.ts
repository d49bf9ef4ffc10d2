import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';

/** The badge of a platform's members, beside their names. */
export class BlueVipComponent extends skinned(Component, 'BlueVipSkin') {
  setdata(isMember: boolean, level: number, yearPay: boolean, luxury: boolean): void {
    this.visible = isMember;
    this.img_badge.source = luxury ? 'vip_luxury' : 'vip_blue';
    this.txt_level.text = level;
    this.img_year.visible = yearPay;
  }

  /** A badge of the platform's own. */
  showIcon(name: string): void {
    this.visible = true;
    this.img_badge.source = name;
    this.txt_level.text = '';
    this.img_year.visible = false;
  }
}
