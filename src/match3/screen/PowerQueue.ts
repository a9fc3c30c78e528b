import type { UIXiaoMainView } from '../UIXiaoMainView';

/** Seconds for which each value is shown. */
const PACE = 0.3;

/** Shows the player's power step by step, as units join the fight. */
export class PowerQueue {
  private readonly powers: number[] = [];

  constructor(private readonly view: UIXiaoMainView) {}

  add(power: number): void {
    this.powers.push(power);
    this.view.addTickEvent(this.next, this, PACE);
  }

  showNow(power: number): void {
    this.powers.length = 0;
    this.view.uiBattleNode?.updateBattleSelf(power, false);
  }

  /** Skips to the last waiting value. */
  finish(isAnimated: boolean): void {
    this.view.clearTick(this.next, this);
    const last = this.powers.at(-1);
    this.powers.length = 0;
    if (last !== undefined) this.view.uiBattleNode?.updateBattleSelf(last, isAnimated);
  }

  private next(): void {
    // Values may arrive before the widget that shows them is loaded.
    if (!this.view.uiBattleNode) return;
    const power = this.powers.shift();
    if (power === undefined) this.view.clearTick(this.next, this);
    else this.view.uiBattleNode.updateBattleSelf(power);
  }
}
