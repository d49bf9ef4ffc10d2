/*
 * Gives the words for careers and sexes by their number, and flattens the account reply into one
 * record with a fixed place for each of two roles.
 */
import type { PayloadOf } from '#net/defineModel';
import type { UserModel } from '#net/models/UserModel';
import { Long } from '#platform/Long';
import type { RoleRecord } from './launch';

type Account = PayloadOf<(typeof UserModel.replies)[7]>;

/**
 * Place 0 stays blank: numbers start at 1, and 0 stands for a missing role.
 */
export const careers = ['', '战士', '法师', '道士'];
/** What a career is good at. */
export const careerTexts = [
  '',
  '近身搏杀，皮厚血多，最好上手',
  '远处施法，伤害最高，身子单薄',
  '下毒治疗，还能召来灵犬助阵',
];
export const sexes = ['', '男', '女'];

/** The account's roles in the form that the role screens read. */
export function readRoles({ roles, randomRoleName, lastLoginUid }: Account): RoleRecord {
  // Missing roles become an empty name, which rolesOf filters out.
  const [first, second] = roles;
  return {
    roleName1: first?.roleName ?? '',
    roleName2: second?.roleName ?? '',
    level1: first?.level ?? 0,
    level2: second?.level ?? 0,
    career1: first?.career ?? 0,
    career2: second?.career ?? 0,
    sex1: first?.sex ?? 0,
    sex2: second?.sex ?? 0,
    uid1: first?.uid ?? Long.Zero,
    uid2: second?.uid ?? Long.Zero,
    randomRoleName,
    lastLoginUid,
  };
}
