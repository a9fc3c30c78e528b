import type { SceneNode } from '../../engine';
import type { Entity } from '../../framework/ecs/Entity';
import { IS_ENTITY_NULL_OR_DESTROY } from '../../framework/ecs/isGone';
import { getHeroUIUnitScale } from '../../ui/helpers/Skeleton';
import { SkeletonHelper } from '../../ui/skeleton/SkeletonHelper';
import type { SkeletonView } from '../../ui/skeleton/SkeletonView';

/** The one figure on a stage. Of several that are asked for while they load, the last one stays. */
export class HeroFigure {
  /** There once it has loaded. */
  view: SkeletonView | null = null;
  private id = 0;
  /** Of the latest call: two heroes can share a skeleton. */
  private onReady?: (view: SkeletonView) => void;
  private readonly startScale: number;

  constructor(
    private readonly owner: Entity,
    private readonly node: SceneNode,
  ) {
    this.startScale = node.scaleX;
  }

  /** By the number of its skeleton; `onReady` is called each time it is there. */
  show(id: number, onReady?: (view: SkeletonView) => void): void {
    this.onReady = onReady;
    if (id !== this.id) {
      this.clear();
      this.id = id;
      const scale = (this.startScale * getHeroUIUnitScale(id)) / 100;
      this.node.setScale(scale, scale);
      if (id > 0) void this.load(id);
    } else if (this.view) onReady?.(this.view);
  }

  clear(): void {
    this.id = 0;
    this.view?.dispose();
    this.view = null;
  }

  private async load(id: number): Promise<void> {
    const view = await SkeletonHelper.inst._updateSkeleton(id, this.owner, this.node);
    if (IS_ENTITY_NULL_OR_DESTROY(view)) return;
    if (id !== this.id || this.view) return view.dispose();
    this.view = view;
    this.onReady?.(view);
  }
}
