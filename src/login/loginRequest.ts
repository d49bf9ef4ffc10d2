import { launch, whole } from './launch';

/** The login request from the launch settings, for the page and for the game's way back after a lost connection. */
export function loginRequest() {
  const { username, server_id, platform, client, ip, channel, qudao, is_adult, token, timestamp } = launch();
  const { tasktemplate, fubentemplate, resVersion } = launch();
  const versions = (resVersion ?? '').split('.');
  const told = { platfrom: platform, qudao, uid: username, timestamp, tasktemplate, fubentemplate };
  return {
    username: username ?? '',
    serverId: whole(server_id),
    platform: whole(platform),
    client: whole(client),
    reserved: '',
    ip: ip ?? '',
    minorVersion: versions.length > 2 ? whole(versions[1]) : 0,
    channel: channel || '',
    qudao: qudao || '0',
    isAdult: whole(is_adult),
    token: token ?? '',
    // What the launch settings lack goes out as the text "undefined": servers know it so.
    extra: Object.entries(told).map(([key, value]) => ({ key, value: String(value) })),
    reserved2: '',
  };
}
