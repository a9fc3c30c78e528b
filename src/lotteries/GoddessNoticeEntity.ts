import { PSC } from '../base/PSC';
import { SysDefine } from '../base/SysDefine';
import { BindIdArray, BindSys } from '../framework/ecs/Bind';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { regInterfaceSign } from '../framework/ecs/interfaceSigns';
import type { Message } from '../framework/ecs/Message';
import { QualityColor } from '../framework/hub/GameDefine';
import { GameModel } from '../models/GameModel';
import { DrawNoticeEntity } from './DrawNoticeEntity';
import type { DrawNotice, GoddessNoticeTab, NoticeTexts } from './GoddessDefine';
import { GoddessHelper, rewardTexts } from './GoddessHelper';

@BindSys(SysDefine.GoddessNotice)
@regClassNameSign('GoddessNoticeEntity')
@regInterfaceSign('IS_IBind')
export class GoddessNoticeEntity extends DrawNoticeEntity {
  protected ask(): void {
    void GameModel.inst.MGoddess.sendNotice(this.param);
  }

  protected noticesOf(tab: GoddessNoticeTab) {
    return GameModel.inst.MGoddess.getNotice(this.param, tab);
  }

  /** In the colours that can be read on paper. */
  protected async textsOf(notice: DrawNotice): Promise<NoticeTexts> {
    const [text] = await GoddessHelper.wrecToStr(notice);
    return [text, ...rewardTexts(GoddessHelper.getPoolCardCfg(notice.id)?.reward[0], QualityColor)];
  }

  @BindIdArray([PSC.GoddessNotice, PSC.PushGoddessNotice])
  protected _onNotices({ code }: Message): void {
    if (code === 0) this.refresh();
  }
}
