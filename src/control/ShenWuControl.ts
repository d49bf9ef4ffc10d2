import { ShenwuModel } from '#net/models/ShenwuModel';
import { Control } from './Control';

/** Work on divine items: windows hear whether it was done. */
export class ShenWuControl extends Control {
  constructor() {
    super();
    this.tell(ShenwuModel, 'bag', { 2: 533, 4: 534, 6: 535, 8: 536 });
  }
}
