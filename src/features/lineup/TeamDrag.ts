import { component, type SceneNode, type SceneTouch } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { isAtEdge, lift, placeAt, worldOf } from './dragging';

declare global {
  interface Components {
    TeamDrag: TeamDrag;
  }
}

/** Lets the player move heroes from place to place. The children are the places, each with its "assetItem". */
@component('TeamDrag')
export class TeamDrag extends BaseComponent {
  /** Gets the same place twice for a tap, and for a hero who was let go beside all places. */
  onTeamTouchEnd?: (from: number, to: number) => void;
  private index = -1;
  private lifted: { portrait: SceneNode; putBack(): void } | null = null;

  initDrag(): void {
    this.node.children.forEach((place, index) => {
      const portrait = place.find('assetItem');
      if (!portrait) return;
      // A second finger may have lifted another hero meanwhile.
      const isHis = (): boolean => index === this.index;
      portrait.on('touch-start', () => this.startDrag(portrait, index), this);
      portrait.on('touch-move', (touch) => isHis() && this.move(touch), this);
      portrait.on('touch-end', (touch) => isHis() && this.end(touch), this);
      portrait.on('touch-cancel', (touch) => isHis() && this.end(touch), this);
    });
  }

  /** The finger now does something else: its end moves nobody. */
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
