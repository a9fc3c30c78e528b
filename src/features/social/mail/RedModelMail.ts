import { PSC } from '../../../base/PSC';
import { BindId, BindIdArray } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import type { Reply } from '../../../framework/hub/GameMgr';
import { GameModel } from '../../../models/GameModel';
import { BaseRedModel } from '../../../navigation/BaseRedModel';
import { light } from '../../../navigation/light';
import { Red } from '../../../navigation/Red';
import { hasReward, isUnread } from './MailHelper';

const UNREAD = Red.keys['unReadMail{0}'];
const REWARD = Red.keys['rewardMail{0}'];

/** Lights a dot for each unread letter and for each reward to take. `ModelMail` removes the dots of deleted letters. */
@regClassNameSign('RedModelMail')
export class RedModelMail extends BaseRedModel {
  override checkAllRed(): void {
    for (const { emId } of GameModel.inst.MMail.getMailArr()) {
      this.checkUnread(emId);
      this.checkReward(emId);
    }
  }

  /** `IncrMail` contains the letters that were sent while the player was offline. */
  @BindIdArray([PSC.MailPush, PSC.IncrMail, PSC.MailGetAllReward])
  protected _onMails(): void {
    this.checkAllRed();
  }

  @BindId(PSC.MailRead)
  protected _onRead({ sMsg }: Reply<PSC.MailRead>): void {
    if (sMsg?.ms) this.checkUnread(sMsg.ms.emId);
  }

  @BindId(PSC.MailGetReward)
  protected onReward({ sMsg }: Reply<PSC.MailGetReward>): void {
    if (sMsg?.ms) this.checkReward(sMsg.ms.emId);
  }

  @BindId(PSC.MailAllRead)
  protected _onAllRead({ sMsg }: Reply<PSC.MailAllRead>): void {
    for (const { emId } of sMsg?.mss ?? []) this.checkUnread(emId);
  }

  private checkUnread(emId: number): void {
    const mail = GameModel.inst.MMail.getMail(emId);
    if (mail) light(UNREAD, isUnread(mail), [emId]);
  }

  private checkReward(emId: number): void {
    const mail = GameModel.inst.MMail.getMail(emId);
    if (mail) light(REWARD, hasReward(mail), [emId]);
  }
}
