import { PSC } from '../../base/PSC';
import { BindId, BindIdArray } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import type { Message } from '../../framework/ecs/Message';
import type { Reply } from '../../framework/hub/GameMgr';
import { GameModel } from '../../models/GameModel';
import { BaseRedModel } from '../../navigation/BaseRedModel';
import { Red } from '../../navigation/Red';
import { ViewTreeMgr } from '../../navigation/ViewTreeMgr';
import { hasReward, isUnread } from './MailHelper';

const UNREAD = Red.keys['unReadMail{0}'];
const REWARD = Red.keys['rewardMail{0}'];

/** A dot for each unread letter, and one for each whose reward still lies in it. The model puts out those of letters that go. */
@regClassNameSign('RedModelMail')
export class RedModelMail extends BaseRedModel {
  override checkAllRed(): void {
    for (const { emId } of GameModel.inst.MMail.getMailArr()) {
      this.checkUnread(emId);
      this.checkReward(emId);
    }
  }

  /** Those of `IncrMail` came while the line was broken. */
  @BindIdArray([PSC.MailPush, PSC.IncrMail, PSC.MailGetAllReward])
  protected onMails({ code }: Message): void {
    if (code === 0) this.checkAllRed();
  }

  @BindId(PSC.MailRead)
  protected onRead({ code, sMsg }: Reply<PSC.MailRead>): void {
    if (code === 0 && sMsg?.ms) this.checkUnread(sMsg.ms.emId);
  }

  @BindId(PSC.MailGetReward)
  protected onReward({ code, sMsg }: Reply<PSC.MailGetReward>): void {
    if (code === 0 && sMsg?.ms) this.checkReward(sMsg.ms.emId);
  }

  @BindId(PSC.MailAllRead)
  protected onAllRead({ code, sMsg }: Reply<PSC.MailAllRead>): void {
    if (code === 0) for (const { emId } of sMsg?.mss ?? []) this.checkUnread(emId);
  }

  private checkUnread(emId: number): void {
    const mail = GameModel.inst.MMail.getMail(emId);
    if (mail) light(UNREAD, emId, isUnread(mail));
  }

  private checkReward(emId: number): void {
    const mail = GameModel.inst.MMail.getMail(emId);
    if (mail) light(REWARD, emId, hasReward(mail));
  }
}

function light(key: number, emId: number, isOn: boolean): void {
  ViewTreeMgr.inst.redTree.updateFormatNodeCount(key, [emId], 'redOpen', isOn);
}
