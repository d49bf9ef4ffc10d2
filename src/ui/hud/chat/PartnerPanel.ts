/*
 * Lists the partners of earlier private talks and looks up others by name. toggle puts the panel
 * into a host view, follows gd.chat and asks the server; changes there redraw the list through
 * DrawSoon. close stops the following and takes the panel out of its host, so that the same panel
 * can be opened again.
 */
import type { Reply } from '#net/defineModel';
import { ChatModel } from '#net/models/ChatModel';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import type { View } from '#platform/ui/View';
import { gd, ncm } from '#registry';
import { DrawSoon } from '#ui/framework/DrawSoon';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';

/**
 * One entry of reply 18, without the empty ones that its type allows.
 */
type Partner = NonNullable<Reply<typeof ChatModel, 18>[number]>;

class PartnerRow extends skinned(ItemRendererBase<Partner>, 'PartnerRowSkin') {
  protected override toInitDataBase({ name, level, career, sex, online }: Partner): void {
    this.img_head.source = `head_${career}_${sex}`;
    this.txt_name.text = name;
    this.txt_level.text = online ? `${level}级` : '离线';
    this.alpha = online ? 1 : 0.6;
  }
}

/** Whom to talk to in private: those of before, and anybody by his name. */
export class PartnerPanel extends skinned(Component, 'PartnerPanelSkin') {
  private readonly drawing = new DrawSoon(() => this.draw());

  constructor() {
    super();
    this.list.itemRenderer = PartnerRow;
    this.list.onItemTap(({ item }) => gd.chat.storageFindPrivateChatRoleInfo(item as Partner));
    onTap(this.btn_search, () => this.search());
    onTap(this.btn_close, () => this.close());
    this.txt_search.onEnter(() => this.search());
    this.own(() => this.drawing.stop());
  }

  /** Opens above a button of a view, or closes. */
  toggle(host: View, button: View): void {
    // Having a parent is what counts as open.
    if (this.parent) return this.close();
    host.addChild(this);
    const { x, y } = host.toLocal(button.toGlobal({ x: 0, y: 0 }));
    // Kept inside the host's right edge: in a host 460 wide, a panel of 200 over a button at 300
    // goes to 260.
    this.position.set(Math.min(x, host.width - this.width), y - this.height - 6);
    this.drawing.follow(gd.chat);
    ChatModel.ins().send17();
    // Shows at once what is known already, without waiting for the server.
    this.draw();
  }

  close(): void {
    this.drawing.stop();
    this.txt_search.text = '';
    this.removeFromParent();
  }

  private draw(): void {
    const partners = gd.chat.privateChatHistoryRoleValues;
    this.list.show(partners);
    this.txt_none.visible = partners.length === 0;
  }

  private search(): void {
    // A name of mere spaces becomes empty here and brings the notice instead of a request.
    const name = this.txt_search.text.trim();
    if (name) ChatModel.ins().send15(name);
    else ncm.err('请输入玩家昵称');
  }
}
