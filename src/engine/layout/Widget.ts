import type { Point } from '../math/Vec2';
import { Component } from '../scene/Component';
import { component } from '../scene/registry';
import type { SceneNode } from '../scene/SceneNode';
import { watched } from '../scene/watched';
import { X, Y } from './lines';
import { type Settling, settleLater } from '../time/settling';

declare global {
  interface Components {
    Widget: Widget;
  }
}

export enum AlignMode {
  /** Aligns only when the node is first shown. */
  ONCE,
  /** Aligns also after each change of a size or a margin. */
  ALWAYS,
}

interface Margins {
  low: number | null;
  high: number | null;
  middle: number | null;
}

/**
 * Keeps its node at the edges or in the middle of the parent. Opposite edges together stretch the node. A margin is
 * in design units or, when the matching `isAbsolute` field is false, a share of the target's size.
 */
@component('Widget', { single: true })
export class Widget extends Component implements Settling {
  @watched isAlignTop = false;
  @watched isAlignBottom = false;
  @watched isAlignLeft = false;
  @watched isAlignRight = false;
  @watched isAlignVerticalCenter = false;
  @watched isAlignHorizontalCenter = false;

  @watched isAbsoluteTop = true;
  @watched isAbsoluteBottom = true;
  @watched isAbsoluteLeft = true;
  @watched isAbsoluteRight = true;
  @watched isAbsoluteHorizontalCenter = true;
  @watched isAbsoluteVerticalCenter = true;

  @watched top = 0;
  @watched bottom = 0;
  @watched left = 0;
  @watched right = 0;
  @watched horizontalCenter = 0;
  @watched verticalCenter = 0;

  @watched alignMode = AlignMode.ALWAYS;
  /** The node to align to; null means the parent. */
  @watched target: SceneNode | null = null;

  private dirty = false;
  private hasSettled = false;
  private followed: SceneNode | null = null;

  override onEnable(): void {
    this.node.on('size-changed', this.sizeChanged, this);
    this.node.on('parent-changed', this.parentChanged, this);
    // Parents are enabled first, so one pass puts a whole screen in place.
    if (this.isFollowing) this.align();
    this.parentChanged();
  }

  override onDisable(): void {
    this.node.offReceiver(this);
    this.followed?.offReceiver(this);
    this.followed = null;
  }

  changed(field?: string): void {
    if (field === 'target') this.parentChanged();
    if (this.isFollowing) this.markDirty();
  }

  /** The node whose edges are used. */
  alignsTo(): SceneNode | null {
    return this.target ?? this.node.parent;
  }

  /** Aligns before the next drawing. */
  markDirty(): void {
    this.dirty = true;
    settleLater(this, true);
  }

  /** Cancels an alignment that is due. */
  markClean(): void {
    this.dirty = false;
  }

  settle(): void {
    if (!this.dirty || !this.enabledInHierarchy) return;
    this.align();
    this.hasSettled = this.alignsTo()?.hasSize === true;
  }

  /** Aligns now, even when disabled. */
  align(): void {
    this.dirty = false;
    const target = this.alignsTo();
    if (target === null || !target.hasSize) return;
    const [low, high] = boxOf(target, this.node.parent ?? target);
    const width = high.x - low.x;
    const height = high.y - low.y;
    this.alignAlong(X, low.x, width, {
      low: margin(this.isAlignLeft, this.left, this.isAbsoluteLeft, width),
      high: margin(this.isAlignRight, this.right, this.isAbsoluteRight, width),
      middle: margin(
        this.isAlignHorizontalCenter,
        this.horizontalCenter,
        this.isAbsoluteHorizontalCenter,
        width,
      ),
    });
    this.alignAlong(Y, low.y, height, {
      low: margin(this.isAlignBottom, this.bottom, this.isAbsoluteBottom, height),
      high: margin(this.isAlignTop, this.top, this.isAbsoluteTop, height),
      middle: margin(this.isAlignVerticalCenter, this.verticalCenter, this.isAbsoluteVerticalCenter, height),
    });
  }

  private alignAlong(
    axis: typeof X | typeof Y,
    start: number,
    room: number,
    { low, high, middle }: Margins,
  ): void {
    const { node } = this;
    const scale = Math.abs(node[axis.scale]);
    const stretches = low !== null && high !== null;
    if (stretches && scale > 0) node[axis.size] = (room - low - high) / scale;
    const length = node[axis.size] * scale;
    const anchor = node[axis.scale] < 0 ? 1 - node[axis.anchor] : node[axis.anchor];
    if (low !== null) node[axis.at] = start + low + anchor * length;
    else if (high !== null) node[axis.at] = start + room - high - (1 - anchor) * length;
    else if (middle !== null) node[axis.at] = start + room / 2 + middle + (anchor - 0.5) * length;
  }

  private parentChanged(): void {
    this.followed?.offReceiver(this);
    this.followed = this.alignsTo();
    if (this.enabledInHierarchy) this.followed?.on('size-changed', this.sizeChanged, this);
    this.sizeChanged();
  }

  private sizeChanged(): void {
    if (this.isFollowing) this.markDirty();
  }

  private get isFollowing(): boolean {
    return this.alignMode === AlignMode.ALWAYS || !this.hasSettled;
  }
}

/** The lower left and upper right corner of the target in the parent's space. */
function boxOf(target: SceneNode, parent: SceneNode): [Point, Point] {
  const x = -target.anchorX * target.width;
  const y = -target.anchorY * target.height;
  const corners: [Point, Point] = [
    { x, y },
    { x: x + target.width, y: y + target.height },
  ];
  if (target === parent) return corners;
  return [parent.toLocal(target.toWorld(corners[0])), parent.toLocal(target.toWorld(corners[1]))];
}

/** The margin in design units; null when that side is not aligned. */
function margin(isAligned: boolean, value: number, isAbsolute: boolean, room: number): number | null {
  if (!isAligned) return null;
  return isAbsolute ? value : value * room;
}
