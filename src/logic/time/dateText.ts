import { serverDate } from './server';

const two = (value: number): string => String(value).padStart(2, '0');

/** Month to minute of a moment in milliseconds, by the server's clock: "03-02 20:05". Of a time that no calendar has, nothing. */
export function dayText(ms: number): string {
  const date = serverDate(ms);
  if (Number.isNaN(date.getTime())) return '';
  const day = `${two(date.getMonth() + 1)}-${two(date.getDate())}`;
  return `${day} ${two(date.getHours())}:${two(date.getMinutes())}`;
}

/** The same with its year. */
export const dateText = (ms: number): string => {
  const day = dayText(ms);
  return day && `${serverDate(ms).getFullYear()}-${day}`;
};
