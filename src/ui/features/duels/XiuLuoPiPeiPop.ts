/*
 * Follows a search for opponents from the first wait to the meeting. News comes in through update
 * by its number: it fills the mates, closes the window when the search has ended, or marks
 * opponents as found. After that a short delay leads to meet, which starts the countdown and
 * switches the state by which draw picks its lists. The fields set on the way are put back in
 * closed, so the next search begins from nothing.
 */
import { present } from '#logic/lists';
import { Countdown } from '#logic/time/Countdown';
import { serverNow } from '#logic/time/server';
import { GamepvpModel } from '#net/models/GamepvpModel';
import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { gd, ncm, uim } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { celebrate } from '#ui/units/common/celebrate';
import { type Fighter, FighterCard, vacant } from './FighterCard';
import { stepName, winRate } from './steps';

type Player = (typeof gd.honourbattle.otherPlayerInfo)[number];

const News = { OPPONENTS: 276, COUNTS: 277, TEAM: 284, MATCH: 696 } as const;
const ARENA = 318;
const MATCHING = 1;
/** Seconds until the fight begins, of which the first passes before players see whom they meet. */
const READY = 4;
/**
 * Milliseconds between the news of opponents and the moment they are shown.
 */
const DELAY = 1000;
const SIDE = 3;
/**
 * The hero has the first card of his side, so two are left for others.
 */
const MATES = SIDE - 1;

const isOwn = ({ playerId }: Player): boolean => playerId.equals(gd.player.uid);

function cardOf(player: Player): Fighter {
  const { roleName, job, sex, dan, stars } = player;
  const note = `${stepName(dan, stars)}\n胜率:  ${winRate(player)}`;
  return { name: roleName, job, sex, own: isOwn(player), note };
}

/** The search for a match: the own team while others are looked for, then whom it meets. */
export class XiuLuoPiPeiPop extends skinned(PopUpBase, 'XiuLuoPiPeiPopSkin') {
  protected override subjects = () => [gd.honourbattle];
  private mates: Player[] = [];
  /** Opponents were found: nothing can be taken back any more. */
  private isFound = false;
  /**
   * Set by meet, later than isFound. In between, the window still shows the search but can no
   * longer be closed by a change of matchState.
   */
  private isMet = false;
  private endDelay: (() => void) | undefined;
  private readonly countdown = new Countdown(
    this,
    (left) => (this.txt_time.text = left),
    () => this.expire(),
  );

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  /** The search goes on until it is taken back. */
  protected override tappedBeside(): void {}

  protected override myCreated(): void {
    super.myCreated();
    for (const list of [this.team, this.foes]) list.itemRenderer = FighterCard;
    onTap(this.btn_cancel, () => this.cancel());
  }

  override update(id: number, data?: unknown): void {
    if (id === News.MATCH) this.matchChanged(data as Player[]);
    else if (id === News.TEAM) this.meetMates(gd.honourbattle.teamPlayerInfo?.player);
    else if (id === News.OPPONENTS) this.found();
    else if (id === News.COUNTS) this.checkSearch();
  }

  /**
   * While the search runs, the news only brings the present team. Any other state means it was
   * called off, unless opponents were found: then the state has moved on for a good reason and the
   * window must stay.
   */
  private matchChanged(players: readonly Player[]): void {
    if (gd.honourbattle.wzzbCountInfo.matchState === MATCHING) return this.meetMates(players);
    if (this.isFound) return;
    this.closeUI();
    ncm.err('已取消匹配');
  }

  /** It may have ended while the player's connection was lost. */
  private checkSearch(): void {
    if (!this.isFound && gd.honourbattle.wzzbCountInfo.matchState !== MATCHING) this.closeUI();
  }

  /**
   * Only stores the mates; draw makes the cards. The hero is taken out because draw puts him first
   * from playerBean, and he would otherwise appear twice.
   */
  private meetMates(players: readonly (Player | null)[] | undefined): void {
    this.mates = present(players)
      .filter((player) => !isOwn(player))
      .slice(0, MATES);
  }

  private found(): void {
    this.isFound = true;
    // A captain takes along who still looks at it: it would lie over the fight.
    uim.hide(ARENA);
    // A repeated news within the delay starts it anew, so two timers never run side by side and
    // lead to meet twice.
    this.endDelay?.();
    this.endDelay = clock.after(DELAY, () => this.meet(), this);
  }

  private meet(): void {
    this.isMet = true;
    // The countdown is given its end in seconds of server time, while serverNow counts in
    // milliseconds: at 10000 ms it ends at 10 + 4 = 14.
    this.countdown.start(Math.round(serverNow()) / 1000 + READY);
    celebrate(this, 'celebrate/burst');
    this.redraw();
  }

  protected override draw(): void {
    const { wzzbCountInfo, otherPlayerInfo, myCamp } = gd.honourbattle;
    this.currentState = this.isMet ? 'met' : 'search';
    if (this.isMet) {
      const side = (isOwnSide: boolean) => {
        // Comparing the two booleans lets one filter serve both sides: true keeps the hero's camp,
        // false keeps everybody else. Each side is then filled up to three cards, so two opponents
        // leave one vacant place.
        const players = otherPlayerInfo.filter(({ camp }) => (camp === myCamp) === isOwnSide);
        return Array.from({ length: SIDE }, (_, i) => (players[i] ? cardOf(players[i]) : vacant()));
      };
      this.team.show(side(true));
      this.foes.show(side(false));
      return;
    }
    const { playerBean } = wzzbCountInfo;
    const searches = wzzbCountInfo.matchState === MATCHING;
    const own = playerBean ? cardOf(playerBean) : vacant();
    const mates = Array.from({ length: MATES }, (_, i) => {
      const mate = this.mates[i];
      // A free place shows running heads only while the search is on; otherwise it is plainly
      // vacant.
      return mate ? cardOf(mate) : vacant(searches);
    });
    this.team.show([own, ...mates]);
  }

  private cancel(): void {
    // The server is told only while there is still a search to take back. Once opponents are
    // found, the button just closes the window.
    if (!this.isFound && gd.honourbattle.wzzbCountInfo.matchState === MATCHING) GamepvpModel.ins().send3();
    this.closeUI();
  }

  protected override closed(): void {
    super.closed();
    // Without this, a window closed within the delay would still run meet, start its countdown and
    // celebrate.
    this.endDelay?.();
    this.countdown.stop();
    this.isFound = this.isMet = false;
    this.mates = [];
  }
}
