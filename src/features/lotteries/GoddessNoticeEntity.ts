import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { BindIdArray, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import type { Message } from '../../framework/ecs/Message';
import { GameModel } from '../../models/GameModel';
import { closesWithEvent } from '../activities/closesWithEvent';
import { DrawNoticeEntity } from './DrawNoticeEntity';
import type { DrawNotice, GoddessNoticeTab, NoticeTexts } from './GoddessDefine';
import { GoddessHelper } from './GoddessHelper';

@BindSys(SysDefine.GoddessNotice)
@closesWithEvent((aid: number) => aid)
@regClassNameSign('GoddessNoticeEntity')
export class GoddessNoticeEntity extends DrawNoticeEntity {
  protected override readonly isLight = true;

  protected ask(): void {
    void GameModel.inst.MGoddess.sendNotice(this.param);
  }

  protected noticesOf(tab: GoddessNoticeTab) {
    return GameModel.inst.MGoddess.getNotice(this.param, tab);
  }

  protected textsOf(notice: DrawNotice): Promise<NoticeTexts> {
    return GoddessHelper.wrecToStr(notice);
  }

  @BindIdArray([PSC.GoddessNotice, PSC.PushGoddessNotice])
  protected _onNotices({ code }: Message): void {
    if (code === 0) this.refresh();
  }
}
