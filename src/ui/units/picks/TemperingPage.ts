import { mayRecycle, missedOf } from '#data/bag/RecyclePick';
import type { ItemColumn } from '#config/rows/item';
import type { Kind } from '#data/bag/RecyclingData';
import { getAttr } from '#logic/text/attributeText';
import { checkCondition } from '#logic/conditions/check';
import { getDiscontentCondition } from '#logic/conditions/show';
import type { GridData } from '#logic/items/GridData';
import { HandPick } from '#logic/items/HandPick';
import { Html } from '#logic/Html';
import { lastReached, type Rows } from '#logic/rows';
import { careerPart } from '#logic/text/career';
import type { Long } from '#platform/Long';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { normalTips } from '#ui/framework/tipOn';
import type { Step } from '../growth/Gains';
import { GrowthPage } from '../growth/GrowthPage';
import { partWith } from './partWith';
import { categoryTicks } from './TickRow';

/** How far the tempering of a thing has come. */
export interface Tempered {
  /** Whether the hero has the thing at all. */
  active: boolean;
  exp: number;
  /** Experience that completes the level. */
  need: number;
  condition: string;
  /** What the level gives, and the next one; `top` without a next one. */
  now: string | null;
  next: string | null;
  top: boolean;
}

interface Tier {
  totalLevel: number;
  nextId: number;
  attribute: string;
  attributeShow: string;
}

/** Things that grow by the gear that is melted into them: the player picks it from his bag. */
export abstract class TemperingPage extends skinned(GrowthPage, 'TemperingPageSkin') {
  /** What the gear is ticked for, and the column that says what it is worth. */
  protected abstract readonly kind: Kind;
  protected abstract readonly worth: typeof ItemColumn.relicExperience | typeof ItemColumn.soulExperience;
  /** What keeps a thing from being tempered. The first that holds is told. */
  protected abstract readonly refusals: Partial<Record<'unpicked' | 'inactive' | 'top', string>>;
  /** The name of the bonus for all levels together. */
  protected abstract readonly suit: string;
  protected abstract materials(): GridData[];
  protected abstract tempered(key: number): Tempered;
  /** All levels together, and what they give. */
  protected abstract total(): { level: number; tiers: Rows<Tier> };
  protected abstract feed(key: number, lids: Long[]): void;

  private readonly pick = new HandPick(
    () => this.materials(),
    (piece) => gd.recycling.isTicked(piece.itemId, this.kind) && mayRecycle(piece, this.materials()),
  );

  protected override stepOf(key: number): Step {
    const { active, now, next, top } = this.tempered(key);
    const upcoming = active ? { attribute: next } : { title: '暂无属性' };
    return { now: active ? { attribute: now } : undefined, next: top ? undefined : upcoming };
  }

  protected override drawKey(key: number): void {
    const tempered = this.tempered(key);
    const { active, exp, need, top } = tempered;
    this.bar.visible = active;
    this.txt_inactive.visible = !active;
    this.bar.labelFunction = () => (top ? '已满级' : `${exp} / ${need}`);
    this.bar.maximum = Math.max(need, 1);
    this.bar.value = top ? this.bar.maximum : Math.min(exp, need);
    normalTips(this.btn_suit, this.suitText());
    this.panel.show({
      title: '淬炼材料',
      pick: this.pick,
      ticks: () => categoryTicks(this.kind),
      sum: (picked) => {
        const sum = picked.reduce((all, { itemId }) => all + (cm.item[itemId]?.[this.worth] ?? 0), 0);
        return sum > 0 && !top ? `淬炼经验 +${sum}` : '';
      },
      act: (picked) => {
        const hint = this.refusal(tempered, picked.length);
        const lids = picked.flatMap(({ lid }) => lid ?? []);
        return {
          caption: '淬 炼',
          ...(hint
            ? { hint }
            : { run: () => partWith(missedOf(this.pick), '淬炼', () => this.feed(key, lids)) }),
        };
      },
    });
  }

  private refusal({ active, top, condition }: Tempered, picked: number): string | undefined {
    const holds = { unpicked: picked === 0, inactive: !active, top: active && top };
    for (const [why, text] of Object.entries(this.refusals))
      if (holds[why as keyof typeof holds]) return text;
    return checkCondition(condition) ? undefined : getDiscontentCondition(condition);
  }

  private suitText(): string {
    const { level, tiers } = this.total();
    const reached = lastReached(tiers, ({ totalLevel }) => totalLevel <= level);
    const rows = tiers as Readonly<Record<number, Tier>>;
    const block = (tier: Tier | undefined, isReached: boolean): string => {
      if (!tier) return '';
      const need = `全部等级之和大于：(${level} / ${tier.totalLevel})${isReached ? '已激活' : '未激活'}`;
      return [
        `当前${this.suit}套装等级：${level}`,
        Html.str1(need, isReached ? 4013 : 4012),
        getAttr(tier.attribute, { colour: 4013 }),
        careerPart(tier.attributeShow, '|', 'orFirst'),
      ]
        .filter(Boolean)
        .join('\n');
    };
    const next = reached?.nextId ? rows[reached.nextId] : undefined;
    return [block(reached ?? Object.values(rows)[0], !!reached), block(next, false)]
      .filter(Boolean)
      .join('\n\n');
  }
}
