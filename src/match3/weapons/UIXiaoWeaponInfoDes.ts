import { component, type Label } from '../../engine';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { getWeaponRow } from '../board/tables';

declare global {
  interface Components {
    'WeaponTool/UIXiaoWeaponInfoDes': UIXiaoWeaponInfoDes;
  }
}

/** What a carried weapon does. */
@component('WeaponTool/UIXiaoWeaponInfoDes')
export class UIXiaoWeaponInfoDes extends BaseComponent {
  toolName!: Label;
  info!: Label;
  des!: Label;

  updateData(weaponId: number): void {
    const row = getWeaponRow(weaponId);
    if (!row) return;
    this.toolName.text = TextLanguage.getText(row.item_name);
    this.info.text = TextLanguage.getText(row.info_battle);
    this.des.text = TextLanguage.getText(row.item_des);
  }
}
