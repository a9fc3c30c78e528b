import { component, Label, type SceneNode, type Sprite } from '../../engine';
import { setLabel } from '../../framework/common/setLabel';
import { EntityView } from '../../framework/ecs/EntityView';
import { AssetHelp } from '../../items/AssetHelper';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import { StateView } from '../../ui/display/StateView';

declare global {
  interface Components {
    SevenDayView: SevenDayView;
  }
}

/** Of a day. */
export enum DayState {
  ahead = 0,
  ready = 1,
  taken = 2,
}

/** What a day shows. */
export interface Day {
  state: DayState;
  /** Its number. */
  title: string;
  /** When it comes. */
  hint: string;
  rewards: readonly AssetInfo[];
}

@component('SevenDayView')
export class SevenDayView extends EntityView {
  /** The first six days of the cycle. */
  dayNodes: SceneNode[] = [];
  seventhDayNode!: SceneNode;
  seventhDayBtn!: SceneNode;
  signInLb!: Label;
  rewardLb!: Label;
  nameBgSp!: Sprite;
  raceSp!: Sprite;
  heroSp!: Sprite;
  heroNameLb!: Label;

  /** The place of the day in the cycle, from 0. */
  onClaim: (place: number) => void = () => {};

  override onLoad(): void {
    super.onLoad();
    this.dayNodes.forEach((node, place) => node.find('btnGet')!.on('click', () => this.onClaim(place), this));
    this.seventhDayBtn.on('click', () => this.onClaim(this.dayNodes.length), this);
  }

  showDay(place: number, day: Day): void {
    const isLast = place === this.dayNodes.length;
    const node = isLast ? this.seventhDayNode : this.dayNodes[place]!;
    const content = isLast ? node.find('fullBg')! : node;
    node.getComponent(StateView)!.CurState = day.state;
    setLabel(content, 'noFinishLb', day.hint);
    setLabel(content, isLast ? 'titleLb' : 'dayLb', day.title);
    const rewards = content.find('bg/rewards')!;
    const arrangement = rewards.getComponent(StateView);
    if (arrangement) arrangement.CurState = day.rewards.length - 1;
    AssetHelp.HelpList.genList(rewards, day.rewards, true);
  }

  /** Who joins on a day. Without a name the screen shows his picture alone. */
  setHeroNamed(on: boolean): void {
    for (const { node } of [this.nameBgSp, this.raceSp, this.heroNameLb]) node.active = on;
  }
}
