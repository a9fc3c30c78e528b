import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { BindIdArray } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import type { Message } from '../../framework/ecs/Message';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import { Switch } from '../../launcher/Switch';
import { GameModel } from '../../models/GameModel';
import type { MainHeadUI } from './MainHeadUI';

/** The player's head and values at the top of a main screen; each main screen has its own. */
@regClassNameSign('MainHeadEntity')
export class MainHeadEntity extends Entity<MainHeadUI> {
  override prefabPath = PathDefine.uiHead.maincity.mainHead_prefab;
  override isOcclusion = false;
  override isUnique = false;

  override onInit(): void {
    const { avatarComp, btnVip } = this.view;
    avatarComp.setClickCB(() => Global.open(SysDefine.MyInfo));
    avatarComp.redKey = 'myInfoEntrance';
    btnVip.node.on('click', () => Global.open(SysDefine.vip), this);
    btnVip.node.active = Switch.isReCharge;
    this.updateLevel();
    this.updatePower();
    this.updateAvatar();
    this.updateVip();
  }

  updateLevel(): void {
    this.view.levelLb.text = String(GameModel.inst.MRole.level);
  }

  updatePower(): void {
    this.view.powerLb.text = String(GameModel.inst.MRole.power);
  }

  updateVip(): void {
    this.view.vipLb.text = String(GameModel.inst.MRole.vip);
  }

  updateAvatar(): void {
    const { MHead, MFrame } = GameModel.inst;
    this.view.avatarComp.updateAvatar(MHead.headId);
    this.view.avatarComp.updateFrame(MFrame.borderId, MFrame.getNum);
  }

  @BindIdArray([PSC.PlayerLvExp, PSC.ReHead, PSC.FramePush, PSC.PlayerPower, PSC.VipInfo])
  protected _onChange({ mId, code }: Message): void {
    if (code !== 0) return;
    if (mId === PSC.PlayerLvExp) this.updateLevel();
    else if (mId === PSC.PlayerPower) this.updatePower();
    else if (mId === PSC.VipInfo) this.updateVip();
    else this.updateAvatar();
  }
}
