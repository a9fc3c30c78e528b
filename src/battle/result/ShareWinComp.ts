import { component, isValid, type Label, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import { ActionName } from '../engine/defs/DuelEnums';
import { StateView } from '../../ui/display/StateView';
import type { SkeletonComponent } from '../../ui/skeleton/SkeletonComponent';

declare global {
  interface Components {
    ShareWinComp: ShareWinComp;
  }
}

export enum ShareLook {
  pve = 0,
  pvp = 1,
}

/** The grade of a family's best-looking form */
const BEST = 5;
const SIZE = 1.6;

/** The best hero of the winning side, above a panel */
@component('ShareWinComp')
export class ShareWinComp extends EntityView {
  lbHero!: Label;
  /** The hero's power, or the damage it has dealt */
  lbHurt!: Label;
  sk0: SkeletonComponent[] = [];
  parentNode!: SceneNode;
  /** Place for the banner with the hero's kills */
  hitNode!: SceneNode;

  setInfo(name: string, amount: string): this {
    this.lbHero.text = name;
    this.lbHurt.text = amount;
    return this;
  }

  /** Shows one figure at each place; each cheers once. */
  async setSK(families: readonly number[]): Promise<void> {
    await Promise.all(this.sk0.map((figure, i) => cheer(figure, families[i])));
  }

  setStatus(look: ShareLook): this {
    const view = this.node.getComponent(StateView);
    if (view) view.CurState = look;
    return this;
  }
}

async function cheer(figure: SkeletonComponent, family: number | undefined): Promise<void> {
  if (family === undefined) return;
  await figure.createSkel(1000 * family + BEST);
  if (!isValid(figure)) return;
  figure.setScale(SIZE, SIZE);
  figure.scheduleOnce(() => figure.setAnimation(0, ActionName.win, false));
}
