/*
 * Sets up the online patrol and starts or stops it. `gd.autopatrol` holds the state: `fill` lists
 * the places of the round with their maps, and `showState` draws the rest from it. Until the
 * patrol is paid for, a cover and a price stand in place of the switches. A tap on the button
 * unlocks, stops or begins a countdown, and only when that runs out does `start` hand the hero to
 * the automatic fight.
 */
import { Notif } from '#data/Notif';
import { AutoPatrolId, AutoPatrolType } from '#data/idle/AutoPatrolData';
import { AutoFight } from '#data/world/ArpgInstanceData';
import { toPay } from '#logic/host/pay';
import { numberAt } from '#logic/text/joined';
import { Countdown } from '#logic/time/Countdown';
import { serverNow } from '#logic/time/server';
import { AutopatrolModel } from '#net/models/AutopatrolModel';
import { skinned } from '#platform/ui/skin/skinned';
import { AlertDialog, cm, emIns, gd, ncm, uim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { AutoPatrolRender } from './AutoPatrolRender';

const [MAP_CHOICE, RULES] = [911, 749];
const RULES_TEXT = 2873;
const UNLOCK_QUESTION = 227;
const SETTINGS_CAME = 665;
/** Percent of health that a patrol takes to start. */
const HEALTHY = 95;

/** The online patrol: which maps the hero goes round, what he does by himself there, and his start. */
export class AutoPatrolPanel extends skinned(UIBase, 'AutoPatrolPanelSkin') {
  private readonly countdown = new Countdown(
    this,
    (left) => (this.txt_time.text = left > 0 ? `巡航倒计时(${left})` : ''),
    () => this.start(),
  );

  protected override myCreated(): void {
    this.list.itemRenderer = AutoPatrolRender;
    this.addAutoEventListener(() => this.tapped(), this.btn_xunhang);
    this.addAutoEventListener(askToUnlock, this.rect_bg);
    this.addAutoEventListener(() => uim.showOrHide(RULES, { data: RULES_TEXT, args: [] }), this.txt_help);
    this.own(this.btn_autoxunhang.onChange((on) => this.ask(AutoPatrolId.fuhuo, on)));
    this.own(this.btn_autofanji.onChange((on) => this.ask(AutoPatrolId.fanji, on)));
  }

  override refr(): void {
    this.bindSubject(gd.autopatrol, gd.player);
    this.fill();
  }

  /**
   * New settings cancel a running countdown, so the hero doesn't set out on a round that has just
   * changed. The stop comes before `fill`, because `showState` reads whether the countdown is
   * running.
   */
  override update(id: number): void {
    if (id === SETTINGS_CAME) {
      this.countdown.stop();
      this.fill();
    } else if (id === Notif.PATROL) this.showState();
  }

  /**
   * Each place carries its own id and the map now chosen for it, which the map dialog needs in
   * order to replace it.
   */
  private fill(): void {
    this.list.dataProvider = (cm.patrolMaps[AutoPatrolType.xunhang]?.[0] ?? []).map(({ id }) => ({
      cfgId: id,
      xunhangId: gd.autopatrol.selcetMap(id),
    }));
    this.showState();
  }

  private showState(): void {
    const { isRechargeXunhang, guajiState } = gd.autopatrol;
    this.showSwitches();
    this.btn_autoxunhang.visible = this.btn_autofanji.visible = isRechargeXunhang;
    this.rect_bg.visible = this.group_desc.visible = this.txt_price.visible = !isRechargeXunhang;
    this.txt_price.text = `${price()}元`;
    this.btn_xunhang.label = isRechargeXunhang ? (guajiState ? '停止巡航' : '开始巡航') : '立即解锁';
    // Disabled during the countdown, so a second tap can't begin it again.
    this.btn_xunhang.enabled = !this.countdown.running;
    if (!this.countdown.running) this.txt_time.text = '';
  }

  private showSwitches(): void {
    this.btn_autoxunhang.selected = gd.autopatrol.isAutoFuhuo;
    this.btn_autofanji.selected = gd.autopatrol.isAutoFanji;
  }

  /** The switches change when the server has stored it. */
  private ask(setting: number, on: boolean): void {
    // The tap has already flipped the switch on screen, so the stored state is put back before the
    // request goes out.
    this.showSwitches();
    if (on) AutopatrolModel.ins().send2(setting, 0);
    else AutopatrolModel.ins().send3(setting);
  }

  /**
   * The order matters: payment first, then stopping, which needs neither maps nor health, and only
   * then the conditions for a start. Health of exactly 95 percent is still refused.
   */
  private tapped(): void {
    const patrol = gd.autopatrol;
    if (!patrol.isRechargeXunhang) unlock();
    else if (patrol.guajiState) patrol.guajiState = false;
    else if (patrol.patrolMap.length === 0) ncm.err('请先设置巡航地图');
    else if (health() <= HEALTHY) ncm.err('状态不佳，请先使用医师治疗');
    else this.countDown();
  }

  private countDown(): void {
    const seconds = numberAt(cm.patrolMap[AutoPatrolId.xunhang]?.param, 2);
    if (seconds > 0) this.countdown.start(serverNow() / 1000 + seconds);
    // Drawn after the countdown has begun, so that the button shows as disabled.
    this.showState();
  }

  private start(): void {
    const { autopatrol, arpgInst } = gd;
    autopatrol.isShoudong = true;
    autopatrol.guajiState = true;
    // A hero who is already played by hand goes over to the patrol as well.
    if (arpgInst.autoFightType === AutoFight.MANUAL) emIns.changeAI(AutoFight.MANUAL);
    else arpgInst.setAutoFight(AutoFight.MANUAL);
  }

  protected override closed(): void {
    // Closing the window during the countdown calls the start off; a patrol already under way is
    // not touched.
    this.countdown.stop();
    uim.hide(MAP_CHOICE);
  }
}

/** The recharge that unlocks it. */
const product = (): number => numberAt(cm.patrolMap[AutoPatrolId.recharge]?.param, 0);
/**
 * Gives 0 when the recharge has no row.
 */
const price = (): number => cm.recharge[product()]?.rmb ?? 0;

const unlock = (): void => toPay(product());

/** Who taps the cover only wants it away: he hears the price first. */
function askToUnlock(): void {
  // Any answer but agreement leaves everything as it was.
  const run = (answer: number): void => {
    if (answer === AlertDialog.AGREE) unlock();
  };
  AlertDialog.showAlertById(UNLOCK_QUESTION, { run }, [price()]);
}

/** The hero's health in percent. */
function health(): number {
  // Without a fighter, or with a maximum of 0, health counts as 0 and `tapped` refuses to start.
  // 960 of 1000 gives 96, which is enough.
  const fighter = emIns.firstPlayer?.fighterObject;
  return fighter && fighter.maxHp > 0 ? (fighter.delayhp / fighter.maxHp) * 100 : 0;
}
