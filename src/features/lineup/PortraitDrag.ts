import { type Point, type SceneNode, type SceneTouch } from '../../engine';
import { Utils } from '../../framework/common/Utils';
import { isAtEdge, lift, placeAt, worldOf } from './dragging';
import { onLongPress } from './onLongPress';

/** Most pixels that a finger moves in a tap. */
const TAP = 5;

interface Handlers {
  tap(slot: number): void;
  swap(from: number, to: number): void;
  rest(slot: number): void;
}

/** Lets the player drag, tap and hold the heroes of a team; the places are the children of `box`. */
export class PortraitDrag {
  private slot = -1;
  private lifted: { portrait: SceneNode; putBack(): void } | null = null;
  private offset: Point = { x: 0, y: 0 };

  constructor(
    private readonly box: SceneNode,
    private readonly on: Handlers,
  ) {}

  attach(place: SceneNode, portrait: SceneNode, slot: number): void {
    const isGuided = (): boolean => Utils.isGuideing(place) || Utils.isGuideing(portrait);
    portrait.on('touch-start', (touch) => {
      this.slot = slot;
      if (!isGuided()) this.start(portrait, touch);
    });
    // Ignores this finger if a second one has touched another hero meanwhile.
    portrait.on('touch-move', (touch) => {
      if (slot === this.slot && !isGuided()) this.move(touch);
    });
    const end = (touch: SceneTouch): void => {
      if (slot === this.slot) this.end(touch, isGuided());
    };
    portrait.on('touch-end', end);
    portrait.on('touch-cancel', end);
    onLongPress(portrait, () => {
      this.putBack();
      this.slot = -1;
      this.on.rest(slot);
    });
  }

  private start(portrait: SceneNode, { position }: SceneTouch): void {
    this.putBack();
    const [there, finger] = [portrait.worldPosition, worldOf(position)];
    this.offset = { x: there.x - finger.x, y: there.y - finger.y };
    this.lifted = { portrait, putBack: lift(portrait, this.box.parent!) };
  }

  private move({ position }: SceneTouch): void {
    if (!this.lifted) return;
    if (isAtEdge(position)) return this.putBack();
    const finger = worldOf(position);
    this.lifted.portrait.worldPosition = {
      x: finger.x + this.offset.x,
      y: finger.y + this.offset.y,
    };
  }

  private end({ start, position }: SceneTouch, isTap: boolean): void {
    const slot = this.slot;
    this.slot = -1;
    this.putBack();
    const [x, y] = [position.x - start.x, position.y - start.y];
    if (isTap || x * x + y * y <= TAP * TAP) return this.on.tap(slot);
    const to = placeAt(this.box.children, worldOf(position), slot);
    if (to !== slot) this.on.swap(slot, to);
  }

  private putBack(): void {
    this.lifted?.putBack();
    this.lifted = null;
  }
}
