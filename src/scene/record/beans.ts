/*
 * Derives the message types from the record definitions of the net layer, so that a field changed
 * there is noticed here by the compiler; nothing of this remains at run time.
 */
import type { RecordOf } from '#net/fields';
import type * as scene from '#net/records/scene';

/** The entities as the server describes them. */
export type PlayerBean = RecordOf<typeof scene.player>;
export type CreatureBean = RecordOf<typeof scene.creature>;
export type NpcBean = RecordOf<typeof scene.npc>;
export type DropBean = RecordOf<typeof scene.drop>;
export type BulletBean = RecordOf<typeof scene.bullet>;
export type BuffBean = RecordOf<typeof scene.buff>;
export type LooksBean = RecordOf<typeof scene.looks>;
export type EffectBean = RecordOf<typeof scene.mapEffect>;
export type MoveBean = RecordOf<typeof scene.move>;
