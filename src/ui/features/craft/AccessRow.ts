/*
 * Reads the ways to get something from one joined text and shows each as a row that follows its
 * link when tapped.
 */
import { checkCondition } from '#logic/conditions/check';
import { follow } from '#logic/links';
import { entries, fields, type Joined } from '#logic/text/joined';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';

interface Way {
  text: string;
  link: string;
}

/** The open ways to something: "text&link&condition|...". */
export const waysOf = (access: Joined): Way[] =>
  entries(access, '|').flatMap((entry) => {
    const [text = '', link = '', condition] = fields(entry, '&');
    // An entry without text or with an unmet condition yields nothing, so the list can come out
    // empty.
    return text && checkCondition(condition) ? [{ text, link }] : [];
  });

/** A way to the materials of a recipe. */
export class AccessRow extends skinned(ItemRenderer<Way>, 'AccessRowSkin') {
  constructor() {
    super();
    // The link is read at the tap, so one listener serves whatever data the row holds by then.
    onTap(this, () => follow(this.data?.link));
  }

  protected override dataChanged(): void {
    this.txt_text.text = this.data?.text ?? '';
  }
}
