import { Component, component, display, Fit } from '../../engine';
import { SceneMgr } from '../../framework/ecs/SceneMgr';
import { WindowMgr } from '../../launcher/view/WindowMgr';
import { BorderEntity } from './BorderEntity';

declare global {
  interface Components {
    ScreenAdapter: ScreenAdapter;
  }
}

/** Sets the size of the canvas, and covers the areas beside the view port in a wide window. */
@component('ScreenAdapter', { single: true })
export class ScreenAdapter extends Component {
  override onLoad(): void {
    this.node.setSize(WindowMgr.canvasWidth, WindowMgr.canvasHeight);
    this.node.emit('resize');
  }

  override start(): void {
    if (display.fit !== Fit.HEIGHT) return;
    const width = (WindowMgr.canvasWidth - WindowMgr.viewPortWidth) / 2;
    void this.onLeftBorder(width, WindowMgr.canvasHeight);
    void this.onRightBorder(width, WindowMgr.canvasHeight);
  }

  onLeftBorder(width: number, height: number): Promise<void> {
    return addBorder(width, height, (width - WindowMgr.canvasWidth) / 2);
  }

  onRightBorder(width: number, height: number): Promise<void> {
    return addBorder(width, height, (WindowMgr.canvasWidth - width) / 2);
  }
}

async function addBorder(width: number, height: number, x: number): Promise<void> {
  if (width <= 0 || height <= 0) return;
  const env = SceneMgr.inst.activeEnv;
  const border = await env?.addEntityToStage(BorderEntity, null, 'ST_Canvas', 'ST_BORDER');
  if (!border) return;
  border.addBorder(width, height);
  border.node.setPosition(x, 0, 0);
}
