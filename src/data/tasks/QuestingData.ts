import { TaskState, TaskType } from '#logic/states';
import { isField } from '#logic/maps/fields';
import { gateTowards } from '#logic/maps/gates';
import { losesByLeaving } from '#logic/maps/leaving';
import { isInWindow, isOccupied } from '#logic/windows';
import { clock } from '#platform/services/Clock';
import { cm, emIns, gd, uim } from '#registry';
import { AutoFight } from '../world/ArpgInstanceData';
import { DataBase } from '../DataBase';
import { lastHunt } from './lastHunt';
import type { TaskInfo } from './TaskData';
import { hasMetOther, hasSeenPlace, isAhead, isHunt, leadTo, mapOf, nextGoal } from './taskTravel';

const QUEST_BOOK = 301;
/** So long the player has his hero to himself: in a new place, after a window that he has closed, or after steps of his own. */
export const LOOK_ROUND = 4000;
const GLANCE = 500;

/**
 * The hero's ways for his tasks.
 *
 * Each step of the story, and the end of whatever has called him away from it, leads the hero on by himself (`goOn`):
 * - not to somebody for whom he is too weak, nor while somebody tells him something or he does what the player has sent him for;
 * - not while a window or a question is open or a fight would be lost: after that, and in a new place, he first looks round;
 * - no more, once the player has left the talk, fallen, or walked by hand; in the automatic fight steps by hand only delay it;
 * - after a login not to another map.
 *
 * What the player taps he does at once (`gotask`).
 */
export class QuestingData extends DataBase {
  /** Tasks go on by themselves; until the player stops them. */
  isAutoGoTask = true;
  /** The window that was opened for the last step of a task. */
  workplace = 0;
  /** The hero walks for a task. */
  isIngTaskGo = false;
  h5TaskTouchbol = true;
  private walkingFor?: TaskInfo;
  /** Somebody whom the hero was to meet talks to him: the player reads that before he goes on. */
  private listens = false;
  private isNewHere = false;
  /** What something else has called the hero away from, and where: he takes it up again when he is back there or in a safe place. */
  private calledFrom: { task: TaskInfo; mapId: number | undefined } | undefined;
  /** The hero has fallen since he last set out for the story, or has just come back to the game: the player decides whether he goes on. */
  waitsForPlayer = false;
  /** The story at whose talk the player broke off: it waits until he takes it up again, or until it has come further. */
  private putAside: TaskInfo | undefined;
  private endLook: (() => void) | undefined;
  /** Another map to which the hero goes on foot, and what for. */
  private onFoot: { mapId: number; purpose: () => void } | undefined;

  /** The story is new or has come further. */
  storyMoved(now: TaskInfo, before: TaskInfo | undefined): void {
    const isNew = before?.id !== now.id;
    // Who has just taken the story up has no other task in mind.
    if (now.state === TaskState.Accepted && (isNew || before?.state !== now.state))
      this.walkingFor = undefined;
    if (!before || isNew) return;
    this.listens ||= hasMetOther(before, now);
    this.isNewHere ||= hasSeenPlace(before, now);
  }

  /** Another task has: who was led to a place that he was to see goes on there, unless he has left his way. */
  errandMoved(now: TaskInfo): void {
    const { walkingFor: errand } = this;
    if (this.isIngTaskGo && errand?.id === now.id && hasSeenPlace(errand, now)) this.checkErrand();
  }

  /** Leads the hero to a task, when its row wants that or the player does. */
  transForTask(task: TaskInfo, force = false): void {
    if (force || cm.task[task.id]?.nofly) this.gotask(task);
  }

  /** The story has come further, or the hero takes up an errand again: he goes on, but picks up first what a fight has left. */
  goOn(errand?: TaskInfo): void {
    const find = () => (errand && gd.task.openTask(errand.id)) ?? gd.task.currentMainTask;
    const next = find();
    // Whoever gives the next task would only send him away.
    if (!next || isAhead(next) || !this.isAutoGoTask || this.listens || this.isBusyBesides(next)) return;
    const isHeld = this.isNewHere || this.isOnOwnWay || isInWindow() || losesByLeaving();
    if (isHeld) return this.lookRound(errand);
    const leave = (): void => (isInWindow() ? this.lookRound(errand) : this.gotask(find() ?? next));
    const ai = emIns.firstPlayer?._entityAI;
    if (ai) ai.thenLeave(leave);
    else leave();
  }

