import { conditions, id, int, optional, record, text } from '../shapes';

/** A map that can be entered: looks, class and rules. Its cells stand in the map pack. */
export const map = record({
  id: int,
  name: text,
  /** The picture that the mini-map and the world map show. */
  img: text,
  /** The folder of its ground tiles. */
  data: text,
  /** The light over its ground, as a colour: "#8090c8" is a night. */
  light: text,
  /** The grid file of a map that is drawn cell by cell. */
  fmap: text,
  /** Size in pixels. */
  width: int,
  height: int,
  /** 0 an ordinary map; other classes have panels and rules of their own. */
  cls: int,
  /** 1: nobody can be attacked anywhere on it. */
  safe: int,
  condition: conditions,
  conditions: conditions,
  /** Why the condition fails. */
  showText: text,
  landid: int,
  /** 1: names don't show what their bearers have on their conscience. */
  noHongMing: int,
  /** 1: the main screen hides the attribute bar. */
  information: int,
  /** 1: who has little health left there is warned. */
  alert: int,
  /** 1: the attack mode can't be changed. */
  tap: int,
  /** 1: the activity column starts folded. */
  minimize: int,
  /** 1: offers to follow a summoned boss are shown. */
  convene: int,
  /** 1: an exit button is shown; the text that asks first is a row of `lang`. */
  mapquit: int,
  mapquitlang: id('lang'),
  /** 2: a map shared between servers. */
  serverType: int,
  music: optional(text),
  /** Set: the return stone works; the cell in town. */
  homeXY: text,
  /** 1: the random teleport stone works. */
  random: int,
  /** 1: the continent stone works. */
  dalu: int,
  /** 1: nobody flies over it by a tap on the world map. */
  banFlyingShoes: int,
  /** Announcements name this in the place of a killer. */
  killname: text,
  /** "0#0": nothing is lost by dying. */
  deathDrop: text,
});
