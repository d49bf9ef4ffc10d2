import { ResUrl } from '#config/ResUrl';
import { checkCondition } from '#logic/conditions/check';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { challenge } from '#logic/links';
import { cm, gd, uim } from '#registry';
import { NoticeCard } from './NoticeCard';

const LAYER = 302;
const PORTRAIT = 11;
const BOSSES = 549;
const WELFARE_PAGE = 5;

/** A welfare boss lives again: the way to it. */
export class BossReviveRemindCtrl extends NoticeCard {
  static showRemind(bossId: number): BossReviveRemindCtrl {
    const card = uim.layer(LAYER).addChild(new BossReviveRemindCtrl());
    card.show({ data: bossId, args: [] });
    return card;
  }

  /** The boss has fallen again, or the hero may own no more of them: nobody needs the way there. */
  static withdraw(bossId?: number): void {
    for (const card of cards()) if (card.mid === (bossId ?? card.mid)) card.close();
  }

  private get mid(): number {
    return Number(this.opd.data);
  }

  protected override subjects = () => [gd.map];

  /** Who stands before the boss needs no way to it. */
  protected override draw(): void {
    if (gd.map.curMapId === cm.deliver[cm.fuliboss[this.mid]?.deliver ?? 0]?.toMapId) this.close();
  }

  override refr(): void {
    const { name = '', head = '' } = cm.monster[this.mid] ?? {};
    this.txt_name.text = name;
    this.txt_time.text = '已复活';
    this.img.source = head && ResUrl.url(head, PORTRAIT);
  }

  /** Several stand beside each other where there is room. */
  protected override get row(): number {
    return cards().indexOf(this);
  }

  protected override go(): void {
    const deliver = cm.fuliboss[this.mid]?.deliver;
    if (!deliver) return this.close();
    if (challenge(deliver)) this.close();
  }

  protected override close(): void {
    this.preDis();
  }
}

const cards = (): BossReviveRemindCtrl[] =>
  uim.layer(LAYER).children.filter((view) => view instanceof BossReviveRemindCtrl);

/** Tells of each welfare boss once when it lives again, as long as the player may still own one today. */
export function tellOfRevivedBosses(): void {
  const { fulixiezhuInfo: help, showReviveBoss: told } = gd.hostGifts;
  if (!help || help.tips.length === 0 || !checkOpenLevel(BOSSES, WELFARE_PAGE)) return;
  for (const { id, times, deliver } of Object.values(cm.fuliboss)) {
    if (times <= help.fuLiGuiShuCount) return BossReviveRemindCtrl.withdraw();
    if (!help.tips.includes(id)) delete told[id];
    else if (checkCondition(cm.deliver[deliver]?.condition)) {
      const lives = isAlive(id, cm.deliver[deliver]?.toMapId ?? 0);
      if (!lives) BossReviveRemindCtrl.withdraw(id);
      else if (!told[id]) BossReviveRemindCtrl.showRemind(id);
      told[id] = lives;
    }
  }
}

const isAlive = (boss: number, map: number): boolean =>
  !!gd.xuanShang.mapMonster1Num[map]?.[boss] && gd.xuanShang.mapMonster1Time[boss]?.reliveTime === 0;