  /** The player sees where his hero is: that goes on when nothing has held the player here for a while. */
  private lookRound(errand?: TaskInfo): void {
    this.isNewHere = false;
    this.endLook?.();
    const { curMapId } = gd.map;
    let heldAt = clock.now;
    const look = (): void => {
      if (isDead()) return this.endLook?.();
      if (isOccupied() || losesByLeaving()) heldAt = clock.now;
      if (clock.now - heldAt < LOOK_ROUND) return;
      this.endLook?.();
      // Who has left for another wild place or is on his way has plans there; a safe one is where he came out.
      const isHere = curMapId === gd.map.curMapId || isOut();
      if (isHere && !this.isOnOwnWay) this.goOn(errand);
    };
    this.endLook = clock.every(GLANCE, look, this);
  }

  /** The hero walks where the player has sent him, and not for a task. */
  private get isOnOwnWay(): boolean {
    return gd.arpgInst.autoFightType === AutoFight.WALK && !this.isIngTaskGo;
  }

  /** The player has left a talk. */
  leaveTalk(task: TaskInfo | undefined): void {
    if (!task || task !== gd.task.currentMainTask) return;
    this.putAside = task;
    this.endLook?.();
  }

  /** The player has closed what he was told. */
  heardOut(): void {
    if (!this.listens) return;
    this.listens = false;
    this.goOn();
  }

  /** Goes to another map from gate to gate, and does there what he came for. Says whether gates lead there. */
  walkTo(mapId: number, purpose: () => void): boolean {
    const { curMapId } = gd.map;
    const gate = gateTowards(curMapId, mapId);
    if (!gate) return false;
    gd.arpgInst.setAutoFight(AutoFight.MANUAL);
    this.onFoot = { mapId, purpose };
    gd.map.gotoStagePoint(gate.x, gate.y, curMapId);
    return true;
  }

  /** The player has sent him hunting elsewhere: what he did besides the story is over. */
  dropErrand(): void {
    if (this.walkingFor?.type !== TaskType.Main) this.walkingFor = undefined;
    this.endLook?.();
  }

  /** The player has plans of his own: the hero neither walks on to another map nor goes on by himself. */
  dropPlans(): void {
    this.onFoot = undefined;
    this.endLook?.();
  }

  /** The hero leaves for a boss, or for a place from which he will come out again: `mapId`, where that is another one. */
  callAway(mapId?: number): void {
    const { pursued: task } = this;
    const { curMapId } = gd.map;
    const { autoFightType: mode } = gd.arpgInst;
    if (!task || mode === AutoFight.MANUAL || gd.arpgInst.leftHunt) return;
    const isUnderWay = this.isIngTaskGo || (mode === AutoFight.FIGHT && this.leadsOn);
    // Who has come to a place to fight there has had another plan since.
    const hasComeToFight = !!gd.map.config.mapquit && !isField(curMapId);
    const isToReport = isUnderWay && mapOf(task) !== mapId && !hasComeToFight;
    if (isHunt(task) ? mapOf(task) === curMapId : isToReport) this.calledFrom ??= { task, mapId: curMapId };
  }

  /** The hero stands on a new map: a way on foot goes on, and once he has come out what he was called away from. */
  arrived(): void {
    const way = this.onFoot;
    this.onFoot = undefined;
    if (way && (way.mapId === gd.map.curMapId || !this.walkTo(way.mapId, way.purpose))) way.purpose();
    const { calledFrom: left } = this;
    if (left && (isOut() || left.mapId === gd.map.curMapId)) this.comeBack();
  }

  /** What has called the hero away is over: he looks round, and takes up again what he did before. */
  comeBack(): void {
    const { calledFrom: left } = this;
    this.calledFrom = undefined;
    if (left) this.lookRound(left.task);
  }

  /** The page is new, and the hero where he was: who was at work takes it up at once. How a story begins the guide shows. */
  begin(): void {
    const { currentMainTask: story } = gd.task;
    if (isDead() || gd.arpgInst.autoFightType !== AutoFight.MANUAL || this.huntsOn(story)) return;
    const isBegun = story && (story.state !== TaskState.NotAccepted || !!cm.task[story.id]?.prev);
    if (!isBegun) return;
    if (isHunt(story) && mapOf(story) === gd.map.curMapId) return this.gotask(story);
    if (gd.map.config.mapquit) {
      // He has come to such a place to fight, and would only be struck there.
      this.calledFrom = { task: story, mapId: mapOf(story) };
      return gd.arpgInst.setAutoFight(AutoFight.FIGHT);
    }
    const goal = mapOf(story);
    this.waitsForPlayer = !!goal && goal !== gd.map.curMapId;
    if (this.waitsForPlayer) return;
    this.isNewHere = true;
    gd.task.sendNotif(323, story);
  }

