import { EditBox, List, type SceneNode } from '../../engine';
import { formats } from '../../framework/common/format';
import { Global } from '../../framework/hub/Global';
import type { Point } from '../engine/defs/rows';

/** A part of the simulator's panel, whose controls are known by their paths. */
export class Panel {
  constructor(readonly node: SceneNode) {}

  /** Sets what each button does, by its path. */
  onClick(actions: Readonly<Record<string, () => void>>): void {
    for (const [path, act] of Object.entries(actions)) this.node.find(path)?.on('click', act);
  }

  read(path: string): string {
    return this.box(path)?.text.trim() ?? '';
  }

  write(path: string, value: string | number | Point): void {
    const box = this.box(path);
    if (box) box.text = Array.isArray(value) ? formats('%d,%d', ...value) : String(value);
  }

  /** Throws `NotANumber` if the text is not a number. */
  number(path: string): number {
    return toNumber(this.read(path));
  }

  /** Reads two numbers separated by a comma. */
  point(path: string): Point {
    const numbers = this.read(path).split(',').map(toNumber);
    if (numbers.length !== 2) throw new NotANumber();
    return numbers as Point;
  }

  list(path: string): List | null {
    return this.node.find(path)?.getComponent(List) ?? null;
  }

  private box(path: string): EditBox | null {
    return this.node.find(path)?.getComponent(EditBox) ?? null;
  }
}

/** Thrown when a box for numbers contains something else */
class NotANumber extends Error {}

function toNumber(text: string): number {
  const value = text.trim() === '' ? NaN : Number(text);
  if (Number.isNaN(value)) throw new NotANumber();
  return value;
}

/** Returns what `read` gets from the boxes. If one contains no number, says so and returns null. */
export function fromBoxes<T>(read: () => T): T | null {
  try {
    return read();
  } catch (error) {
    if (!(error instanceof NotANumber)) throw error;
    Global.showTip('请输入数字');
    return null;
  }
}
