import type { Claim } from '#data/shapes/claims';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { comesUp, onTap } from '#platform/ui/touch';
import { UIEffect } from '#ui/framework/UIEffect';
import { ViewHint } from '#ui/framework/ViewHint';
import { take } from './taking';

/**
 * Takes a claim, or leads to where the player gets further: `<ClaimButton name="btn" go="前往充值"/>`. In the place of
 * what was taken lies a stamp.
 */
export class ClaimButton extends skinned(Component, 'ClaimButtonSkin') {
  // Its words, unless the claim has one of its own.
  ready = '领取';
  go = '前往';
  ahead = '未达成';
  closed = '已结束';
  private claim: Claim | undefined;
  private readonly dots = new ViewHint();
  private readonly lights = new UIEffect();

  constructor(skinName?: string) {
    super(skinName);
    onTap(this.btn, () => this.claim && take(this.claim, this));
    onTap(this.btn_go, () => this.claim && take(this.claim, this));
    this.own(() => this.dots.dispose());
    this.own(() => this.lights.dispose());
  }

  show(claim: Claim): void {
    this.claim = claim;
    const { state, go, refusal, word, dot = true } = claim;
    const waits = state !== 'ready' && state !== 'claimed';
    const leads = waits && !!go;
    const tells = waits && !go && !!refusal;
    const face = state === 'ready' || state === 'claimed' ? state : 'go';
    // Who claims with a double tap isn't led away.
    if (face !== this.currentState) comesUp(this);
    this.currentState = face;
    this.btn.label = word ?? this.ready;
    this.btn_go.label = word ?? (leads || tells ? this.go : this[state === 'closed' ? 'closed' : 'ahead']);
    this.btn_go.enabled = leads || tells;
    this.btn_go.currentState = tells ? 'disabled' : 'up';
    this.dots.updateHint(this.btn, dot && state === 'ready');
    this.lights.setEff(this.btn, state === 'ready' ? UIEffect.BUTTON_EFF_RED : null);
  }
}