  /** Who has loaded the page anew in the middle of a hunt goes on with it. The story waits if it isn't the one he hunted for here. */
  private huntsOn(story: TaskInfo | undefined): boolean {
    const { here } = lastHunt;
    const isElsewhere = !!story && mapOf(story) !== gd.map.curMapId;
    if (!here || (here.taskId === story?.id && !isElsewhere && here.soughtPrey.length === 0)) return false;
    const { taskId, ...sought } = here;
    this.waitsForPlayer = isElsewhere;
    this.walkingFor = gd.task.openTask(taskId);
    Object.assign(gd.arpgInst, sought);
    gd.arpgInst.setAutoFight(AutoFight.FIGHT);
    return true;
  }

  /** What the player has sent him for besides a task he does to its end. */
  private isBusyBesides(task: TaskInfo | undefined): boolean {
    const { autoFightType } = gd.arpgInst;
    if (autoFightType === AutoFight.ESCORT || gd.autopatrol.guajiState) return true;
    const { pursued: errand } = this;
    const isHere = errand && errand.id !== task?.id && mapOf(errand) === gd.map.curMapId;
    return autoFightType === AutoFight.FIGHT && (!!isHere || gd.arpgInst.soughtPrey.length > 0);
  }

  /** The hero fights on until he is strong enough for the story. */
  get waitsForLevel(): boolean {
    const { currentMainTask: story } = gd.task;
    return !!story && isAhead(story) && gd.arpgInst.autoFightType === AutoFight.FIGHT;
  }

  /** The story goes on by itself: the hero has neither fallen for it, nor has the player put it aside. */
  private get leadsOn(): boolean {
    return !this.waitsForPlayer && this.putAside !== gd.task.currentMainTask;
  }

  /** What the hero did besides is over: he takes up the story again. */
  endErrand(): void {
    if (this.leadsOn) this.lookRound();
  }

  /** The hero has a hand free: when a part of his errand is done he goes on with the next one on this map, or it is over. */
  checkErrand(): void {
    const { walkingFor: errand } = this;
    if (!errand || errand.type === TaskType.Main) return;
    const now = gd.task.openTask(errand.id);
    if (now && nextGoal(now) === nextGoal(errand)) return;
    this.walkingFor = undefined;
    if (now && mapOf(now) === gd.map.curMapId) this.setOut(now);
    else this.endErrand();
  }

  /** Heads for a task. Whatever the hero does goes on until the player agrees to leave it. */
  gotask(task: TaskInfo): void {
    const goal = mapOf(task);
    if (!goal || goal === gd.map.curMapId) this.setOut(task);
    else gd.map.leaveFor(() => this.setOut(task));
  }

  private setOut(task: TaskInfo): void {
    this.dropPlans();
    this.listens = false;
    this.calledFrom = undefined;
    this.walkingFor = task;
    if (task.type === TaskType.Main) {
      this.waitsForPlayer = false;
      this.putAside = undefined;
    }
    if (task.state === TaskState.Accepted) uim.hide(QUEST_BOOK);
    leadTo(task);
  }

  /** A task has led the hero to this map to hunt or gather here. */
  get comesToHunt(): boolean {
    const { pursued: task } = this;
    return this.isIngTaskGo && !!task && isHunt(task) && mapOf(task) === gd.map.curMapId;
  }

  /** The hero is where a task leads: what it wants hunted or gathered there he does by himself. */
  hunt(taskId: number): void {
    const task = gd.task.openTask(taskId);
    if (!task || !isHunt(task)) return;
    this.walkingFor = task;
    gd.arpgInst.setAutoFight(AutoFight.FIGHT);
  }

  /** The server has put the hero elsewhere: if he is on his way to a task, that starts anew. */
  checkChangePos(_position?: unknown): void {
    const isUnderWay = this.isIngTaskGo && gd.arpgInst.autoFightType === AutoFight.WALK;
    if (isUnderWay && this.walkingFor) leadTo(this.walkingFor);
  }

  /** The task that the hero is after: the one that he was last sent to, as long as he can hunt for it, else the story's. */
  get pursued(): TaskInfo | undefined {
    const sentTo = this.walkingFor && gd.task.openTask(this.walkingFor.id);
    return sentTo && isHunt(sentTo) ? sentTo : gd.task.currentMainTask;
  }
}

/** In a safe place that isn't itself one from which he will come out again, as the hall of his guild is. */
const isOut = (): boolean => !!gd.map.config.safe && !gd.map.config.mapquit;

const isDead = (): boolean => !!emIns.firstPlayer?.playerObject?.isDead;
