import { ClipPlayer, component, type Label, type Sprite } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { StateView } from '../../ui/display/StateView';
import { DuelTimeScale } from '../engine/defs/DuelDefine';

declare global {
  interface Components {
    DuelKillCombo: DuelKillCombo;
  }
}

/** From this number of kills on, the banner looks the same. */
const MOST = 8;

/** Shows the number of kills of one fighter. */
@component('DuelKillCombo')
export class DuelKillCombo extends EntityView {
  comboLabel2!: Label;
  comboSp2!: Sprite;
  state!: StateView;
  _isFinishGone = true;
  _func: (() => void) | null = null;
  private readonly _showCombos: number[] = [];

  /** Shows a number of kills; waits while the same clip is still playing for an earlier number. */
  show(count: number, mayWait = true): void {
    if (count < 2) return;
    const clip = `killCombo_${Math.min(count, MOST) - 1}`;
    const player = this.node.getComponent(ClipPlayer);
    const state = player?.state(clip);
    if (!player || !state) return;
    if (state.playing && mayWait) {
      this._showCombos.push(count);
      return;
    }
    this.comboLabel2.text = String(count);
    if (count <= MOST) this.state.CurState = count - 2;
    state.speed = DuelTimeScale;
    void this.run(player, clip);
  }

  /** Called by the clips before the banner fades. */
  beforeFade(): void {
    if (!this._isFinishGone) this.node.getComponent(ClipPlayer)?.stop();
  }

  private async run(player: ClipPlayer, clip: string): Promise<void> {
    player.play(clip);
    await player.done;
    if (!this.valid || player.playing || !this._isFinishGone) return;
    const next = this._showCombos.shift();
    if (next === undefined) this._func?.();
    else this.show(next, false);
  }
}
