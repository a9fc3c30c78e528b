import { SysDefine } from '../../base/SysDefine';
import { PiecemealCfgMgr } from '../../config/PiecemealCfgMgr';
import type { SceneNode } from '../../engine';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import { BaseRichText } from '../../ui/display/BaseRichText';
import type { ExoticWorldMainUI } from './ExoticWorldMainUI';
import { SystemOpen } from '../../navigation/SystemOpen';

/** The area behind the town's crystal gate, with the altar, the home of the pets and the college. */
@BindSys(SysDefine.S15)
@regClassNameSign('ExoticWorldMainEntity')
export class ExoticWorldMainEntity extends Entity<ExoticWorldMainUI> {
  override prefabPath = PathDefine.uiHead.exoticWorld.exoticWorldMain_prefab;

  override onInit(): void {
    const { btnAltar, btnBeast, btnEquipCast, btnNull2 } = this.view;
    const doors = [
      [btnAltar, SysDefine.S31],
      [btnBeast, SysDefine.S70],
      [btnEquipCast, SysDefine.S90],
    ] as const;
    for (const [door, sysId] of doors) door.node.on('click', () => this.open(sysId), this);
    btnNull2.node.on('click', () => Global.showTipId(Strings.s3020024), this);
  }

  override onEnter(): void {
    Global.showInColour(this.view.btnNull2.node, false);
    this.updateBtnOpen(SysDefine.S70, this.view.btnBeast.node);
    this.updateBtnOpen(SysDefine.S90, this.view.btnEquipCast.node);
  }

  private open(sysId: number): void {
    if (SystemOpen.checkSysOpen(sysId, true)) Global.open(sysId);
  }

  private updateBtnOpen(sysId: number, door: SceneNode): void {
    const isOpen = SystemOpen.checkSysOpen(sysId);
    Global.showInColour(door, isOpen);
    const tip = door.find('openTip')!;
    tip.active = !isOpen;
    if (isOpen) return;
    const pass = PiecemealCfgMgr.inst.getSysRawData(sysId)?.pass ?? 0;
    const title = `<color=#00FF00>${GameModel.inst.MMLine.getPassIdTitle(pass)}</color>`;
    const text = TextLanguage.getText(Strings.s30203, title, '');
    tip.getComponent(BaseRichText)!.text =
      `<b><outline color=#1B1730 width=5><color=#FFFFFF>${text}</color></outline></b>`;
  }
}
