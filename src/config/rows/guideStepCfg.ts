import { id, int, record, text } from '../shapes';

/** A control that a guide points at until it is tapped. The steps of a guide follow one another by their ids. */
export const guideStepCfg = record({
  id: int,
  guide: id('guideCfg'),
  /** 1 only on the desktop, 2 only on phones. */
  layout: int,
  /** The window that has the control; 803 stands for the open tooltip. */
  window: id('window'),
  /** The window's page that has it, counted from 1; 0 where it is on all. */
  page: int,
  /** The names of its parts, joined by "."; a number counts children. After "#" the item whose cell is meant. */
  control: text,
  /** How often it must be tapped; 0 is once. */
  taps: int,
  /** Stands at the arrow, where a tap alone won't do. */
  word: text,
  /** 1: after it the main task goes on by itself. 3: after it the guide pauses until it is started again. */
  force: int,
});
