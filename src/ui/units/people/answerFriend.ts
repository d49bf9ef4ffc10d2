import { Html } from '#logic/Html';
import { FriendAnswer, FriendModel } from '#net/models/FriendModel';
import { AlertDialog, gd } from '#registry';

/** Asks the player about the first one who wants to be his friend. */
export function answerFriend(): void {
  const [person] = gd.friend.applyList;
  if (!person) return;
  const run = (answer: number): void => {
    if (answer === AlertDialog.AGREE) FriendModel.ins().send7(FriendAnswer.YES, person.uid);
    else if (answer === AlertDialog.CANCEL) FriendModel.ins().send7(FriendAnswer.NO, person.uid);
  };
  const text = `${Html.escape(person.name)}想要添加你为好友`;
  AlertDialog.showAlert(text, '', ['拒绝添加', '加为好友'], { run });
}
