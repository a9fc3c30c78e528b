import { ActionName } from '../../battle/engine/defs/DuelEnums';
import { type Button, component } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import { GameModel } from '../../models/GameModel';
import type { SkeletonComponent } from '../../ui/skeleton/SkeletonComponent';
import type { BraveTowerResultData } from './BraveTowerDefine';
import type { UIBraveTowerResultContent } from './UIBraveTowerResultContent';
import type { UIBraveTowerResultTaskItem } from './UIBraveTowerResultTaskItem';

declare global {
  interface Components {
    'BraveTower/UIBraveTowerResult': UIBraveTowerResult;
  }
}

const FULLY_GROWN = 5;
const SCALE = 1.6;

@component('BraveTower/UIBraveTowerResult')
export class UIBraveTowerResult extends EntityView {
  content!: UIBraveTowerResultContent;
  uiTaskItems: UIBraveTowerResultTaskItem[] = [];
  btnSure!: Button;
  btnNext!: Button;
  /** The figure of the hero with the greatest share in the fight. */
  sk: SkeletonComponent | null = null;

  onClickSure: () => void = () => {};
  onClickNext: () => void = () => {};

  override onLoad(): void {
    super.onLoad();
    this.btnSure.node.on('click', () => this.onClickSure(), this);
    this.btnNext.node.on('click', () => this.onClickNext(), this);
  }

  updateData(result: BraveTowerResultData): void {
    const tasks = GameModel.inst.MBraveTower.getStarInfo(result.customData.passId);
    this.uiTaskItems.forEach((item, i) => {
      const task = tasks[i];
      item.node.active = task !== undefined;
      if (task) item.updateData(task, result.stars[i] === 1);
    });
    this.content.updateData(result);
    void this.showHero(result.showHeroId);
  }

  showNext(on: boolean): void {
    const [sure, next] = [this.btnSure.node, this.btnNext.node];
    next.active = on;
    if (!on) sure.setPosition(0, sure.position.y);
  }

  private async showHero(id: number): Promise<void> {
    const { sk } = this;
    if (!sk || id <= 0) return;
    await sk.createSkel(id * 1000 + FULLY_GROWN);
    sk.setScale(SCALE, SCALE);
    this.scheduleOnce(() => void sk.setAnimation(0, ActionName.win, false));
  }
}
