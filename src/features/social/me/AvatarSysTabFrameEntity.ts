import { ASSET } from '../../../base/ASSET';
import { SysDefine } from '../../../base/SysDefine';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { regInterfaceSign } from '../../../framework/ecs/interfaceSigns';
import { HeadHelper } from '../../../ui/helpers/HeadHelper';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { GameModel } from '../../../models/GameModel';
import type { UIAvatarComp } from '../../../ui/composite/UIAvatarComp';
import { type AvatarChoice, AvatarSysTabEntity } from './AvatarSysTabEntity';

@BindSys(SysDefine.AvatarSysTabFrame)
@regClassNameSign('AvatarSysTabFrameEntity')
@regInterfaceSign('IS_IUpdate')
export class AvatarSysTabFrameEntity extends AvatarSysTabEntity {
  override prefabPath = PathDefine.uiHead.playerInfo.self.avatarSysTabFrame_prefab;
  readonly borderIds = HeadHelper.inst.getAllBorderIds();
  protected readonly ids = this.borderIds;
  protected readonly looks = GameModel.inst.MFrame;
  protected readonly kind = ASSET.frame;
  protected readonly current = GameModel.inst.MFrame.borderId;

  protected draw(row: UIAvatarComp, frameId: number): void {
    row.setAvatarShow(false);
    row.updateFrame(frameId, this.looks.getGetNum(frameId));
  }

  protected choiceOf(fid: number): AvatarChoice {
    return { fid, getNum: this.looks.getGetNum(fid) };
  }
}
