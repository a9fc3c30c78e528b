import { Color, component, type Graphics, type Point, type SceneNode, type Tween, tween } from '../engine';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { Entity } from '../framework/ecs/Entity';
import { EntityView } from '../framework/ecs/EntityView';
import { PathDefine } from '../framework/loader/PathDefine';
import { roundedLine } from './roundedLine';
import { XiaoData } from './XiaoData';

declare global {
  interface Components {
    UiXiaoDrawLineArea: UiXiaoDrawLineArea;
  }
}

/** The line is drawn in three layers, from the outer glow to the bright core. */
const LINES: readonly (readonly [width: number, colour: Color])[] = [
  [20, new Color(255, 226, 122, 60)],
  [13, new Color(255, 226, 122, 110)],
  [6, new Color(255, 253, 232)],
];
/** Radius of the line's corners, as a fraction of a cell's side. */
const ROUND = 0.24;

@component('UiXiaoDrawLineArea')
export class UiXiaoDrawLineArea extends EntityView {
  line!: Graphics;
  /** The part that blinks. */
  content!: SceneNode;

  draw(points: readonly Point[]): void {
    const { line } = this;
    line.clear();
    const [first, ...rest] = roundedLine(points, XiaoData.GridWidth * ROUND);
    if (!first) return;
    for (const [width, colour] of LINES) {
      line.lineWidth = width;
      line.strokeColor = colour;
      line.moveTo(first.x, first.y);
      for (const { x, y } of rest) line.lineTo(x, y);
      line.close();
      line.stroke();
    }
  }
}

const BLINKS = 4;

/** Blinks a node a few times, then hides it. */
export class GridAreaViewAnim {
  private blinking: Tween<SceneNode> | null = null;

  constructor(private readonly node: SceneNode) {
    node.opacity = 0;
  }

  /** Starts the full number of blinks, even if the node is already blinking. */
  playAllAnim(): void {
    const { node } = this;
    this.blinking?.stop();
    node.active = true;
    node.opacity = 0;
    let left = BLINKS;
    this.blinking = tween(node)
      .to(0.25, { opacity: 255 })
      .to(0.13, { opacity: 0 })
      .call(() => (node.active = --left > 0))
      .repeat(BLINKS)
      .start();
  }

  stopRepeatPlayAnim(): void {
    this.blinking?.stop();
    this.node.opacity = 0;
    this.node.active = false;
  }
}

/** The line around the cells that a hint is about. */
@regClassNameSign('XiaoDrawLineAreaView')
export class XiaoDrawLineAreaView extends Entity<UiXiaoDrawLineArea> {
  override prefabPath = PathDefine.drawArea;
  override isUnique = false;
  override isOcclusion = false;
  private anim!: GridAreaViewAnim;

  override onInit(): void {
    this.anim = new GridAreaViewAnim(this.view.content);
  }

  override onDestroy(): void {
    this.anim?.stopRepeatPlayAnim();
  }

  /** Takes the size of the layer on which the line is drawn. */
  initCamera(size: Point): void {
    this.node.setSize(size.x, size.y);
  }

  updateView(points: readonly Point[]): void {
    this.view.draw(points);
    this.anim.playAllAnim();
  }

  stopAnim(): void {
    this.anim.stopRepeatPlayAnim();
  }
}
