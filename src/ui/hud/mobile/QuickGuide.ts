import { Notif } from '#data/Notif';
import { AutoFight } from '#data/world/ArpgInstanceData';
import { checkCondition } from '#logic/conditions/check';
import { lists, toNumber } from '#logic/text/joined';
import { clock } from '#platform/services/Clock';
import { cm, emIns, gd, uim } from '#registry';
import type { QuickItems } from '../units/QuickItems';

const BUBBLE = 218;
/** Rows of `global`. */
const Guide = { condition: 45505, text: 45506, quietMaps: 45507, item: 45508 } as const;
const WALK_ENDED = 787;
/** Monsters may still come into sight. */
const PATIENCE = 1000;

const setting = (id: number): string => cm.global[id]?.value ?? '';

/** Points at the quick slot with the item that helps a hero who fights by himself and finds nobody to fight. */
export class QuickGuide {
  private waits: (() => void) | undefined;

  constructor(private readonly items: QuickItems) {
    items.used = (itemId) => itemId === toNumber(setting(Guide.item)) && uim.hide(BUBBLE);
  }

  update(id: number, data?: unknown): void {
    if (id === Notif.AUTO_FIGHT) this.look(PATIENCE);
    else if (id === WALK_ENDED) this.look(0);
    else if (id === Notif.SCENE) uim.hide(BUBBLE);
    else if (id === Notif.BAG && data) this.follow();
  }

  /** The slots have changed, or stand elsewhere. */
  follow(): void {
    if (uim.getUI(BUBBLE)) this.point();
  }

  private look(delay: number): void {
    this.waits?.();
    this.waits = undefined;
    if (gd.arpgInst.autoFightType === AutoFight.MANUAL) uim.hide(BUBBLE);
    if (gd.arpgInst.autoFightType !== AutoFight.FIGHT || gd.arpgInst.issafe) return;
    const decide = (): void => {
      if (Object.keys(emIns.getAllMonster()).length > 0) uim.hide(BUBBLE);
      else if (this.mayShow()) this.point();
    };
    this.waits = clock.after(delay, decide, this.items);
  }

  private mayShow(): boolean {
    const { curMapId, config } = gd.map;
    return (
      // Elsewhere the stone does nothing.
      config.random === 1 &&
      !!setting(Guide.item) &&
      checkCondition(setting(Guide.condition)) &&
      curMapId > 0 &&
      !lists(setting(Guide.quietMaps), curMapId, '|')
    );
  }

  /** Follows the item to its slot; without one there is nothing to point at. */
  private point(): void {
    uim.hide(BUBBLE);
    const cell = this.items.placeOf(toNumber(setting(Guide.item)));
    if (!cell) return;
    const bubble = { desc: setting(Guide.text), x: cell.x, y: cell.y - uim.stageHeight };
    uim.show(BUBBLE, { data: bubble, args: [] });
  }
}
