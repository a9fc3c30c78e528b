import { SysDefine } from '../../base/SysDefine';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { PathDefine } from '../../framework/loader/PathDefine';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';
import { Weapon } from '../../items/builders';
import { GameModel } from '../../models/GameModel';
import { AttrComp } from '../../ui/composite/AttrComp';
import { weapon as attributes } from '../../ui/composite/AttrRender';
import { weaponHelper } from './WeaponHelper';
import type { WpGradeRetUI } from './WpGradeRetUI';

interface Param {
  wpId: number;
  /** The weapon's grade before the change. */
  wpgr: number;
}

/** Shows how a new grade has changed a weapon. */
@BindSys(SysDefine.WeaponUpgradeRet)
@regClassNameSign('WpGradeRetEntity')
export class WpGradeRetEntity extends Entity<WpGradeRetUI, Param> {
  override prefabPath = PathDefine.uiHead.weapon.wp_upgrade_ret_prefab;

  /** Also called when the next weapon is raised while the screen is open. */
  override onEnable(): void {
    const { view, param } = this;
    const { MWeapon } = GameModel.inst;
    const grade = MWeapon.getGrade(param.wpId);
    const lines = MWeapon.getGradeAttrForDValue(param.wpId, param.wpgr - grade) ?? [];
    lines.forEach((line, i) =>
      attributes.renderUpgradeRet(view.weaponAttrsNode.find(`attrItem${i}`)!.getComponent(AttrComp)!, line),
    );
    this.show(view.curDefault, param.wpgr);
    this.show(view.nextDefault, grade);
    const [row, skillId] = MWeapon.getWeaponSkillByEid(param.wpId, grade) ?? [];
    view.skillDec.onRenderSkillDec(skillId ?? -1, row?.skillLv ?? 0);
  }

  /** Draws the weapon at a grade, with the highest sum of levels that the grade allows. */
  private show(item: AssetDefaultComp, grade: number): void {
    const info = Weapon.genEidO(this.param.wpId, grade);
    if (info) info.lv = [GameModel.inst.MWeapon.getLvsLimit(grade)];
    weaponHelper.render.onRenderLarge(item, info);
  }
}
