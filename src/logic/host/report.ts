import { launchSettings } from '#platform/Vars';
import { gd } from '#registry';
import { getCareerName } from '../text/texts';

/** Who plays, as the host has it. */
export function identity() {
  const { username, serverHost, server_id, serverName } = launchSettings();
  const { player } = gd;
  return {
    uid: username,
    server_host: serverHost,
    server_id,
    server_name: serverName,
    role_id: player.uid.toString(),
    role_name: player.roleName,
    role_level: player.level,
  };
}

/** What the host is told of the player: `kind` says on which occasion. */
export function roleReport(kind: number): object {
  const { player } = gd;
  const { uid, server_host, server_id, server_name, ...role } = identity();
  return {
    uid,
    server_host,
    server_id,
    server_name,
    data_type: kind,
    ...role,
    fight: player.getAtk(),
    role_career: getCareerName(player.career),
    role_sex: player.sex,
    vip_level: player.vipLevel,
  };
}
