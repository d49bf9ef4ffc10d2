/*
 * Spreads the server's counters over the data objects that depend on them. Reply 1 goes whole to
 * several of them, while reply 2 brings a single counter that some need in another form.
 */
import { CountModel } from '#net/models/CountModel';
import { gd } from '#registry';
import { Control } from './Control';

/** The server's counters. */
export class CountControl extends Control {
  constructor() {
    super();
    this.pass(CountModel, 'touziData', { 1: 'refreshFreeCount' });
    this.pass(CountModel, 'countData', { 1: 'refreshData', 2: 'refreshData' });
    this.pass(CountModel, 'huntCounts', { 1: 'refreshFuXiXunBaoCount', 2: 'refreshFuXiXunBaoCount' });
    this.pass(CountModel, 'offers', { 1: 'updateShenJiangTeHuiBuyCount' });
    this.pass(CountModel, 'using', { 4: 'setItemUseNum' });
    this.pass(CountModel, 'biqi', { 5: 'setNowSkillCount' });
    // The operation that takes reply 1 expects a list, so the single counter is wrapped in one.
    this.on(CountModel, { 2: (counter) => gd.offers.updateShenJiangTeHuiBuyCount([counter]) });
    this.onceAll(CountModel, { 2: (counter, { touziData }) => touziData.refreshFreeCount([counter]) });
  }
}
