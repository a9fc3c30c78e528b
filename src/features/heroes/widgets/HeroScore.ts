import { type ClipPlayer, component, type Label, type SceneNode } from '../../../engine';
import { rollNum } from '../../../framework/common/rollNum';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { StateView } from '../../../ui/display/StateView';

declare global {
  interface Components {
    HeroScore: HeroScore;
  }
}

/** Seconds that the number takes to reach a new power. */
const ROLL = 1;
const RISE = 0;
const FALL = 1;

/** Shows a hero's power, and lets the number run to a new one. */
@component('HeroScore')
export class HeroScore extends BaseComponent {
  /** Parent of the two labels for a change. */
  powerChangeNode!: SceneNode;
  powerUpLb!: Label;
  powerDownLb!: Label;
  powerLb!: Label;
  /** Its node is only visible while the clip plays. */
  ani!: ClipPlayer;
  /** The power that the number is running to; null when it is not running. */
  private goal: number | null = null;

  override onLoad(): void {
    this.ani.events.on('finished', () => (this.ani.node.active = false));
    this.ani.node.active = false;
    this.stopPowerUp();
  }

  set power(value: number) {
    this.stopPowerUp();
    this.updatePower(value);
  }

  updatePower(power: number): void {
    this.powerLb.text = String(power);
  }

  playPowerUp(from: number, to: number): void {
    if (!this.enabledInHierarchy) return;
    const change = to - from;
    if (change !== 0) this.showChange(change);
    this.goal = to;
    this.unscheduleAll();
    rollNum(
      this,
      from,
      to,
      ROLL,
      (value) => this.updatePower(Math.round(value)),
      (value) => {
        this.updatePower(value);
        this.powerChangeNode.active = false;
        this.goal = null;
      },
    );
    if (change <= 0) return;
    this.ani.node.active = true;
    this.ani.play();
  }

  /** Stops the number and shows the new power at once. */
  stopPowerUp(): void {
    this.unscheduleAll();
    this.powerChangeNode.active = false;
    if (this.goal !== null) this.updatePower(this.goal);
    this.goal = null;
  }

  private showChange(change: number): void {
    this.powerChangeNode.active = true;
    const isFall = change < 0;
    this.node.getComponent(StateView)!.CurState = isFall ? FALL : RISE;
    if (isFall) this.powerDownLb.text = `-${-change}`;
    else this.powerUpLb.text = `+${change}`;
  }
}
