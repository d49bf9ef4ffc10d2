/*
 * Runs short skin markup through the compiler and compares what comes out: the theme data, the
 * parts kept for the types, and the error message at a mistake. `compile` makes a new compiler for
 * each text, so no case sees the skins or styles of another. The table of mistakes needs only the
 * thrown text.
 */
import { expect, it } from 'vitest';
import { typesCode } from './code';
import { SkinCompiler } from './compile';

/**
 * The file's name matters: a lone `<Skin>` is called after it, so the mistakes below can name
 * "PetPopSkin" as their own skin.
 */
const compile = (text: string, file = 'content/skins/pets/PetPopSkin.xml') => {
  const compiler = new SkinCompiler();
  compiler.add(file, text);
  // `finish` runs in here too, so a mistake throws out of `compile` whether adding or finishing
  // finds it.
  return { theme: compiler.finish(), compiler };
};

it('makes data of a skin, and types of its parts', () => {
  const { theme, compiler } = compile(`<Skins>
  <TextStyle name="title" size="20" textColor="#f3d28a"/>
  <Skin name="PetPopSkin" width="640" height="480">
    <!-- The list stands in its scroller. -->
    <Scroller left="8" height="50%"><List name="list_pets" layout="tile" columns="4"/></Scroller>
    <Label name="txt_name" size="30" textStyle="title" textColor.down="#ffffff"/>
    <RadioButton name="tab0" group="tabs" in="open full"/><RadioButtonGroup name="tabs"/>
    <Component name="row" skinName="PetRowSkin"/>
  </Skin>
  <Skin name="PetRowSkin"><Picture name="img_icon" source="a&amp;b"/></Skin>
</Skins>`);
  expect(theme.textStyles).toEqual({ title: { size: 20, textColor: 0xf3d28a } });
  // The `%` turns `height` into `percentHeight`, `in` becomes a hidden view that each named state
  // shows, and `layout="tile"` becomes a child that takes the columns. "tabs" and PetRowSkin are
  // both used before the markup declares them.
  expect(theme.skins.PetPopSkin).toEqual({
    width: 640,
    height: 480,
    children: [
      {
        type: 'Scroller',
        set: { left: 8, percentHeight: 50 },
        children: [
          {
            type: 'List',
            name: 'list_pets',
            slot: 'viewport',
            children: [{ type: 'TileLayout', set: { columns: 4 }, slot: 'layout' }],
          },
        ],
      },
      {
        type: 'Label',
        name: 'txt_name',
        set: { textStyle: 'title', size: 30 },
        states: { down: { textColor: 0xffffff } },
      },
      {
        type: 'RadioButton',
        name: 'tab0',
        set: { visible: false },
        states: { open: { visible: true }, full: { visible: true } },
        refs: { group: 'tabs' },
      },
      { type: 'RadioButtonGroup', name: 'tabs' },
      { type: 'Component', name: 'row', skin: 'PetRowSkin' },
    ],
  });
  expect(typesCode(compiler.parts)).toContain("row: Component & Skins['PetRowSkin'];");
});

it('bases a skin on another one and changes its parts', () => {
  const { theme, compiler } = compile(`<Skins>
  <Skin name="MailPopSkin" base="FrameSkin" height="90"><Part name="txt_title" text="邮件"/><Label name="txt_mail"/></Skin>
  <Skin name="FrameSkin" width="50" height="60"><Group><Label name="txt_title" size="20"/></Group></Skin>
</Skins>`);
  // The size comes from FrameSkin and the text from `<Part>`, merged into one node that stays
  // inside its group.
  const title = { type: 'Label', name: 'txt_title', set: { size: 20, text: '邮件' } };
  // The width of 50 comes from the base, though it is declared later; the skin's own height of 90
  // wins over 60.
  expect(theme.skins.MailPopSkin).toEqual({
    width: 50,
    height: 90,
    children: [
      { type: 'Group', children: [title] },
      { type: 'Label', name: 'txt_mail' },
    ],
  });
  // Inherited parts come first, since the map starts as a copy of the base's.
  expect([...(compiler.parts.get('MailPopSkin')?.keys() ?? [])]).toEqual(['txt_title', 'txt_mail']);
});

it.each([
  ['<Skin>\n<Buton/></Skin>', 'line 2: there is no element <Buton>'],
  ['<Skin>\n<Label text="a"></Skin>', 'line 2: </Skin> closes <Label>'],
  ['<Skin>\n\n<Label text="a/></Skin>', 'line 3: this is no element: look for a missing quote or ">"'],
  ['<Skin><Label colour="#fff"/></Skin>', 'line 1: <Label> has no attribute "colour"'],
  ['<Skin><Label textColor="red"/></Skin>', 'line 1: textColor="red": it is a colour like #c9a25a'],
  ['<Skin><Label x=""/></Skin>', 'line 1: x="": it is a number'],
  ['<Skin><Group gap="3"/></Skin>', 'line 1: <Group> has no attribute "gap"'],
  ['<Skin><Label name="a"/>\n<Label name="a"/></Skin>', 'line 2: there is another part "a"'],
  ['<Skin><Label name="tint"/></Skin>', 'line 1: every view has a "tint": the part needs another name'],
  ['<Skin><Button skinName="NoSkin"/></Skin>', 'line 1: there is no skin "NoSkin"'],
  ['<Skin><RadioButton group="tabs"/></Skin>', 'line 1: the skin has no part "tabs"'],
  ['<Skin base="PetPopSkin"/>', 'line 1: "PetPopSkin" is based on itself'],
  [
    '<Skin><Group><Component skinName="PetPopSkin"/></Group></Skin>',
    'line 1: "PetPopSkin" holds itself: PetPopSkin, PetPopSkin',
  ],
  [
    '<Skin><Label size.down="12"/></Skin>',
    'line 1: size="12": a text is 16 at least, or phones can\'t show it',
  ],
  [
    '<Skin width="700" height="600"><Button name="closeBtn"/></Skin>',
    "line 1: a window of 700 by 600 doesn't fit on phones: 996 by 560 does",
  ],
  ['<Skin>\n<Part name="a"/></Skin>', 'line 2: the skin\'s base has no part "a"'],
])('stops at a mistake with its file, line and reason: %s', (text, message) => {
  // Given a string, `toThrow` asks only that the message contains it.
  expect(() => compile(text)).toThrow(`content/skins/pets/PetPopSkin.xml: ${message}`);
});
