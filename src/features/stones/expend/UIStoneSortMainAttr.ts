import type { PKey } from '../../../base/PKey';
import { SysDefine } from '../../../base/SysDefine';
import { type Button, component, type Label } from '../../../engine';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { getAttrDesc } from '../../../ui/helpers/Attribute';

declare global {
  interface Components {
    'stoneExpend/UIStoneSortMainAttr': UIStoneSortMainAttr;
  }
}

/** Filter: the main attribute. */
@component('stoneExpend/UIStoneSortMainAttr')
export class UIStoneSortMainAttr extends BaseComponent {
  titleName!: Label;
  content!: Label;
  btn!: Button;
  attr: PKey | 0 = 0;
  onClickBtn?: () => void;

  override onLoad(): void {
    this.btn.node.on('click', () => this.onClickBtn?.());
    this.titleName.text = TextLanguage.getText(Strings.s300156);
    this.initData(0);
  }

  initData(key: PKey | 0): void {
    this.attr = key;
    this.content.text = key ? getAttrDesc(key, SysDefine.S28) : TextLanguage.getText(Strings.s300161);
  }
}
