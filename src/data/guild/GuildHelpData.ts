import { escapeMarkup } from '#logic/html/markup';
import { present } from '#logic/lists';
import { offerSummons } from '#logic/maps/summons';
import { UnionModel } from '#net/models/UnionModel';
import { AlertDialog, gd, uim } from '#registry';
import { DataBase } from '../DataBase';
import type { Guild } from './guildNews';

type Assist = NonNullable<Guild<87>[number]> & { state?: number };

const ASSIST_WINDOW = 329;
/** What has happened to a request for help. */
const Request = { NEW: 1, GONE: 2, CHANGED: 3 } as const;

/** Members who call for each other, and players who are asked to join. */
export class GuildHelpData extends DataBase {
  /** Who asks for help. */
  assistList: Assist[] = [];
  assisterList: NonNullable<Guild<109>[number]>[] = [];
  myAssData?: Guild<110>;
  /** Calls of other members are offered to the player. */
  callbol = true;
  /** An invitation waits for its answer. */
  inviteBool = false;

  setAssistInfo(requests: Guild<87>): void {
    this.assistList = present(requests);
    this.sendNotif(477, this.assistList.length > 0);
    this.sendNotif(478);
  }

  updateAssistState({ recordId, state }: Guild<89>): void {
    for (const request of this.assistList) if (request.recordId.equals(recordId)) request.state = state;
    this.sendNotif(478);
  }

  updateSingleAssistInfo({ type, infos }: Guild<91>): void {
    if (infos && type === Request.NEW) {
      this.assistList.push(infos);
      if (!infos.seekerId.equals(gd.player.uid)) uim.show(ASSIST_WINDOW, { data: infos, args: [] });
    } else if (infos) {
      const place = this.assistList.findIndex(({ recordId }) => recordId.equals(infos.recordId));
      if (place >= 0) {
        this.assistList.splice(place, 1, ...(type === Request.CHANGED ? [infos] : []));
        this.sendNotif(477, this.assistList.length > 0);
      }
    }
    this.sendNotif(478);
  }

  updateAssisterList(members: Guild<109>): void {
    this.assisterList = present(members);
    this.sendNotif(478);
  }

  setMyAssData(help: Guild<110>): void {
    this.myAssData = help;
    this.sendNotif(478);
  }

  GetCall(summons: Guild<52>): void {
    if (this.callbol) offerSummons('行会成员', summons);
  }

  /** Another guild asks the player to join it. One question stands at a time. */
  updateBeInvitedInfo({ unionId, unionName, name }: Guild<57>): void {
    if (this.inviteBool) return;
    this.inviteBool = true;
    const text = `${escapeMarkup(name)}邀请你加入行会“${escapeMarkup(unionName)}”，是否同意？`;
    AlertDialog.showAlert(text, '提示', ['拒绝', '同意'], {
      run: (answer) => {
        this.inviteBool = false;
        if (answer === AlertDialog.AGREE) UnionModel.ins().send1(unionId);
      },
    });
  }
}
