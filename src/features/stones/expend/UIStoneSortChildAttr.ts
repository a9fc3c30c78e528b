import type { PKey } from '../../../base/PKey';
import { SysDefine } from '../../../base/SysDefine';
import { type Button, component, type Label, type RichText } from '../../../engine';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { getAttrDesc } from '../../../ui/helpers/Attribute';

declare global {
  interface Components {
    'stoneExpend/UIStoneSortChildAttr': UIStoneSortChildAttr;
  }
}

/** Further attributes: a stone must have at least one of the first list and none of the second. */
export type ChildAttrs = readonly [included: PKey[], excluded: PKey[]];

const INCLUDED = '#BB6E22';
const EXCLUDED = '#6E92C3';

const coloured = (text: string, colour: string): string => `<color=${colour}>${text}</color>`;

@component('stoneExpend/UIStoneSortChildAttr')
export class UIStoneSortChildAttr extends BaseComponent {
  titleName!: Label;
  content!: RichText;
  btn!: Button;
  onClickBtn?: () => void;

  override onLoad(): void {
    this.btn.node.on('click', () => this.onClickBtn?.());
    this.titleName.text = TextLanguage.getText(Strings.s300155);
    this.initData([]);
  }

  initData([included = [], excluded = []]: ChildAttrs | readonly []): void {
    const group = (keys: readonly PKey[], colour: string): string[] =>
      keys.length > 0 ? [coloured(keys.map((key) => getAttrDesc(key, SysDefine.S28)).join('|'), colour)] : [];
    const groups = [...group(included, INCLUDED), ...group(excluded, EXCLUDED)];
    this.content.text =
      groups.join(coloured('|', EXCLUDED)) || coloured(TextLanguage.getText(Strings.s300161), EXCLUDED);
  }
}
