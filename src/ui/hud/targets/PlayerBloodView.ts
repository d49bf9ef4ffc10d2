/*
 * Shows the chosen player and offers what can be done with him. The base class stores the target
 * and calls `setHeadiInfo` and `updateBuffInfo`; this class fills in name, health, head and buffs,
 * and folds the menu of acts away whenever a target is set. On masked maps the name is replaced
 * and the menu can't be unfolded.
 */
import type { Long } from '#platform/Long';
import { skinned } from '#platform/ui/skin/skinned';
import { unfolds } from '#platform/ui/touch';
import { cm, emIns, gd, ncm } from '#registry';
import { actWith, isClosedMap, type PersonAct } from '#ui/units/people/actsWith';
import type { ShownBuff } from '../units/BuffRender';
import { BuffSource } from './buffSource';
import { TargetView } from './TargetView';

const MEMBER_CHANGED = 353;
/** Maps where nobody is known by name. */
const MASKED = [4401, 121249, 160029, 121409];

/**
 * An id without a table row counts as listed here, which is why the running buffs are checked for
 * their row as well.
 */
const isListed = (buffId: number): boolean => cm.buff[buffId]?.notShow !== 1;

/** The chosen player: health, buffs, and what can be done with him. */
export class PlayerBloodView extends skinned(TargetView, 'PlayerBloodViewSkin') {
  protected override readonly source = BuffSource.OTHER;

  protected override myCreated(): void {
    this.grp_btns.visible = false;
    // The condition is a function because target and map change while the panel lives.
    unfolds(this.p_group, this.grp_btns, () => !!this.headentity && !this.isPingbi());
    const acts = [
      [this.btn_cha, '查看信息'],
      [this.btn_zu, '邀请组队'],
      [this.btn_liao, '私聊'],
      [this.btn_you, '添加好友'],
      [this.btn_yi, '交易'],
    ] as const;
    for (const [control, caption] of acts) this.addAutoEventListener(() => this.act(caption), control);
    this.addAutoEventListener(() => {
      if (isClosedMap()) ncm.err('当前地图无法使用');
      else this.initBuffDetails();
    }, this.buffGro);
  }

  override update(id: number, data?: unknown): void {
    super.update(id, data);
    // For other notifications this is an empty object, so `rid` is undefined and nothing is drawn
    // again.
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
    // A maximum of 0 gives 0% instead of a division by zero. The share is rounded to the nearest:
    // 1 of 3 is 33%.
    const share = player.maxHp > 0 ? player.truehp / player.maxHp : 0;
    this.showHealth(player.truehp, player.maxHp, `${Math.round(share * 100)}%`);
    this.img_head.source = `head_${player.career}_${player.looks.sex}`;
  }

  override setselect(target: NonNullable<TargetView['headentity']>): void {
    // A menu unfolded for the former target must not stay open over the next one.
    this.grp_btns.visible = false;
    super.setselect(target);
  }

  protected override shownBuffs(): ShownBuff[] {
    const player = this.headentity?.playerObject;
    if (!player) return [];
    const running = Object.values(player.arpgBuffList).filter(
      ({ buffId }) => cm.buff[buffId] && isListed(buffId),
    );
    // Permanent buffs come as bare ids and are wrapped to look like the running ones; they carry
    // no end time.
    return [...running, ...player.foreverBuffer.filter(isListed).map((buffId) => ({ buffId }))];
  }

  override updateBuffInfo(): void {
    // The base call fills the buff row first, since its height and buffs decide where the menu
    // goes. A row at 60 with a height of 20 puts the menu at 84; without buffs it moves up to 60.
    super.updateBuffInfo();
    const { height } = this.buffGro;
    this.grp_btns.y = this.buffGro.y + (this.buffGro.buffs.length > 0 ? height + 4 : 0);
  }

  private act(caption: PersonAct): void {
    const uid = this.headentity?.realUid;
    // Who has left the scene can't be met any more.
    if (!uid || (caption === '邀请组队' && !emIns.getEntity(uid.toString()))) return;
    actWith({ uid, name: this.headentity?.playerObject?.name ?? '' }, caption);
  }
}
