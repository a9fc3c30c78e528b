import { SysDefine } from '../../base/SysDefine';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import type { WpPreviewUI } from './WpPreviewUI';

/** Previews the attributes that washing can give a weapon. It has no layout, and no screen opens it. */
@BindSys(SysDefine.WeaponPreview)
@regClassNameSign('WpPreviewEntity')
export class WpPreviewEntity extends Entity<WpPreviewUI, number> {}
