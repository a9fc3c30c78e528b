import { setLabel } from '../../../framework/common/setLabel';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import type { EntityView } from '../../../framework/ecs/EntityView';
import { PathDefine } from '../../../framework/loader/PathDefine';

interface Announcement {
  dec: string;
  /** Called when the player closes the announcement. */
  closeCall?: () => void;
}

/** The rules for minors, with a line for this player. */
@regClassNameSign('AnnouncementEntity')
export class AnnouncementEntity extends Entity<EntityView, Announcement> {
  override prefabPath = PathDefine.uiHead.announcement.announcement_prefab;
  override isOcclusion = false;

  override onInit(): void {
    const ui = this.node.find('UI')!;
    setLabel(ui, 'lb_title', this.param.dec);
    ui.find('bt_click')!.on('click', () => {
      this.param.closeCall?.();
      this.dispose();
    });
    ui.find('dialogBg/btnClose')!.on('click', () => this.dispose());
  }
}
