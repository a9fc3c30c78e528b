import { component, type Point, type SceneNode, type SceneTouch } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { isAtEdge, worldOf } from './dragging';
import type { EmbattleSwitchItem } from './EmbattleSwitchItem';

declare global {
  interface Components {
    EmbattleSwitchTouch: EmbattleSwitchTouch;
  }
}

/** Lets the player drag one of two teams onto the other. */
@component('EmbattleSwitchTouch')
export class EmbattleSwitchTouch extends BaseComponent {
  item1!: EmbattleSwitchItem;
  item2!: EmbattleSwitchItem;
  onItemTouchChange?: () => void;
  /** The team being dragged; only one at a time. */
  private held: EmbattleSwitchItem | null = null;
  private offset: Point = { x: 0, y: 0 };

  override onLoad(): void {
    for (const item of [this.item1, this.item2]) {
      const heroes = item.selfHeroLayout;
      heroes.on('touch-start', (touch) => this.startDrag(item, touch), this);
      heroes.on('touch-move', (touch) => this.move(item, touch), this);
      heroes.on('touch-end', () => this.end(item), this);
      heroes.on('touch-cancel', () => this.end(item), this);
    }
  }

  private startDrag(item: EmbattleSwitchItem, { position }: SceneTouch): void {
    if (this.held) return;
    this.held = item;
    const heroes = item.selfHeroLayout;
    const [there, finger] = [heroes.worldPosition, worldOf(position)];
    this.offset = { x: there.x - finger.x, y: there.y - finger.y };
    heroes.setParent(this.node, true);
  }

  private move(item: EmbattleSwitchItem, { position }: SceneTouch): void {
    if (this.held !== item) return;
    if (isAtEdge(position)) return this.end(item);
    const finger = worldOf(position);
    item.selfHeroLayout.worldPosition = { x: finger.x + this.offset.x, y: finger.y + this.offset.y };
  }

  private end(item: EmbattleSwitchItem): void {
    if (this.held !== item) return;
    this.held = null;
    const heroes = item.selfHeroLayout;
    const isOver = meet(this.item1.selfHeroLayout, this.item2.selfHeroLayout);
    heroes.setParent(item.selfHeros, true);
    heroes.setPosition(0, 0, 0);
    if (isOver) this.onItemTouchChange?.();
  }
}

function meet(one: SceneNode, other: SceneNode): boolean {
  const [a, b] = [one.worldBounds, other.worldBounds];
  const overlap = (from: 'x' | 'y', size: 'width' | 'height'): boolean =>
    a[from] < b[from] + b[size] && b[from] < a[from] + a[size];
  return overlap('x', 'width') && overlap('y', 'height');
}
