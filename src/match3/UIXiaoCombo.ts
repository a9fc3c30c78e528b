import { ClipPlayer, component, type Label } from '../engine';
import { EntityView } from '../framework/ecs/EntityView';
import type { StateView } from '../ui/display/StateView';

declare global {
  interface Components {
    'xiaoXiao/UIXiaoCombo': UIXiaoCombo;
  }
}

/** Combos below these counts have the looks 0 to 5, larger ones have look 6. */
const LOOKS = [3, 5, 7, 9, 11, 13];

/** Shows the combo count of a move. */
@component('xiaoXiao/UIXiaoCombo')
export class UIXiaoCombo extends EntityView {
  comboLabel2!: Label;
  state!: StateView;

  override onLoad(): void {
    this.player?.events.on('finished', () => (this.node.active = false));
  }

  updateData(combo: number): void {
    this.comboLabel2.text = String(combo);
    const look = LOOKS.findIndex((below) => combo < below);
    const at = look < 0 ? LOOKS.length : look;
    this.state.CurState = at;
    this.player?.play(at);
  }

  private get player(): ClipPlayer | null {
    return this.node.getComponent(ClipPlayer);
  }
}
