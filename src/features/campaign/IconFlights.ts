import { isValid, type Point, random, SceneNode, Sprite, tween } from '../../engine';
import type { LoadOwner } from '../../framework/managers';

interface Flight {
  readonly iconUrl: string;
  readonly from: Point;
  readonly to: Point;
  /** Whether the icon rotates into place before it flies. */
  readonly turns?: boolean;
}

const SCALE = 0.4;
const TURN = 0.1;
const SHORTEST = 0.5;

/** Lets icons fly across a screen. It uses up to `most` nodes in turn. */
export class IconFlights {
  private readonly nodes: SceneNode[] = [];
  private next = 0;

  constructor(
    private readonly owner: LoadOwner,
    private readonly parent: SceneNode,
    private readonly name: string,
    private readonly most: number,
  ) {}

  fly({ iconUrl, from, to, turns = false }: Flight): void {
    const at = this.next++ % this.most;
    const old = this.nodes[at];
    const node = isValid(old) ? old : (this.nodes[at] = this.make());
    void node.getComponent(Sprite)!.url(this.owner, iconUrl);
    node.worldPosition = from;
    node.active = true;
    const flight = tween(node);
    if (turns) {
      node.angle = -90;
      flight.to(TURN, { angle: 0 }, 'backOut');
    }
    flight
      .to(SHORTEST + random(), { worldPosition: to }, 'backIn')
      .call(() => (node.active = false))
      .start();
  }

  private make(): SceneNode {
    const node = new SceneNode(this.name);
    node.layer = this.parent.layer;
    node.setScale(SCALE);
    node.addComponent(Sprite);
    this.parent.addChild(node);
    return node;
  }
}
