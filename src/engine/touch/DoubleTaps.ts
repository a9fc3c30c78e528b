import type { Point } from '../math/Vec2';
import type { SceneNode } from '../scene/SceneNode';
import { InputBlocker } from './InputBlocker';

/** Milliseconds between the two touches of a double tap, and the distance that counts as the same place. */
export const DOUBLE_TAP = 300;
const AIM = 40;

/** What a finger found when it touched the screen. */
interface Look {
  at: Point;
  /** All nodes that took touches, the topmost first. */
  nodes: readonly SceneNode[];
  /** The lowest node that the touch could reach; all others at this place were covered. */
  lowest: SceneNode | null;
  /** The node whose tap has sent a request: this one's, or while the game waits for an answer, the last one's. */
  sender?: SceneNode | null;
  /** When a busy game kept the touch off, which nobody sees: all nodes that lay below the finger. */
  pile?: readonly SceneNode[];
}

/**
 * The only rule for double taps: a touch that begins within 300 ms after the end of another one, at about the same
 * place, does not reach a node that was not there, or not on top, when the earlier touch began. Whoever taps twice
 * means both taps for what he saw at the first one. Nor does it reach a node whose request the earlier tap has sent, or
 * was waiting for: the game must not pay twice, or unlock again what has just been locked.
 */
export class DoubleTaps {
  private readonly held = new Map<number, Look>();
  private taps: { look: Look; end: number }[] = [];
  private sender: SceneNode | null = null;

  /** Called when a touch begins. Returns a function that says whether the touch may reach a node. */
  start(
    finger: number,
    at: Point,
    nodes: readonly SceneNode[],
    time: number,
  ): (target: SceneNode) => boolean {
    const look: Look = { at, nodes, lowest: null };
    this.held.set(finger, look);
    this.taps = this.taps.filter(({ end }) => time - end < DOUBLE_TAP);
    const earlier = this.taps.filter((tap) => isNear(tap.look.at, at));
    return (target) => {
      look.lowest = target;
      if (target.getComponent(InputBlocker)?.sparesOthers) {
        look.pile = nodes.filter((node) => node !== target && node.hitTest(at));
        look.sender = this.sender;
      }
      return earlier.every((tap) => wasOnTop(tap.look, target, nodes));
    };
  }

  end(finger: number, at: Point, time: number): void {
    const look = this.held.get(finger);
    this.held.delete(finger);
    // Fingers that move are no taps: whoever scrolls fast touches another row at the same place each time.
    if (look && isNear(look.at, at)) this.taps.push({ look, end: time });
  }

  /** Called when the last tap has sent a request. */
  markSent(): void {
    const look = this.taps.at(-1)?.look;
    if (look && !look.pile) this.sender = look.sender = look.lowest;
  }

  /** Called when the last tap has led elsewhere: nothing there was seen by the player who taps twice. */
  markLeft(): void {
    const look = this.taps.at(-1)?.look;
    if (look) look.nodes = [];
  }

  cancel(finger: number): void {
    this.held.delete(finger);
  }

  forget(): void {
    this.held.clear();
    this.taps = [];
    this.sender = null;
  }
}

const isNear = (one: Point, other: Point): boolean => Math.hypot(one.x - other.x, one.y - other.y) < AIM;

/** Whether the player saw the node at an earlier touch. `now` are the nodes that take touches now. */
function wasOnTop(look: Look, target: SceneNode, now: readonly SceneNode[]): boolean {
  const { nodes, lowest, pile, sender } = look;
  if (target === sender) return false;
  const place = nodes.indexOf(target);
  const covers = (node: SceneNode): boolean => now.includes(node) && now.indexOf(node) < now.indexOf(target);
  if (pile) return place >= 0 && pile.every((node) => nodes.indexOf(node) >= place || covers(node));
  if (place < 0 || lowest === null || place <= nodes.indexOf(lowest)) return place >= 0;
  // The target lies beside what the earlier touch hit, or that has only moved aside, as a piece of a game does.
  return covers(lowest);
}
