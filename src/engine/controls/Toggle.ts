import { EventHandler } from '../scene/EventHandler';
import { component } from '../scene/registry';
import type { SceneNode } from '../scene/SceneNode';
import { Button } from './Button';
import type { ToggleGroup } from './ToggleGroup';

declare global {
  interface Components {
    Toggle: Toggle;
  }
  interface NodeEvents {
    /** Sent on a toggle that was checked or unchecked, and on a toggle group with the toggle that was checked. */
    toggle: [toggle: Toggle];
  }
}

/** A button that each tap checks or unchecks. In a `ToggleGroup` only one toggle is checked at a time. */
@component('Toggle', { copies: ['checked', 'checkMark', 'checkEvents'] })
export class Toggle extends Button {
  /** The node that is visible while the toggle is checked. */
  checkMark: SceneNode | null = null;
  /** Called in order after each change, before the listeners of "toggle"; each gets the toggle, then its own data. */
  checkEvents: EventHandler[] = [];

  private isChecked = false;

  override onLoad(): void {
    super.onLoad();
    this.showMark();
  }

  get checked(): boolean {
    return this.isChecked;
  }

  /** Notifies the listeners, but only after the toggle has loaded. */
  set checked(on: boolean) {
    if (on === this.isChecked) return;
    this.set(on);
    if (on) for (const other of this.others()) other.checked = false;
    if (this.life.loaded) this.tell();
  }

  /** Checks or unchecks without notifying the listeners. */
  setSilently(on: boolean): void {
    this.set(on);
    if (on) for (const other of this.others()) other.set(false);
  }

  override click(): void {
    const group = this.group;
    if (!this.isChecked || group === null || group.allowNone) this.checked = !this.isChecked;
    super.click();
  }

  private tell(): void {
    EventHandler.callAll(this.checkEvents, this);
    if (this.valid) this.node.emit('toggle', this);
    // A listener may have unchecked the toggle again.
    if (this.isChecked) this.group?.tell(this);
  }

  private set(on: boolean): void {
    this.isChecked = on;
    if (this.life.loaded) this.showMark();
  }

  private showMark(): void {
    if (this.checkMark !== null) this.checkMark.active = this.isChecked;
  }

  /** The other toggles of the group. */
  private others(): Toggle[] {
    return this.group?.toggles.filter((toggle) => toggle !== this) ?? [];
  }

  private get group(): ToggleGroup | null {
    return this.node.parent?.getComponent('ToggleGroup') ?? null;
  }
}
