import { Capability } from '#logic/Capability';
import { E_LookOtherPlayer_From } from '#data/social/ChatData';
import { FriendModel } from '#net/models/FriendModel';
import { GroupModel } from '#net/models/GroupModel';
import { TradeModel } from '#net/models/TradeModel';
import { Long } from '#platform/Long';
import { skinned } from '#platform/ui/skin/skinned';
import { unfolds } from '#platform/ui/touch';
import { cm, emIns, gd, ncm, uim } from '#registry';
import type { ShownBuff } from '../units/BuffRender';
import { BuffSource } from './H5BuffInfoDialog';
import { TargetView } from './TargetView';

const MEMBER_CHANGED = 353;
/** Maps where nobody is known by name. */
const MASKED = [4401, 121249, 160029, 121409];
const CLOSED_CLASSES = [57, 58, 90];
const NO_TRADE_CLASSES = [43, 50, 88];

const isListed = (buffId: number): boolean => cm.buff[buffId]?.notShow !== 1;

/** The chosen player: health, buffs, and what can be done with him. */
export class PlayerBloodView extends skinned(TargetView, 'PlayerBloodViewSkin') {
  protected override readonly source = BuffSource.OTHER;

  protected override myCreated(): void {
    this.grp_btns.visible = false;
    unfolds(this.p_group, this.grp_btns, () => !!this.headentity && !this.isPingbi());
    const actions = [
      [this.btn_cha, () => this.look()],
      [this.btn_zu, () => this.team()],
      [this.btn_liao, () => this.chat()],
      [this.btn_you, () => this.befriend()],
      [this.btn_yi, () => this.trade()],
      [this.buffGro, () => this.initBuffDetails()],
    ] as const;
    for (const [control, act] of actions)
      this.addAutoEventListener(() => {
        if (CLOSED_CLASSES.includes(gd.map.config.cls)) ncm.err('当前地图无法使用');
        else act();
      }, control);
  }

  override update(id: number, data?: unknown): void {
    super.update(id, data);
    const { rid } = (id === MEMBER_CHANGED && (data as { rid?: Long } | undefined)) || {};
    if (rid && this.isTarget(rid.toString())) this.setHeadiInfo();
  }

  isPingbi(): boolean {
    return MASKED.includes(gd.map.curMapId);
  }

  override setHeadiInfo(): void {
    const player = this.headentity?.playerObject;
    if (!player) return;
    this.txt_name.text = this.isPingbi() ? '神秘玩家' : player.name;
    const share = player.maxHp > 0 ? player.truehp / player.maxHp : 0;
    this.showHealth(player.truehp, player.maxHp, `${Math.round(share * 100)}%`);
    this.img_head.source = `head_${player.career}_${player.looks.sex}`;
  }

  override setselect(target: NonNullable<TargetView['headentity']>): void {
    this.grp_btns.visible = false;
    super.setselect(target);
  }

  protected override shownBuffs(): ShownBuff[] {
    const player = this.headentity?.playerObject;
    if (!player) return [];
    const running = Object.values(player.arpgBuffList).filter(
      ({ buffId }) => cm.buff[buffId] && isListed(buffId),
    );
    return [...running, ...player.foreverBuffer.filter(isListed).map((buffId) => ({ buffId }))];
  }

  override updateBuffInfo(): void {
    super.updateBuffInfo();
    const { height } = this.buffGro;
    this.grp_btns.y = this.buffGro.y + (this.buffGro.buffs.length > 0 ? height + 4 : 0);
  }

  private get roleId(): Long {
    return this.headentity?.realUid ?? Long.Zero;
  }

  private look(): void {
    gd.chat.sendGetPlayerInfo(this.roleId, E_LookOtherPlayer_From.chat_menu);
  }

  /** Joins his team, else invites him into the own one, which may have to be founded first. */
  private team(): void {
    const target = emIns.getEntity(this.roleId.toString());
    if (!target) return;
    const { groupId } = target.gameObject;
    if (!groupId.isZero()) GroupModel.ins().send10(groupId);
    else if (gd.group.myTeam) GroupModel.ins().send14(this.roleId);
    else {
      gd.group.fromId = this.roleId;
      GroupModel.ins().send4();
    }
  }

  private chat(): void {
    const name = this.headentity?.playerObject?.name ?? '';
    uim.show(Capability.mobileUI ? 302 : 204, { data: null, args: [2, this.roleId, name] });
  }

  private befriend(): void {
    if (gd.friend.isInHeiMingDan(this.roleId)) ncm.err('对方在你的黑名单中，请先从黑名单中删除');
    else FriendModel.ins().send4(1, this.roleId, '');
  }

  private trade(): void {
    if (NO_TRADE_CLASSES.includes(gd.map.config.cls)) ncm.err('当前地图禁止交易');
    else TradeModel.ins().send1(this.roleId);
  }
}
