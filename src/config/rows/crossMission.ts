import { conditions, int, link, record, text } from '../shapes';

/** A task of the day that gives points for the road of advancement. */
export const crossMission = record({
  id: int,
  openConditions: conditions,
  showAim: text,
  /** 1: its count is in hundredths. */
  confirm: int,
  point: int,
  icon: text,
  link: link,
});
