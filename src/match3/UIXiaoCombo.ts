import { ClipPlayer, component, type Label } from '../engine';
import { EntityView } from '../framework/ecs/EntityView';
import type { StateView } from '../ui/display/StateView';

declare global {
  interface Components {
    'xiaoXiao/UIXiaoCombo': UIXiaoCombo;
  }
}

/** Below these counts a combo has the looks 0 to 5, from there on the last. */
const LOOKS = [3, 5, 7, 9, 11, 13];

/** Counts the merges of a move. */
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
