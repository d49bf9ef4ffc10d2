import { eventRefusal } from '#logic/activities/eventRefusal';
import { enterField } from '#logic/links';
import { fields, numberAt } from '#logic/text/joined';
import { CureModel } from '#net/models/CureModel';
import { RoleModel } from '#net/models/RoleModel';
import { UnionModel } from '#net/models/UnionModel';
import { clock } from '#platform/services/Clock';
import { cm, gd, ncm, NpcDialogManager, uim } from '#registry';
import type { NpcRow } from './NpcDialogBase';
import { NpcTextDialog } from './NpcTextDialog';
import { barrierOf, guildBarrier } from './barriers';
import { choices, lacking, type NpcOption } from './OptionRow';

const NpcFunction = {
  biqi: 3,
  yabiao: 29,
  qmxbsz: 54,
  yabiaoKF: 98,
  banghui: 650,
  yishi: 1001,
  shenlong: 3001,
  yishi2: 400005,
} as const;

const BIQI_MAP = 418;
const ESCORT_WINDOW = 548;
/** Times of healing, and buffs. */
const CHANGES = [462, 423];

/** Does something, given an event of the day. False: not now. */
type Service = (eventId: number) => unknown;

const healing: readonly Service[] = [
  () => {
    if (gd.cure.cureCd <= 0) return CureModel.ins().send2(0);
    ncm.err('【提示】60秒内只能治疗一次！！！');
    return false;
  },
  () => CureModel.ins().send2(1),
];

/** What each NPC does, in the order of his captions. */
const services: Readonly<Record<number, readonly Service[]>> = {
  [NpcFunction.yishi]: healing,
  [NpcFunction.yishi2]: healing,
  [NpcFunction.biqi]: [() => gd.inst.sendReqEnterArpgMapMessaged(BIQI_MAP)],
  [NpcFunction.qmxbsz]: [joinEvent],
  [NpcFunction.yabiao]: [() => escort('押镖')],
  [NpcFunction.yabiaoKF]: [() => escort('护送')],
  [NpcFunction.banghui]: [() => UnionModel.ins().send72()],
  [NpcFunction.shenlong]: [() => RoleModel.ins().send46()],
};

/** What is missing for it, given an event of the day: said before the tap. */
const barriers: Readonly<Record<number, (eventId: number) => string | undefined>> = {
  [NpcFunction.biqi]: () => barrierOf(cm.map[BIQI_MAP]),
  [NpcFunction.qmxbsz]: eventRefusal,
  [NpcFunction.yabiao]: cartBarrier,
  [NpcFunction.yabiaoKF]: cartBarrier,
  [NpcFunction.banghui]: guildBarrier,
};

/**
 * A window in the place of a dialog, for NPCs who do one thing: `new UIData(npc, event of the day)`. The second part of
 * `depiction` is what they say, and `button` has their captions, joined by "|".
 */
export class NpcNewFunction extends NpcTextDialog {
  protected override myCreated(): void {
    super.myCreated();
    if (this.heals) clock.every(1000, () => this.renew(), this);
  }

  private get heals(): boolean {
    return services[this.opd.data?.id ?? 0] === healing;
  }

  protected override refresh(npc: NpcRow): void {
    this.bindSubject(gd.cure, gd.arpgInst);
    super.refresh(npc);
    if (this.heals) CureModel.ins().send1();
  }

  override update(id: number): void {
    if (CHANGES.includes(id)) this.renew();
  }

  private renew(): void {
    if (this.opd.data) this.offer(this.options(this.opd.data));
  }

  protected override text({ depiction }: NpcRow): string {
    return fields(depiction, '&')[1] ?? '';
  }

  protected override options({ id, button }: NpcRow): NpcOption[] {
    const eventId = Number(this.opd.args[0] ?? 0);
    const does = (services[id] ?? []).map((serve) => () => {
      if (serve(eventId) !== false) this.endTalk();
    });
    const rests = this.heals ? [gd.cure.cureCd, gd.cure.cureCd2] : [];
    return choices(fields(button, '|'), does).map((option, i) => {
      const rest = rests[i] ?? 0;
      return { ...option, ...lacking(rest > 0 ? `${rest}秒后` : barriers[id]?.(eventId)) };
    });
  }

  override endTalk(): void {
    this.closeUI();
  }

  protected override closed(): void {
    NpcDialogManager?.Instance.closeTip();
  }
}

function joinEvent(eventId: number): boolean {
  if (eventId <= 1) return true;
  const event = cm.dailyActivityTime[eventId];
  if (event?.param) enterField(numberAt(event.param, 0));
  return !!event;
}

/** Carts are for the rebirth and the level of the lowest one: what the hero lacks of them. */
function cartNeed(): string | undefined {
  const { reinlv = 0, level = 0 } = gd.yabiao.getBiaoCheConCfg() ?? {};
  if (gd.zhuansheng.lv < reinlv) return `${reinlv}转`;
  return gd.player.level < level ? `${level}级` : undefined;
}

function cartBarrier(): string | undefined {
  const need = cartNeed();
  return need && `${need}开放`;
}

function escort(verb: string): boolean {
  const need = cartNeed();
  if (need) ncm.err(`达到${need}才能${verb}，英雄还需多多历练后再来${verb}`);
  else uim.show(ESCORT_WINDOW);
  return !need;
}
