import { component, type Label } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { GameModel } from '../../models/GameModel';
import type { StateView } from '../../ui/display/StateView';
import type { Task } from './rules/tower';

declare global {
  interface Components {
    'BraveTower/UIBraveTowerResultTaskItem': UIBraveTowerResultTaskItem;
  }
}

const [MET, MISSED] = [0, 1];

@component('BraveTower/UIBraveTowerResultTaskItem')
export class UIBraveTowerResultTaskItem extends BaseComponent {
  infos!: Label;
  state!: StateView;

  updateData(task: Task, isMet: boolean): void {
    this.infos.text = GameModel.inst.MBraveTower.getItenInfo(task);
    this.state.CurState = isMet ? MET : MISSED;
  }
}
