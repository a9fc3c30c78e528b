import { Color, Component, component, Graphics } from '../../engine';
import { getCanvasSize } from '../../framework/common/uiNodes';
import { LOG } from '../../base/LOG';

declare global {
  interface Components {
    GraphicsFullMask: GraphicsFullMask;
  }
}

const NAME = 'mask';

/** Darkens the whole screen. */
@component('GraphicsFullMask')
export class GraphicsFullMask extends Component {
  override onLoad(): void {
    const there = this.node.getComponent(Graphics);
    LOG.L(there?.name);
    if (there && there.name !== NAME) throw new Error('the node has Graphics');
    const veil = there ?? this.node.addComponent(Graphics);
    const { width, height } = getCanvasSize();
    veil.name = NAME;
    veil.fillColor = Color.parse('#000000e9');
    veil.rect(-width / 2, -height / 2, width, height);
    veil.stroke();
    veil.fill();
  }
}
