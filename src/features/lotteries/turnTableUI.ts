import {
  type Button,
  type ClipPlayer,
  Color,
  component,
  type Label,
  type ProgressBar,
  type SceneNode,
  type Toggle,
} from '../../engine';
import { setLabel } from '../../framework/common/setLabel';
import { EntityView } from '../../framework/ecs/EntityView';
import type { RedNodeComp } from '../../navigation/RedNodeComp';
import { CountDownComp } from '../../ui/controls/CountDownComp';
import type { LabelEx } from '../../ui/display/LabelEx';
import type { SpriteLoader } from '../../ui/display/SpriteLoader';
import { StateView } from '../../ui/display/StateView';

declare global {
  interface Components {
    turnTableUI: turnTableUI;
  }
}

const LACKING = Color.parse('#FF0000');
const ENOUGH = Color.parse('#FFFFFF');

@component('turnTableUI')
export class turnTableUI extends EntityView {
  /** Seconds: the first delay between two steps of the light, and how long a flashing prize is lit and dark. */
  oneSpeedTime = 0.05;
  tenLightTime = 0.25;
  tenLightCloseTime = 0.05;

  /** Parent of the ten prizes. */
  AssetNode!: SceneNode;
  /** Its state is the index of the lit prize. */
  stateView!: StateView;
  toggle!: Toggle;
  oneButton!: Button;
  tenButton!: Button;
  redPoint!: RedNodeComp;
  cost1Spr!: SpriteLoader;
  cost10Spr!: SpriteLoader;
  oneBtnLab!: Label;
  tenBtnLab!: Label;
  demondLab!: SceneNode;
  demondDesLab!: SceneNode;
  scoreLab!: SceneNode;
  ttDesLab!: SceneNode;
  ballProgressBar!: ProgressBar;
  ballNode!: SceneNode;
  ballLineNode!: SceneNode;
  /** Marks the position of the line when the pool is full. */
  ballLinePosNode!: SceneNode;
  /** Shows the newest notice. */
  noitceFab!: SceneNode;
  glButton!: Button;
  shopButton!: Button;
  backButton!: Button;
  todayBuyLabel!: Label;
  endTime!: CountDownComp;

  /** Sets the state of a line of text and its labels; `texts` is keyed by the labels' names. */
  showLine(line: SceneNode, state: number, texts: Readonly<Record<string, string>>): void {
    line.getComponent(StateView)!.CurState = state;
    for (const [name, text] of Object.entries(texts)) setLabel(line, name, text);
  }

  showCost(label: Label, count: number, isEnough: boolean): void {
    label.text = String(count);
    label.color = isEnough ? ENOUGH : LACKING;
  }

  /** Shows the time until the next free draw; without a time, that the draw is free. */
  showFree(text: number, secondsLeft?: number): void {
    const { node } = this.oneButton;
    node.getComponent(StateView)!.CurState = secondsLeft === undefined ? 0 : 1;
    (node.find('Label')!.getComponent('LabelEx') as LabelEx).languageID = text;
    const time = node.find('Label-002')!.getComponent(CountDownComp)!;
    if (secondsLeft === undefined) time.stop();
    else time.setCountDown(secondsLeft).startTime();
  }

  showPool(ratio: number): void {
    this.ballProgressBar.progress = ratio;
    this.ballLineNode.y = this.ballLinePosNode.y - this.ballNode.height * (1 - ratio);
  }

  light(slot: number): void {
    this.stateView.CurState = slot;
  }

  /** Off for a moment between two flashing prizes. */
  set isLit(on: boolean) {
    this.stateView.node.find('xyzp_select_01')!.active = on;
  }

  startAni(clip: 'turntableStart_1' | 'turntableStart_2'): void {
    const node = this.node.find('turntableStart')!;
    const player: ClipPlayer = node.getComponent('ClipPlayer')!;
    node.active = true;
    player.play(clip);
    player.events.once('finished', () => (node.active = false), this);
  }
}
