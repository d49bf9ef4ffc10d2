/*
 * Keeps the latest replies about the tournament and tells listeners when one has come. Each update
 * method stores its reply first and then notifies, so a listener reads the new state. Knockout
 * fights are regrouped by round through byRound, for all areas by area first. Five of the updates
 * share notification 451, so its listeners can't tell which part has changed.
 */
import { present } from '#logic/lists';
import type { Reply } from '#net/defineModel';
import type { BestOneModel } from '#net/models/BestOneModel';
import { DataBase } from '../DataBase';

type BestOne<N extends keyof (typeof BestOneModel)['replies']> = Reply<typeof BestOneModel, N>;
type Fight = NonNullable<BestOne<10>[number]>;
/** Fights by round. */
type Rounds = Record<number, Fight[]>;

/** The tournament of several servers for the best one. */
export class BestOneData extends DataBase {
  bestoneisopen = false;
  bestoneFinalState = 0;
  nowareaId = 1;
  bestonePanelInfo?: BestOne<2>;
  bestoneRankInfo: BestOne<4> = [];
  bestoneKillInfo?: BestOne<7>;
  /** Of the area shown; of all areas by their ids; of the finals. */
  bestoneKnockoutInfo: Rounds = {};
  allbestoneKnockoutInfo: Record<number, Rounds> = {};
  all2bestoneKnockoutInfo: Rounds = {};

  updateBestOnePanelInfo(panel: BestOne<2>): void {
    this.bestonePanelInfo = panel;
    this.bestoneFinalState = panel.state;
    this.sendNotif(451);
  }

  updateBestOneAreaIdInfo(areaId: BestOne<16>): void {
    // An area id of 0 falls back to the first area.
    this.nowareaId = areaId || 1;
    this.sendNotif(451);
  }

  updateBestOneRankInfo(ranking: BestOne<4>): void {
    this.bestoneRankInfo = ranking;
    this.sendNotif(452);
  }

  updateBestOneKillPanelInfo(kills: BestOne<7>): void {
    this.bestoneKillInfo = kills;
    this.sendNotif(453);
  }

  updateBestOneKnockOutPanel(fights: BestOne<10>): void {
    this.bestoneKnockoutInfo = byRound(present(fights));
    this.sendNotif(451);
  }

  updateBestOneAllKnockOutPanel(fights: BestOne<15>): void {
    const areas = new Map<number, Fight[]>();
    for (const fight of present(fights)) areas.set(fight.areaId, [...(areas.get(fight.areaId) ?? []), fight]);
    // The record is replaced as a whole: an area without fights in this reply is gone from it.
    this.allbestoneKnockoutInfo = Object.fromEntries(
      Array.from(areas, ([area, those]) => [area, byRound(those)]),
    );
    this.sendNotif(451);
  }

  updateBestOneAllKnockOutPanel2(fights: BestOne<20>): void {
    this.all2bestoneKnockoutInfo = byRound(present(fights));
    this.sendNotif(451);
  }
}

/**
 * Fights keep their order of arrival within a round: rounds 1, 2, 1 give two fights under 1 and
 * one under 2. A round without fights has no key.
 */
function byRound(fights: readonly Fight[]): Rounds {
  const rounds: Rounds = {};
  for (const fight of fights) (rounds[fight.round] ??= []).push(fight);
  return rounds;
}
