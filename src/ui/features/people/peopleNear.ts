import { emIns, gd } from '#registry';
import type { PersonLine } from '#ui/units/people/PersonRow';

/** The players whom the hero sees, except himself. */
export const peopleNear = (): PersonLine[] =>
  Object.values(emIns.getAllPlayer()).flatMap(({ realUid, playerObject }) =>
    playerObject && !realUid.equals(gd.player.uid)
      ? {
          uid: realUid,
          name: playerObject.name,
          sex: playerObject.looks.sex,
          career: playerObject.career,
          level: playerObject.level,
          note: playerObject.unionName,
        }
      : [],
  );
