import { skinned } from '#platform/ui/skin/skinned';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';

export interface Step {
  name: string;
  isOpen: boolean;
  isNext: boolean;
}

/** A floor of the tower beside its picture, with a lock until the one below is beaten. */
export class TowerStep extends skinned(ItemRendererBase<Step>, 'TowerStepSkin') {
  protected override toInitDataBase({ name, isOpen, isNext }: Step): void {
    this.txt_name.text = name;
    this.img_lock.visible = !isOpen && !isNext;
    this.img_next.visible = isNext;
  }
}
