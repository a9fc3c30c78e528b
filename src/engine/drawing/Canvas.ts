import { Component } from '../scene/Component';
import { component } from '../scene/registry';
import type { Camera } from './Camera';
import { display } from './display';

declare global {
  interface Components {
    Canvas: Canvas;
  }
}

/** Makes its node as large as the visible area, centred on the origin. */
@component('Canvas', { single: true, copies: ['camera', 'alignWithScreen'] })
export class Canvas extends Component {
  /** The camera that shows this canvas. */
  camera: Camera | null = null;
  alignWithScreen = true;

  override onEnable(): void {
    display.on('resize', this.align, this);
    this.align();
  }

  override onDisable(): void {
    display.offReceiver(this);
  }

  align(): void {
    if (!this.alignWithScreen) return;
    this.node.setPosition(0, 0);
    this.node.setSize(display.width, display.height);
  }
}
