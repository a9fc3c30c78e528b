import type { RenderTexture } from '../assets/RenderTexture';
import { Color } from '../math/Color';
import { type Point, Vec2 } from '../math/Vec2';
import { PLACE } from '../scene/changes';
import { Component } from '../scene/Component';
import { Layer } from '../scene/Layer';
import { component } from '../scene/registry';
import { watched } from '../scene/watched';
import { cameras, textureCameras } from './cameras';
import { display } from './display';

declare global {
  interface Components {
    Camera: Camera;
  }
}

/** What a camera clears before it draws. */
export enum Clear {
  NOTHING,
  DEPTH,
  ALL,
}

/** Draws the layers that it sees, with its node in the centre of the picture. */
@component('Camera')
export class Camera extends Component {
  /** Cameras with a lower priority draw first; touches ask them in the same order. */
  @watched priority = 0;
  /** The bits of all layers that the camera sees. */
  @watched visibility: number = Layer.UI_2D | Layer.UI_3D | Layer.FIRST_USER;
  @watched clear = Clear.DEPTH;
  @watched clearColor = Color.BLACK;
  /** Half the height of the visible area in world units; 0 means the height of the screen. */
  @watched orthoHeight = 0;
  /** Draws into this texture instead of onto the screen, before the screen. Touches do not pass through it. */
  @watched target: RenderTexture | null = null;

  /** The camera list that contains this camera while it is enabled, else null. */
  private list: Camera[] | null = null;

  override onEnable(): void {
    this.join();
    this.changed();
  }

  override onDisable(): void {
    this.leave();
    this.changed();
  }

  changed(field?: string): void {
    if (field === 'target' && this.list !== null) {
      this.leave();
      this.join();
    }
    this.list?.sort((a, b) => a.priority - b.priority);
    this.node.mark(PLACE); // makes the next frame redraw the scene
  }

  sees(layer: Layer): boolean {
    return (this.visibility & layer) !== 0;
  }

  /** Converts a screen point, in design units from the lower left corner. */
  screenToWorld(screen: Point): Vec2 {
    const zoom = this.zoom;
    const middle = this.node.worldPosition;
    return new Vec2(
      middle.x + (screen.x - display.width / 2) * zoom,
      middle.y + (screen.y - display.height / 2) * zoom,
    );
  }

  worldToScreen(world: Point): Vec2 {
    const zoom = this.zoom;
    const middle = this.node.worldPosition;
    return new Vec2(
      (world.x - middle.x) / zoom + display.width / 2,
      (world.y - middle.y) / zoom + display.height / 2,
    );
  }

  private join(): void {
    this.list = this.target === null ? cameras : textureCameras;
    this.list.push(this);
  }

  private leave(): void {
    this.list?.splice(this.list.indexOf(this), 1);
    this.list = null;
  }

  /** World units per unit of the screen. */
  private get zoom(): number {
    return this.orthoHeight > 0 ? (this.orthoHeight * 2) / display.height : 1;
  }
}
