import { SysDefine } from '../../../base/SysDefine';
import { Color, component, type Label, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import { getAttrDesc, getAttrDescNum } from '../../../ui/helpers/Attribute';
import type { StateView } from '../../../ui/display/StateView';
import type { ChangeRow } from '../StoneDefine';

declare global {
  interface Components {
    'HeroStone/UIHeroStoneUpLvAttr': UIHeroStoneUpLvAttr;
  }
}

const RISES = Color.parse('#4FFA3F');
const STAYS = Color.parse('#FFFFFF');

const nameOf = ([key]: ChangeRow): string => (key === undefined ? '' : getAttrDesc(key, SysDefine.S28));
const valueOf = ([key, value]: ChangeRow): string =>
  key === undefined ? '' : getAttrDescNum(key, value ?? 0);

/** A line of the preview: the main attribute with its new value, or two further attributes. */
@component('HeroStone/UIHeroStoneUpLvAttr')
export class UIHeroStoneUpLvAttr extends EntityView {
  attName1!: Label;
  attNum1!: Label;
  attNum2!: Label;
  /** The arrow between the two values. */
  attNode!: SceneNode;
  attName21!: Label;
  attNum21!: Label;
  attName31!: Label;
  attNum31!: Label;
  /** 0 for one attribute, 1 for two. */
  stateView!: StateView;

  updateView(line: readonly ChangeRow[], index: number): void {
    this.stateView.CurState = index === 0 ? 0 : 1;
    const [first = [], second = []] = line;
    if (line.length > 1) {
      this.attName21.text = nameOf(first);
      this.attNum21.text = valueOf(first);
      this.attName31.text = nameOf(second);
      this.attNum31.text = valueOf(second);
      return;
    }
    const [key, now, next] = first;
    const rises = key !== undefined && now !== next;
    this.attName1.text = nameOf(first);
    this.attNum1.text = valueOf(first);
    this.attNode.active = this.attNum2.node.active = rises;
    this.attNum2.text = key === undefined ? '' : getAttrDescNum(key, next ?? 0);
    this.attNum2.color = rises ? RISES : STAYS;
  }
}
