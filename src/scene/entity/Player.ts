/*
 * Dresses a player's figure from its record and the settings, and keeps the effects that hang on
 * it. Most changes meet in redraw, which sets the parts, opacity, hiding, ring and aura and then
 * the lines overhead; a changed setting leads back there through redrawnBy. The hero's redraw also
 * redraws the others when his allegiances have changed, since their name colours and hiding depend
 * on him. The ids kept beside ring and aura let repeated redraws leave running effects alone, so
 * id and effect must be reset together, as clear does.
 */
import { getModleBySex } from '#logic/gear/looks';
import { getColorByPunishmentNum, getColorByUnionId } from '#logic/guild/nameColours';
import { Html } from '#logic/Html';
import { isOn, Setting } from '#logic/settings';
import { cm, emIns, gd } from '#registry';
import type { ArpgAI } from '../ai/ArpgAI';
import { Part } from '../animation/Part';
import { EntityKind } from '../EntityKind';
import { EffectLayer, SceneEffectManager } from '../effect/SceneEffectManager';
import type { NormalEffect } from '../effect/NormalEffect';
import type { GameTime } from '../GameTime';
import type { Cell } from '../map/MapGrid';
import type { PlayerObject } from '../record/PlayerObject';
import { FightMode, isFriend } from '../relations';
import { AnimalEntity } from './AnimalEntity';
import type { EntityKeeper } from './Entity';
import type { InfoLine } from './EntityInfo';
import { figureOf } from './figure';

const colours = {
  hero: 0xfff4c8,
  enemy: 0xff9a6c,
  guild: 0x8fd0ff,
  honour: 0xffd24a,
  title: 0xffb45a,
};
const careers = ['', '战', '法', '道'];
const PRINT_DISTANCE = 44;

/** What the table `killVip` says of a tier's aura. */
interface Aura {
  /**
   * Goes to addEffect as the effect to play, with pointx and pointy as its place.
   */
  verticalDrawing: number;
  pointx: number;
  pointy: number;
  /** Percent. */
  size: number;
}

/** A player in view, the hero among them. */
export class Player extends AnimalEntity {
  /** The chosen target, the automatic play and the way ahead: the hero's only. */
  _entityTargetId = '';
  _entityAI: ArpgAI | null = null;
  /**
   * The hero's allegiances as takeSides last saw them, joined into one string.
   */
  private sides = '';
  private mark = '';
  private ring: NormalEffect | null = null;
  private ringId = 0;
  private print = { x: 0, y: 0 };
  private aura: NormalEffect | null = null;
  private auraLevel = 0;

  constructor(keeper: EntityKeeper) {
    super(keeper);
    this.layer = EntityKind.PLAYER;
  }

  override get isHero(): boolean {
    // Compared at each read, so what is special to the hero applies only once emIns holds this
    // very object as firstPlayer.
    return emIns.firstPlayer === this;
  }

  /** The cells still to walk. */
  get pathArr(): readonly Cell[] {
    return this._entityAI?.path ?? [];
  }

  /** The ore that the player carries: 0 none, 976 the crystal. */
  get kuangmai(): number {
    return this.playerObject?.kuangmai ?? 0;
  }

  override redraw(): void {
    const { playerObject } = this;
    if (!playerObject) return;
    const full = this.isHero || isOn(Setting.FULL_LOOKS);
    const isPlain = isOn(Setting.HIDE_EFFECTS);
    // Parts with model 0 are passed on too; skipping them would leave in place what an earlier
    // redraw had set.
    for (const [part, model] of figureOf(playerObject.looks, full)) {
      this.animation.addType(part, isPlain && part === Part.BODY_EFFECT ? 0 : model);
    }
    this.opacity = playerObject.invisible ? 0.45 : 1;
    this.isHidden = this.hides();
    this.showRing(isPlain ? 0 : playerObject.looks.fazhenId);
    this.setFaQiEffect(playerObject.shenBingVipLevel);
    this.showInfo();
    if (this.isHero) this.takeSides(playerObject);
  }

  /** Whoever joins others sees anew who is a friend. */
  private takeSides({ groupId, unionId, asuramName, camp, league }: PlayerObject): void {
    // A missing value becomes an empty field, so 5, none, none, 2 and 1 give "5,,,2,1", and a
    // change in any one of the five shows.
    const sides = [groupId, unionId, asuramName, camp, league].join();
    if (sides === this.sides) return;
    this.sides = sides;
    // This can't go round in circles: the hero is left out, and the redraw of anybody else doesn't
    // come here.
    for (const player of Object.values(emIns.getAllPlayer())) if (player !== this) player.redraw();
  }

  override showInfo(): void {
    const { playerObject: player } = this;
    if (!player) return;
    const lines: InfoLine[] = [];
    // The hero's name shows whatever the setting says. The guild line depends on this condition as
    // well, so hiding names hides guilds too.
    if (this.isHero || isOn(Setting.PLAYER_NAMES)) {
      const career = isOn(Setting.CAREERS) ? `[${careers[player.career] ?? ''}]` : '';
      lines.push({ text: career + player.name, colour: this.nameColour(player) });
      if (player.unionName && isOn(Setting.GUILD_NAMES)) {
        lines.push({ text: player.unionName, colour: colours.guild });
      }
    }
    const title = cm.title[player.looks.titleId]?.name;
    if (title && isOn(Setting.TITLES)) lines.push({ text: title, colour: colours.title });
    // For the hero the name in gd.cuitiData goes first; the row of his fenghao is used only when
    // that is empty.
    const honour = (this.isHero && gd.cuitiData.titleName) || cm.fenghao[player.fenghao]?.name;
    if (honour && isOn(Setting.HONORIFICS)) lines.push({ text: honour, colour: colours.honour });
    if (player.assistName) lines.push({ text: `协助 ${player.assistName}`, colour: colours.guild });
    if (this.mark) lines.push({ text: this.mark, colour: colours.honour });
    this._entityInfo.showLines(lines);
    this.showHealth();
    this.placeInfo();
  }

