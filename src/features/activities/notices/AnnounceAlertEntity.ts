import { setLabel } from '../../../framework/common/setLabel';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import type { EntityView } from '../../../framework/ecs/EntityView';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { managers } from '../../../framework/managers';

interface Alert {
  /** Empty: the prefab's own text. */
  dec?: string;
  /** It can only be confirmed. */
  force?: boolean;
  /** Whoever confirms it is sent to the login. */
  isBackLogin?: boolean;
  closeCall?: () => void;
  /** However it came to its end. */
  closed?: () => void;
}

/** A message that the player has to read. */
@regClassNameSign('AnnounceAlertEntity')
export class AnnounceAlertEntity extends Entity<EntityView, Alert> {
  override prefabPath = PathDefine.uiHead.announcement.announceAlert_prefab;
  override isOcclusion = false;

  override onInit(): void {
    const ui = this.node.find('UI')!;
    const { dec, force } = this.param;
    if (dec) setLabel(ui, 'lb_dec', dec);
    ui.find('bt_click')!.on('click', this.confirm, this);
    const closer = ui.find('dialog/btnClose')!;
    closer.active = !force;
    closer.on('click', () => this.dispose());
  }

  override onDestroy(): void {
    this.param.closed?.();
  }

  private confirm(): void {
    if (this.param.isBackLogin) return void managers.Launch.restart();
    this.param.closeCall?.();
    this.dispose();
  }
}
