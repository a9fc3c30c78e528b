import { SysDefine } from '../../../base/SysDefine';
import { Strings } from '../../../framework/common/Strings';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { Global } from '../../../framework/hub/Global';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { Agent } from '../../../launcher/agent/Agent';
import { GameModel } from '../../../models/GameModel';
import type { VipServiceUI } from './VipServiceUI';

/** Shows a contact to players with a high VIP level. */
@BindSys(SysDefine.vipService)
@regClassNameSign('VipServiceEntity')
export class VipServiceEntity extends Entity<VipServiceUI> {
  override prefabPath = PathDefine.uiHead.vipService.vipService_prefab;

  private customer = GameModel.inst.MVip.customer;

  override onInit(): void {
    // The screen opens by itself only once.
    GameModel.inst.MVip.cleanCustomer();
    this.view.btnCopyLink.node.on('click', () => void this.copy());
  }

  override onEnter(): void {
    const { view, customer } = this;
    view.lbLink.text = customer?.contact ?? '';
    view.lbTime.text = customer?.time ?? '';
    void view.spScan.remoteUrl(this, customer?.cdn ?? '');
  }

  private async copy(): Promise<void> {
    const contact = this.customer?.contact;
    if (contact && !(await Agent.xCopy(contact))) Global.showTipId(Strings.s100028);
  }
}
