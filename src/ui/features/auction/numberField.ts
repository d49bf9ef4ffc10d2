import type { TextInput } from '#platform/controls/TextInput';

interface Limits {
  least: number;
  most: number;
}

/**
 * Lets a field take whole numbers alone. What is typed stays while the player types; the limits hold when he leaves the field,
 * and for what the returned function tells.
 */
export function numberField(
  input: TextInput,
  limits: () => Limits,
  changed: () => void = () => {},
): () => number {
  input.restrict = '0-9';
  const value = (): number => {
    const { least, most } = limits();
    return Math.max(least, Math.min(Number(input.text) || 0, most));
  };
  input.onChange(changed);
  input.onBlur(() => {
    input.text = value();
    changed();
  });
  input.onEnter(() => input.blur());
  return value;
}
