/*
 * Routes messages 1 and 2 of KillgodModel to the `worn` store.
 */
import { KillgodModel } from '#net/models/KillgodModel';
import { Control } from './Control';

/** The god-slayer set. */
export class ShiShenControl extends Control {
  constructor() {
    super();
    this.pass(KillgodModel, 'worn', { 1: 'changeShiShenEquip', 2: 'setShiShenEquip' });
  }
}
