/*
 * Hands title replies to the data for titles and looks, which adds, changes, wears or removes
 * them.
 */
import { TitleModel } from '#net/models/TitleModel';
import { gd } from '#registry';
import { Control } from './Control';

/** Titles and looks. */
export class FameControl extends Control {
  constructor() {
    super();
    this.pass(TitleModel, 'fame', {
      1: 'setTitles',
      2: 'updateTitle',
      3: 'removeTitle',
      7: 'wearTitle',
      9: 'takeOff',
    });
    // Only sets the field; no notification goes out from here.
    this.on(TitleModel, { 23: (levels) => void (gd.fame.titlePosInfo = levels) });
  }
}