  /** How many lines stand over his head. */
  get nameLines(): number {
    return this._entityInfo.lineCount;
  }

  override showHealth(): void {
    super.showHealth(this.isHero ? 0x57c84d : 0xd8382c);
  }

  override checkSystemSet(setting: number): void {
    if (redrawnBy.has(setting)) this.redraw();
  }

  override update(time: GameTime): void {
    super.update(time);
    if (this.playerObject?.looks.zujiId && this.walk.isWalking) this.leavePrints();
  }

  /** The formation underfoot that a title row gives. */
  private showRing(titleId: number): void {
    // Redraws come often, and without this each would dispose of the ring and start it again.
    if (titleId === this.ringId) return;
    this.ringId = titleId;
    this.ring?.dispose();
    const model = getModleBySex(this.playerObject?.looks.sex ?? 1, cm.title[titleId]?.model);
    this.ring = model > 0 ? SceneEffectManager.Instance.addModel(model, this, 0, 0, -1) : null;
  }

  /** What the player's feet leave behind, for who wears such a title. */
  private leavePrints(): void {
    // Measured in a straight line from the last print: 30 across and 30 down is about 42 and
    // leaves nothing, 32 and 32 is about 45 and does.
    if (Math.hypot(this.x - this.print.x, this.y - this.print.y) < PRINT_DISTANCE) return;
    // Moves on even when no print is drawn below, so the distance is counted afresh from here.
    this.print = { x: this.x, y: this.y };
    const { zujiId = 0, sex = 1 } = this.playerObject?.looks ?? {};
    const model = getModleBySex(sex, cm.title[zujiId]?.model);
    if (model > 0 && this.inView && !isOn(Setting.HIDE_EFFECTS)) {
      SceneEffectManager.Instance.addModel(model, null, this.x, this.y, 1);
    }
  }

  /** The privilege aura of a tier. */
  setFaQiEffect(tier: number): void {
    // Hidden effects count as tier 0, so switching them off removes the aura and switching them on
    // again brings it back, both through redraw.
    const level = isOn(Setting.HIDE_EFFECTS) ? 0 : tier;
    if (level === this.auraLevel) return;
    this.auraLevel = level;
    // The old aura goes before the new row is known: a tier without a row leaves the player with
    // none.
    this.aura?.dispose();
    const row = cm.killVip[level] as Aura | undefined;
    this.aura =
      level > 0 && row
        ? SceneEffectManager.Instance.addEffect(
            row.verticalDrawing,
            this,
            row.pointx,
            row.pointy,
            EffectLayer.BELOW,
            -1,
          )
        : null;
    // A size of 80 gives a scale of 0.8; 0 leaves the scale as it is.
    if (this.aura && row?.size) this.aura.player.scale.set(row.size / 100);
  }

  /** A word above the name that a map gives to one of its players. */
  setMark(mark: string): void {
    if (mark === this.mark) return;
    this.mark = mark;
    this.showInfo();
  }

  protected override clear(): void {
    // A joined string holds four commas and so never equals the empty one: the hero's next redraw
    // is certain to redraw the others.
    this.mark = this.sides = '';
    this.ring?.dispose();
    this.ring = null;
    this.ringId = 0;
    this.aura?.dispose();
    this.aura = null;
    this.auraLevel = 0;
    this._entityTargetId = '';
    this._entityAI = null;
    super.clear();
  }

  /** Deeds, guilds at war and allies have their colours; where these say nothing, it shows who is a friend. */
  private nameColour({ punishmentNum, unionId }: PlayerObject): number {
    const colour = this.isHero
      ? getColorByPunishmentNum(punishmentNum, false)
      : getColorByUnionId(unionId, punishmentNum, false);
    // New166 is taken as having no colour of its own, and any other colour wins over friend and
    // enemy. A friend then keeps New166 and an enemy gets colours.enemy, while the hero, or
    // anybody as long as there is no hero to compare with, gets colours.hero.
    if (colour !== Html.New166) return colour;
    const hero = emIns.firstPlayer?.playerObject;
    if (this.isHero || !hero || !this.playerObject) return colours.hero;
    return isFriend(hero, this.playerObject, gd.arpgInst.fightModel) ? colour : colours.enemy;
  }

  private hides(): boolean {
    const hero = emIns.firstPlayer?.playerObject;
    if (this.isHero || !this.playerObject) return false;
    if (isOn(Setting.HIDE_PLAYERS)) return true;
    // In peace mode friends stay in sight even with HIDE_FRIENDS on, and without a hero's record
    // nobody counts as a friend.
    const mode = gd.arpgInst.fightModel;
    return (
      isOn(Setting.HIDE_FRIENDS) &&
      !!hero &&
      mode !== FightMode.PEACE &&
      isFriend(hero, this.playerObject, mode)
    );
  }
}

/**
 * Settings that alter what redraw shows. One that redraw or the methods it calls come to read
 * belongs here too, or figures keep their old look until something else redraws them.
 */
const redrawnBy: ReadonlySet<number> = new Set([
  Setting.HEALTH_NUMBERS,
  Setting.HIDE_PLAYERS,
  Setting.HIDE_FRIENDS,
  Setting.HIDE_EFFECTS,
  Setting.TITLES,
  Setting.HONORIFICS,
  Setting.GUILD_NAMES,
  Setting.FULL_LOOKS,
  Setting.PLAYER_NAMES,
  Setting.HEALTH_BARS,
  Setting.CAREERS,
]);
