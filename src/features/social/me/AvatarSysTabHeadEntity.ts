import { ASSET } from '../../../base/ASSET';
import { SysDefine } from '../../../base/SysDefine';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { regInterfaceSign } from '../../../framework/ecs/interfaceSigns';
import { HeadHelper } from '../../../ui/helpers/HeadHelper';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { GameModel } from '../../../models/GameModel';
import { Red } from '../../../navigation/Red';
import type { UIAvatarComp } from '../../../ui/composite/UIAvatarComp';
import { type AvatarChoice, AvatarSysTabEntity } from './AvatarSysTabEntity';

@BindSys(SysDefine.AvatarSysTabHead)
@regClassNameSign('AvatarSysTabHeadEntity')
@regInterfaceSign('IS_IUpdate')
export class AvatarSysTabHeadEntity extends AvatarSysTabEntity {
  override prefabPath = PathDefine.uiHead.playerInfo.self.avatarSysTabHead_prefab;
  readonly headIds = HeadHelper.inst.getAllHeadIds();
  protected readonly ids = this.headIds;
  protected readonly looks = GameModel.inst.MHead;
  protected readonly kind = ASSET.roleHead;
  protected readonly current = GameModel.inst.MHead.headId;

  protected draw(row: UIAvatarComp, headId: number): void {
    row.redPoint.setRedFormatName(Red.keys['head{0}'], headId);
    row.updateAvatar(headId);
    row.updateFrame();
  }

  protected choiceOf(hid: number): AvatarChoice {
    return { hid };
  }
}
