import { dict, int, record } from '../shapes';

/** The skill level that something asks for, by group and place. */
export const skills_condition = dict(record({ skill: int, level: int }));
