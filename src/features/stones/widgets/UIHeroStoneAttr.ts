import { SysDefine } from '../../../base/SysDefine';
import { Color, component, type Label, type Sprite } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import { getAttrDesc, getAttrDescNum, getPropIcon } from '../../../ui/helpers/Attribute';
import type { StateView } from '../../../ui/display/StateView';
import type { StoneAttribute } from '../StoneDefine';

declare global {
  interface Components {
    'HeroStone/UIHeroStoneAttr': UIHeroStoneAttr;
  }
}

/** The colours of the main attribute and the others, if the prefab has no states for them. */
const MAIN = Color.parse('#FDFAD2');
const OTHER = Color.parse('#0F526D');

/** An attribute with its value; can be empty to leave a gap. */
@component('HeroStone/UIHeroStoneAttr')
export class UIHeroStoneAttr extends EntityView {
  attrIcon: Sprite | null = null;
  attName!: Label;
  attNum!: Label;
  /** 1 for the main attribute. */
  stateView: StateView | null = null;
  showChange = false;
  /** Only used with `showChange`: the colours for selected and not selected. */
  color1 = Color.parse('#FFFFFF');
  color2 = Color.parse('#FFFFFF');
  showAdd = true;

  updateAttrData(entry: StoneAttribute | readonly [], selected: boolean): void {
    this.updateMainData(entry, selected);
    const [key] = entry;
    if (this.attrIcon && key !== undefined) void this.attrIcon.url(this, getPropIcon(key));
  }

  updateMainData(entry: StoneAttribute | readonly [], selected: boolean): void {
    this.write(entry);
    if (this.showChange) this.colour(selected ? this.color1 : this.color2);
  }

  updateView(entry: StoneAttribute | readonly [], index = -1): void {
    this.write(entry);
    if (index < 0) return;
    const isMain = index === 0;
    if (this.stateView) {
      this.stateView.CurState = isMain ? 1 : 0;
      return;
    }
    this.colour(isMain ? MAIN : OTHER);
    for (const label of [this.attName, this.attNum]) label.bold = isMain;
  }

  private write([key, value]: StoneAttribute | readonly []): void {
    const isGap = key === undefined || value === undefined;
    this.attName.text = isGap ? '' : getAttrDesc(key, SysDefine.S28);
    const sign = this.showAdd && value! > 0 ? '+' : '';
    this.attNum.text = isGap ? '' : sign + getAttrDescNum(key, value);
  }

  private colour(color: Color): void {
    for (const label of [this.attName, this.attNum]) label.color = color;
  }
}
