/*
 * Fills a row of tabs with the places a hero can choose from and returns the row of the chosen
 * one. The caller sets `tabs.chosen`; nothing here picks a place.
 */
import type { RowOf } from '#config/tables';
import { getDiscontentCondition } from '#logic/conditions/show';
import { fieldsOf } from '#logic/maps/battlefields';
import { fields } from '#logic/text/joined';
import { cm } from '#registry';
import type { ChoiceTabs } from '#ui/units/common/ChoiceTabs';

type Place = Pick<RowOf<'kuafuzhanchang'>, 'id' | 'deliverid' | 'conditions'>;

/** Shows the places of a battlefield, one for each strength of heroes, and gives the chosen one. */
export const chooseField = (tabs: ChoiceTabs, kind: number) => choosePlace(tabs, fieldsOf(kind));

export function choosePlace<P extends Place>(tabs: ChoiceTabs, places: readonly P[]): P | undefined {
  tabs.visible = places.length > 1;
  // The name is the part of the map's name before '·'. Undefined is returned below when no place
  // has the chosen id.
  tabs.show(
    places.map(({ id, deliverid, conditions }) => ({
      key: id,
      name: fields(cm.map[cm.deliver[deliverid]?.toMapId ?? 0]?.name, '·')[0] ?? '',
      closed: getDiscontentCondition(conditions) || undefined,
    })),
  );
  return places.find(({ id }) => id === tabs.chosen);
}
