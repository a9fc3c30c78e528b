import { component, type Label } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { GameModel } from '../../models/GameModel';
import type { StateView } from '../../ui/display/StateView';
import { BeastIslandHelper } from './BeastIslandHelper';

declare global {
  interface Components {
    BeastIslandLevel: BeastIslandLevel;
  }
}

enum Look {
  next = 0,
  passed = 1,
  locked = 2,
}

/** The marker of one floor on the main screen. */
@component('BeastIslandLevel')
export class BeastIslandLevel extends BaseComponent {
  lb!: Label;
  state!: StateView;

  updateView(floor: number): void {
    const next = GameModel.inst.MBeastIsland.ceng + 1;
    const name = BeastIslandHelper.getLvCfg(floor)?.name ?? '';
    this.lb.text = name;
    this.lb.node.parent!.active = name !== '';
    this.state.CurState = floor === next ? Look.next : floor < next ? Look.passed : Look.locked;
  }
}
