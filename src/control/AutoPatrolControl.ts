/*
 * Hands reply 4 unchanged to the patrol's data, and lets it wait while that data is missing.
 */
import { AutopatrolModel } from '#net/models/AutopatrolModel';
import { Control } from './Control';

/** The settings of the patrol. */
export class AutoPatrolControl extends Control {
  constructor() {
    super();
    this.pass(AutopatrolModel, 'autopatrol', { 4: 'updateAutoPatrolInfo' });
  }
}
