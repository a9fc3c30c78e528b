import { component, type Label } from '../../../engine';
import { format } from '../../../framework/common/format';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { PathDefine } from '../../../framework/loader/PathDefine';
import type { SpriteLoader } from '../../../ui/display/SpriteLoader';
import { EquipCastHelper } from './EquipCastHelper';

declare global {
  interface Components {
    EquipCastBookIcon: EquipCastBookIcon;
  }
}

/** The picture and name of a course. */
@component('EquipCastBookIcon')
export class EquipCastBookIcon extends BaseComponent {
  iconSp!: SpriteLoader;
  nameLb!: Label;

  updateView(courseId: number): void {
    const course = EquipCastHelper.getCourseCfg(courseId);
    if (!course) return;
    void this.iconSp.url(this, format(PathDefine.bookIcon, course.picId));
    this.nameLb.text = TextLanguage.getText(course.name);
  }
}
