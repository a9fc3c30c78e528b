import type { SceneNode } from '../../engine';
import type { Entity } from '../../framework/ecs/Entity';
import { IS_ENTITY_NULL_OR_DESTROY } from '../../framework/ecs/isGone';
import { getHeroUIUnitScale } from '../../ui/helpers/Skeleton';
import { SkeletonHelper } from '../../ui/skeleton/SkeletonHelper';
import type { SkeletonView } from '../../ui/skeleton/SkeletonView';

/** Shows one hero's figure at a time. If several are requested while they load, only the last one appears. */
export class HeroFigure {
  /** The figure; null until it has loaded. */
  view: SkeletonView | null = null;
  private id = 0;
  /** From the latest call of `show`: the next hero may share the skeleton that is already shown. */
  private onReady?: (view: SkeletonView) => void;
  private readonly startScale: number;

  constructor(
    private readonly owner: Entity,
    private readonly node: SceneNode,
  ) {
    this.startScale = node.scaleX;
  }

  /** Shows a skeleton by its number. `onReady` is also called when the skeleton is already shown. */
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
