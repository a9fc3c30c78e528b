import { type Button, component, Label, Prefab, type ProgressBar, type SceneNode } from '../../engine';
import { setLabel } from '../../framework/common/setLabel';
import { EntityView } from '../../framework/ecs/EntityView';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import type { ControlAnim } from '../../ui/motion/ControlAnim';
import type { SkeletonComponent } from '../../ui/skeleton/SkeletonComponent';

declare global {
  interface Components {
    ChickUI: ChickUI;
  }
}

@component('ChickUI')
export class ChickUI extends EntityView {
  nameLb!: Label;
  toolNode!: SceneNode;
  chickPb!: ProgressBar;
  boxNode!: SceneNode;
  playBt!: Button;
  chickJoyLb!: Label;
  /** Plays when the chick eats. */
  animsNode!: ControlAnim;
  markNode!: SceneNode;
  skComp!: SkeletonComponent;

  private hasMarks = false;

  showJoy(joy: number, most: number): void {
    this.chickPb.progress = Math.min(joy / most, 1);
    this.chickJoyLb.text = String(joy);
    if (joy >= most) Global.showInColour(this.playBt.node, false);
  }

  /** Marks the joy that each egg needs on the bar; drawn only once, as these numbers never change. */
  async showMarks(aims: readonly number[]): Promise<void> {
    if (this.hasMarks) return;
    this.hasMarks = true;
    const prefab = await this._load(PathDefine.uiHead.achieve.mark_prefab, Prefab);
    const most = aims.at(-1)!;
    for (const aim of prefab ? aims : []) {
      const mark = prefab!.instantiate();
      setLabel(mark, 'Label', aim);
      this.markNode.addChild(mark);
      mark.setPosition(this.chickPb.node.width * (aim / most - 0.5), 0);
    }
  }
}
