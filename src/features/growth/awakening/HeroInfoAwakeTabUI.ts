import { type Button, component, type Label, type RichText, type SceneNode } from '../../../engine';
import { copyFirst, recoverUseNode } from '../../../framework/common/reuse';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { StateView } from '../../../ui/display/StateView';

declare global {
  interface Components {
    HeroInfoAwakeTabUI: HeroInfoAwakeTabUI;
  }
}

type OnPit = (pit: SceneNode, index: number) => void;

@component('HeroInfoAwakeTabUI')
export class HeroInfoAwakeTabUI extends EntityView {
  btnAwake!: Button;
  costPitLayout!: SceneNode;
  /** One node per step, with the children "icon" and "starLvLb". */
  skillList!: SceneNode[];
  /** Parent of the lines between the skills; each line has a child "light". */
  linesNode!: SceneNode;
  /** Shows one of the states of `AwakeState`. */
  stateComp!: StateView;
  /** The number of the next step. */
  starLvLb!: Label;
  maxLvLb!: Label;
  maxLvLb2!: Label;
  /** The next step's skill, shown to players who cannot take that step. */
  unlockSkill!: SceneNode;
  conditionLb!: RichText;

  pitRenderer?: OnPit;
  pitSelector?: OnPit;

  updatePits(count: number): void {
    const draw: OnPit = (pit, i) => {
      pit.off('click');
      pit.on('click', () => this.pitSelector?.(pit, i));
      this.pitRenderer?.(pit, i);
    };
    recoverUseNode(this.costPitLayout, count, draw, copyFirst(this.costPitLayout));
  }
}
