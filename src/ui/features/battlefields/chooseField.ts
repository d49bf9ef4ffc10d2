import type { RowOf } from '#config/tables';
import { getDiscontentCondition } from '#logic/conditions/show';
import { fieldsOf } from '#logic/maps/battlefields';
import { fields } from '#logic/text/joined';
import { cm } from '#registry';
import type { ChoiceTabs } from '#ui/units/common/ChoiceTabs';

/** Shows the places of a battlefield, one for each strength of heroes, and gives the chosen one. */
export function chooseField(tabs: ChoiceTabs, kind: number): RowOf<'kuafuzhanchang'> | undefined {
  const places = fieldsOf(kind);
  tabs.visible = places.length > 1;
  tabs.show(
    places.map(({ id, mapid, conditions }) => ({
      key: id,
      name: fields(cm.map[mapid]?.name, '·')[0] ?? '',
      closed: getDiscontentCondition(conditions) || undefined,
    })),
  );
  return places.find(({ id }) => id === tabs.chosen);
}
