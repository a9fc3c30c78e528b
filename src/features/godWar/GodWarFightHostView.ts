import type { Button, Label, SceneNode } from '../../engine';
import { Global } from '../../framework/hub/Global';
import type { UIPageTab1 } from '../../ui/controls/UIPageTab1';
import { GodWarStageType } from '../../base/Define';
import { GodWarCountView } from './GodWarCountView';
import { GodWarHelper } from './GodWarHelper';
import type { GodWarSide } from './wars';

/**
 * The frame around the parts of a bracket: the time until the next round, the player's team, and the tabs of
 * all parts.
 */
export abstract class GodWarFightHostView extends GodWarCountView {
  page!: UIPageTab1;
  cdNode!: SceneNode;
  cdExpLb!: Label;
  /** The clock icon beside the time. */
  timeSp!: SceneNode;
  cdTimeLb!: Label;
  teamBtn!: Button;

  protected abstract readonly war: GodWarSide;

  onClickClose(): void {}

  updateCdExp(isDueling: boolean, rank: number): void {
    const model = this.war.model();
    const isOn = model.stageType !== GodWarStageType.Dispaly;
    this.cdNode.active = isOn;
    this.stopCount();
    if (!isOn) return;
    this.cdExpLb.text = GodWarHelper.getNextRankCdDec(isDueling, rank);
    this.timeSp.active = !isDueling;
    this.cdTimeLb.node.active = !isDueling;
    if (!isDueling) this.countTo(this.cdTimeLb, () => model.nowEndtime);
  }

  setTeamBtnOpen(isOpen: boolean): void {
    Global.showInColour(this.teamBtn.node, isOpen);
    this.teamBtn.interactable = isOpen;
  }
}
