import { type ClipPlayer, component, type SceneNode } from '../../engine';
import { copyFirst, recoverUseNode } from '../../framework/common/reuse';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    HeroInfoLvUp: HeroInfoLvUp;
  }
}

/** Over a hero who has grown: light, and what he has won. */
@component('HeroInfoLvUp')
export class HeroInfoLvUp extends BaseComponent {
  lvUpSplaAni!: ClipPlayer;
  /** Carries its clip. */
  lvUpAni!: SceneNode;
  /** Holds a row for each property and carries their clip. */
  lvUpProp!: SceneNode;

  lvUpPropRenderer?: (row: SceneNode, index: number) => void;

  override onLoad(): void {
    const hideRows = (): void => recoverUseNode(this.lvUpProp, 0);
    this.lvUpProp.getComponent('ClipPlayer')!.events.on('finished', hideRows);
    hideRows();
  }

  updateLvUpProp(count: number): void {
    const draw = (row: SceneNode, i: number): void => this.lvUpPropRenderer?.(row, i);
    recoverUseNode(this.lvUpProp, count, draw, copyFirst(this.lvUpProp));
    // They have their places then.
    this.scheduleOnce(() => this.lvUpProp.getComponent('ClipPlayer')!.play());
  }

  playLvUpAni(): void {
    this.lvUpSplaAni.play();
    this.lvUpAni.active = true;
    this.lvUpAni.getComponent('ClipPlayer')!.play();
  }
}
