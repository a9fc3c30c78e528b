import { PSC } from '../../base/PSC';
import { BindId } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import type { Message } from '../../framework/ecs/Message';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import type { PoolRecord } from './ModelRecruit';
import type { UIRecruitRewardBarView } from './UIRecruitRewardBarView';

/** The bar with a pool's score, which brings a hero when it is full. */
@regClassNameSign('RecruitRewardBarEntity')
export class RecruitRewardBarEntity extends Entity<UIRecruitRewardBarView> {
  override prefabPath = PathDefine.recruitRewardBar;
  override isOcclusion = false;
  _showId = 0;

  updateBar(rcid: number, record?: PoolRecord): void {
    this._showId = rcid;
    this.setActive(this.view.updateBar(rcid, record));
  }

  @BindId(PSC.recruitHero)
  protected receiveMsg2({ code }: Message): void {
    if (code === 0) this.updateBar(this._showId, GameModel.inst.MRecruit.getRecruitData(this._showId));
  }
}
