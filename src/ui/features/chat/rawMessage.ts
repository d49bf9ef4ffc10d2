import { ByteWriter } from '#platform/ByteWriter';
import { Long } from '#platform/Long';

type Write = (output: ByteWriter, value: string, more?: string) => void;

/** Big-endian bytes of a number that no message of the game has. */
function real(size: 4 | 8): Write {
  return (output, value) => {
    const view = new DataView(new ArrayBuffer(size));
    if (size === 4) view.setFloat32(0, Number(value));
    else view.setFloat64(0, Number(value));
    output.writeBytes(new Uint8Array(view.buffer));
  };
}

const single = {
  byte: (output, value) => output.writeByte(Number(value)),
  int: (output, value) => output.writeVarInt(Number(value)),
  long: (output, value) => output.writeLong(Long.fromString(value)),
  string: (output, value) => output.writeString(value),
  ascii: (output, value) => output.writeString(value.replace(/[^ -~]/g, '')),
  float: real(4),
  // The number, then how many decimals of it count.
  float2: (output, value, decimals = '0') =>
    output.writeVarInt(Math.round(Number(value) * 10 ** Number(decimals))),
  short: (output, value) => output.writeShort(Number(value)),
  boolean: (output, value) => output.writeBoolean(value === 'true'),
  char: (output, value) => output.writeShort(value.charCodeAt(0)),
  double: real(8),
} satisfies Record<string, Write>;

const many =
  (write: Write): Write =>
  (output, value) => {
    const values = value.split('_');
    output.writeShort(values.length);
    for (const each of values) write(output, each);
  };

/** How a field of each type is written. */
const types: Readonly<Record<string, Write>> = {
  ...single,
  ints: many(single.int),
  floats: many(single.float),
  shorts: many(single.short),
  chars: many(single.char),
  doubles: many(single.double),
};
export const fieldTypes = Object.keys(types);

const WHOLE = /^-?\d+$/;
const NUMBERS = ['byte', 'int', 'long', 'short', 'float', 'float2', 'double'];

/** The body of a message from "type#value|type#value"; a number alone is an int. A text instead says what is wrong. */
export function rawMessage(parameters: string): Uint8Array | string {
  const output = new ByteWriter();
  const fields = parameters === '' ? [] : parameters.split('|');
  for (const field of fields) {
    const isPlain = fields.length === 1 && WHOLE.test(field);
    const [type = '', value = '', more] = isPlain ? ['int', field] : field.split('#');
    const write = types[type];
    if (!write) return `输入错误数据类型 ${type}`;
    if (value === '') return '数据格式错误';
    if (NUMBERS.includes(type) && Number.isNaN(Number(value))) return '数据格式错误';
    write(output, value, more);
  }
  return output.bytes;
}
