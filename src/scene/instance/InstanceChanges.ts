import type { Long } from '#platform/Long';
import { emIns } from '#registry';
import { AnimalEntity } from '../entity/AnimalEntity';
import { takeFields } from '../record/GameObjectCreator';
import { InstanceView } from './InstanceView';

/** A message about some fields of one entity's record. */
type Change = { lid: Long };

/** An entity that the server doesn't know here any more is no fault: messages cross. */
export function findAnimal(id: Long): AnimalEntity | undefined {
  const entity = emIns.getEntity(id.toString());
  return entity instanceof AnimalEntity ? entity : undefined;
}

function changeRecord(change: Change): void {
  const entity = findAnimal(change.lid);
  if (!entity) return;
  takeFields(entity.gameObject, change);
  entity.redraw();
}

function changeLooks(looks: Change): void {
  const entity = findAnimal(looks.lid);
  if (!entity?.playerObject) return;
  takeFields(entity.playerObject.looks, looks);
  entity.redraw();
}

/** What changes on the entities of a map besides their place and health: the messages carry fields of the records. */
export abstract class InstanceChanges extends InstanceView {
  updateEquip = changeLooks;
  updateFashion = changeLooks;
  updatePlayerSex = changeLooks;
  updateAttr = changeRecord;
  updateShield = changeRecord;
  updateUnion = changeRecord;
  updateAsuram = changeRecord;
  updateChuanshuo = changeRecord;
  updateFenghao = changeRecord;
  updateWeiWangLevel = changeRecord;
  updateZhenYing = changeRecord;
  updateTequanEffect = changeRecord;
  updatePlayerInvisibale = changeRecord;
  updatePlayerPunishment = changeRecord;
  updateforeverBuffer = changeRecord;
  updatePlayerAssistInfo = changeRecord;
  updateKuangMai = changeRecord;
  updateMinionEffect = changeRecord;
  updateMinionModel = changeRecord;
  updateMonsterPickState = changeRecord;

  /** Another attack mode makes friends of foes: their names take other colours. */
  updateFightMode(): void {
    for (const player of Object.values(emIns.getAllPlayer())) player.redraw();
  }
}
