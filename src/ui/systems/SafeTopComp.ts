import { component, display, Widget } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { LOG } from '../../base/LOG';

declare global {
  interface Components {
    SafeTopCamp: SafeTopCamp;
  }
}

/** Keeps a bar at the top of the screen below a notch of the device. */
@component('SafeTopCamp')
export class SafeTopCamp extends BaseComponent {
  override onLoad(): void {
    this.updateSafeTop();
  }

  updateSafeTop(): void {
    const widget = this.node.getComponent(Widget);
    if (widget === null) throw new Error('the node not add Widget');
    widget.isAbsoluteTop = true;
    LOG.I('safeTop before', widget.isAbsoluteTop, widget.top);
    widget.top += display.safeArea.y;
    LOG.I('safeTop after', widget.isAbsoluteTop, widget.top);
  }
}
