import { type Button, component, type Label, type SceneNode } from '../../engine';
import { CountDownTool } from '../../framework/containers/CountDownTool';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { AssetHelp } from '../../items/AssetHelper';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import { Red } from '../../navigation/Red';
import type { RedNodeComp } from '../../navigation/RedNodeComp';
import { StateView } from '../../ui/display/StateView';
import { Camp, TESTST } from './CampHelper';
import type { StarNeed } from './rules/trials';

declare global {
  interface Components {
    CampTestItemUI: CampTestItemUI;
  }
}

/** A row in the list of camps. */
export interface TestCamp {
  id: number;
  name: string;
  needStarSum: number;
  needStarPos: StarNeed[];
  state: TESTST;
  reward: readonly AssetInfo[];
  /** Text that says how to unlock the camp. */
  lockdec: string;
  /** Server time in seconds when the camp's trial ends, 0 without a trial. */
  openTime: number;
  sort: number;
}

type Tap = (camp: TestCamp) => void;

const PRIZE = { width: 84, height: 84 };
const [LARGE, SMALL] = [22, 18];
/** Length of every trial, as the list shows it. */
const DURATION = '10:00:00';
const text = TextLanguage.getText;

@component('CampTestItemUI')
export class CampTestItemUI extends BaseComponent {
  lbName!: Label;
  lbTime!: Label;
  lbStaticOrCondition!: Label;
  loReward!: SceneNode;
  loStars!: SceneNode;
  btTest!: Button;
  btOutRule!: Button;
  redNode!: RedNodeComp;
  newNode!: RedNodeComp;
  lbcdDec!: Label;
  lbcd!: Label;

  onTap: Tap = () => {};
  onTapTest: Tap = () => {};
  onTapRule: Tap = () => {};
  /** Called when the running trial ends. */
  onOver: () => void = () => {};

  private camp?: TestCamp;
  private readonly timer = new CountDownTool();

  override onLoad(): void {
    const bind = (node: SceneNode, tap: () => Tap): void =>
      void node.on('click', () => this.camp && tap()(this.camp), this);
    bind(this.node, () => this.onTap);
    bind(this.btTest.node, () => this.onTapTest);
    bind(this.btOutRule.node, () => this.onTapRule);
    this.timer.setLabel(this.lbTime).setOnTick((left) => left === 0 && this.onOver());
  }

  override update(): void {
    this.timer.tick();
  }

  render(camp: TestCamp, now: number): void {
    this.camp = camp;
    this.node.getComponent(StateView)!.CurState = camp.state;
    this.lbName.text = camp.name;
    AssetHelp.HelpList.genList(this.loReward, camp.reward, true, null, PRIZE);
    this.timer.pause();
    this.say('', LARGE);
    const hasNeeds = camp.state === TESTST.cantest || camp.state === TESTST.lock;
    this.showNeeds(camp, hasNeeds);
    this.lbTime.node.active = camp.state === TESTST.testing;
    if (camp.state === TESTST.cantest) this.say(DURATION, LARGE);
    if (camp.state === TESTST.lock) this.say(camp.lockdec, SMALL);
    if (camp.state === TESTST.testing) {
      this.say(text(Strings.s3080010), LARGE);
      this.timer.setCountDownTime(camp.openTime - now).start();
    }
    this.redNode.setRedFormatName(Red.keys['campReward{0}'], camp.id);
    this.newNode.setRedFormatName(Red.keys['campNewCamp{0}'], camp.id);
  }

  private say(words: string, size: number): void {
    this.lbStaticOrCondition.text = words;
    this.lbStaticOrCondition.fontSize = size;
  }

  private showNeeds({ needStarPos, needStarSum }: TestCamp, isShown: boolean): void {
    const hasPlaces = needStarPos.length > 0;
    this.loStars.active = isShown && hasPlaces;
    // Both labels lie in one row, which is shown or hidden as a whole.
    this.lbcdDec.node.parent!.active = isShown && !hasPlaces;
    if (hasPlaces) return Camp.Renderer.genStar(this.loStars, needStarPos);
    this.lbcdDec.text = ` ${text(Strings.s3080021).replace('：', '')}`;
    this.lbcd.text = String(Math.floor(needStarSum / 10));
  }
}
