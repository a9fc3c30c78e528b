import { component, type SceneNode, type SceneTouch } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { isAtEdge, lift, placeAt, worldOf } from './dragging';

declare global {
  interface Components {
    TeamDrag: TeamDrag;
  }
}

/**
 * Lets the player drag heroes between places. The places are the node's children, each with an "assetItem".
 */
@component('TeamDrag')
export class TeamDrag extends BaseComponent {
  /**
   * Called at the end of a touch; `from` and `to` are equal after a tap, or if the hero was dropped outside.
   */
  onTeamTouchEnd?: (from: number, to: number) => void;
  private index = -1;
  private lifted: { portrait: SceneNode; putBack(): void } | null = null;

  initDrag(): void {
    this.node.children.forEach((place, index) => {
      const portrait = place.find('assetItem');
      if (!portrait) return;
      // Ignores this finger if a second one has touched another hero meanwhile.
      const isHis = (): boolean => index === this.index;
      portrait.on('touch-start', () => this.startDrag(portrait, index), this);
      portrait.on('touch-move', (touch) => isHis() && this.move(touch), this);
      portrait.on('touch-end', (touch) => isHis() && this.end(touch), this);
      portrait.on('touch-cancel', (touch) => isHis() && this.end(touch), this);
    });
  }

  /** Ends the drag without moving the hero, because the touch has another meaning now. */
  cancelDrag(): void {
    this.putBack();
    this.index = -1;
  }

  private startDrag(portrait: SceneNode, index: number): void {
    this.putBack();
    this.index = index;
    this.lifted = { portrait, putBack: lift(portrait, this.node.parent!) };
  }

  private move(touch: SceneTouch): void {
    if (!this.lifted) return;
    if (isAtEdge(touch.position)) return this.putBack();
    this.lifted.portrait.worldPosition = worldOf(touch.position);
  }

  private end(touch: SceneTouch): void {
    const from = this.index;
    this.putBack();
    this.index = -1;
    this.onTeamTouchEnd?.(from, placeAt(this.node.children, worldOf(touch.position), from));
  }

  private putBack(): void {
    this.lifted?.putBack();
    this.lifted = null;
  }
}
