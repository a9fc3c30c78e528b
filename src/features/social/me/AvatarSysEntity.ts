import { PSC } from '../../../base/PSC';
import { SysDefine } from '../../../base/SysDefine';
import { BindId, BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import type { Entity } from '../../../framework/ecs/Entity';
import { regInterfaceSign } from '../../../framework/ecs/interfaceSigns';
import type { Message } from '../../../framework/ecs/Message';
import { MsgDefine } from '../../../framework/ecs/MsgDefine';
import { GameMgr } from '../../../framework/hub/GameMgr';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { GameModel } from '../../../models/GameModel';
import { TabBoxEntity } from '../../../ui/composite/TabBoxEntity';
import type { AvatarChoice } from './AvatarSysTabEntity';
import { AvatarSysTabFrameEntity } from './AvatarSysTabFrameEntity';
import { AvatarSysTabHeadEntity } from './AvatarSysTabHeadEntity';
import type { AvatarSysUI } from './AvatarSysUI';

/** Chooses the head and frame that other players see. The choice is saved when the screen closes. */
@BindSys(SysDefine.AvatarSys, [SysDefine.AvatarSysTabHead, SysDefine.AvatarSysTabFrame])
@regClassNameSign('AvatarSysEntity')
@regInterfaceSign('IS_ISysIdTabEntity')
export class AvatarSysEntity extends TabBoxEntity<AvatarSysUI> {
  override prefabPath = PathDefine.uiHead.playerInfo.self.avatarSys_prefab;
  childSysIds?: number[];
  selHid = 0;
  selBid = 0;
  private _curSysId = 0;

  override onInit(): void {
    const { view } = this;
    const { MHead, MFrame } = GameModel.inst;
    this.selHid = MHead.headId;
    this.selBid = MFrame.borderId;
    view.avatarComp.updateAvatar(this.selHid);
    view.avatarComp.updateFrame(this.selBid, MFrame.getNum);
    view.mark(view.btnHead);
    view.btnHead.node.on('click', () => void this.showTab(SysDefine.AvatarSysTabHead));
    view.btnFrame.node.on('click', () => void this.showTab(SysDefine.AvatarSysTabFrame));
    for (const button of [view.btnCancel, view.btnConfirm]) button.node.on('click', () => this.dispose());
  }

  switchTabBySysId(sysId: number): Promise<Entity | null> | Entity | null {
    return sysId === this._curSysId ? this.curTab : this.showTab(sysId);
  }

  private showTab(sysId: number): Promise<Entity | null> {
    const { view } = this;
    const isFrame = sysId === SysDefine.AvatarSysTabFrame;
    this._curSysId = sysId;
    view.mark(isFrame ? view.btnFrame : view.btnHead);
    return this.switchTab<Entity>(
      isFrame ? AvatarSysTabFrameEntity : AvatarSysTabHeadEntity,
      null,
      view.container,
    );
  }

  @BindId(MsgDefine.AvatarSysUpdate)
  onRecvAvatarSysUpdate({ cMsg }: Message): void {
    const choice = cMsg as AvatarChoice;
    const { avatarComp } = this.view;
    if ('hid' in choice) {
      this.selHid = choice.hid;
      avatarComp.updateAvatar(choice.hid);
    } else {
      this.selBid = choice.fid;
      avatarComp.updateFrame(choice.fid, choice.getNum);
    }
  }

  override dispose(): void {
    if (!this.destroyed) {
      void GameMgr.inst.sendMsgToServer(PSC.ReHead, { headId: this.selHid, frameId: this.selBid });
      GameModel.inst.MHead.clearAllClickReds();
      GameModel.inst.MFrame.clearAllClickReds();
    }
    super.dispose();
  }
}
