import { component, type Label, type RichText } from '../../../engine';
import { Ref } from '../../../base/Ref';
import { RefDataMgr } from '../../../config/RefDataMgr';
import { format } from '../../../framework/common/format';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { PathDefine } from '../../../framework/loader/PathDefine';
import type { SpriteLoader } from '../../../ui/display/SpriteLoader';

declare global {
  interface Components {
    SkillDecItem: SkillDecItem;
  }
}

/** A skill with its description. */
@component('SkillDecItem')
export class SkillDecItem extends BaseComponent {
  iconSp!: SpriteLoader;
  decLb!: RichText;
  lvLb!: Label;

  /** Hides the item if the skill is unknown. */
  onRenderSkillDec(skillId: number, level: number, color = '#ffffff'): void {
    const row = RefDataMgr.inst.getRefDic(Ref.SKILL_RAW)?.get(skillId);
    this.node.active = row !== undefined;
    if (!row) return;
    void this.iconSp.url(this, format(PathDefine.skillIcon, row.c));
    this.decLb.text = `<color=${color}>${TextLanguage.getText(row.d)}</color>`;
    this.lvLb.text = String(level);
  }
}
