import { component, type SceneTouch } from '../../engine';
import { Utils } from '../../framework/common/Utils';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { RowOf } from '../../launcher/widgets/RowOf';

declare global {
  interface Components {
    ListItem: ListItem;
  }
}

/** Seconds after which a press counts as a long press. */
const LONG = 0.25;

/** On the rows of lists: shows the selection, selects the row on a tap, and reports long presses to the list. */
@component('ListItem', { single: true, order: -5001 })
export class ListItem extends RowOf(BaseComponent) {
  /** Set after a long press, whose end must not count as a tap. */
  private keepsEnd = false;

  override onLoad(): void {
    super.onLoad();
    const { node } = this;
    node.on('touch-start', this.press, this);
    node.on('touch-move', this.move, this);
    node.on('touch-end', this.release, this);
    node.on('touch-cancel', this.release, this);
    node.on('touch-end', this.keepEnd, this, { capture: true });
  }

  override onDisable(): void {
    this.release();
  }

  private press(): void {
    this.keepsEnd = false;
    if (!Utils.isGuideing(this.node)) this.scheduleOnce(this.rest, LONG);
  }

  private move(touch: SceneTouch): void {
    // Some devices report a move when a finger only presses harder: such a finger still counts as resting.
    if (touch.delta.x !== 0 || touch.delta.y !== 0) this.release();
  }

  private release(): void {
    this.unschedule(this.rest);
  }

  private readonly rest = (): void => {
    const { list } = this;
    // Where nothing happens on a long press, the end of a slow tap still counts.
    if (!list?.valid || list.scrolling || !list.longSelectedEvent) return;
    this.keepsEnd = true;
    list.longSelect(this.listId);
  };

  private keepEnd(touch: SceneTouch): void {
    if (!this.keepsEnd) return;
    this.keepsEnd = false;
    touch.stopNow();
  }
}
