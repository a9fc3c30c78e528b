import { clock, type EventHandler, frames, isValid, random, type SceneNode } from '../../engine';
import { getNodeByPath, getNodeFromTop, getNodeGlobelSiblingIndex, getNodePath } from './nodeSearch';
import { recoverUseEntity, recoverUseNode } from './reuse';
import { rollNum } from './rollNum';
import { convertCount, convertPower, numToFiexdLen, numToFixedByStr } from './shortNumbers';
import {
  dirtyWidgetNode,
  getCanvasSize,
  getDuelUINode,
  getFullScreenUINode,
  getUINode,
  updateAlignmentNode,
} from './uiNodes';
import { clamp, clone, cloneByJSON } from './values';

export { betweer, clamp, ErrorReject, IS_NULL, IS_NUM_VALUE, IS_STR_VALUE, sumArr } from './values';

/**
 * Calls the method that a prefab names and returns its result. Does nothing if node, component or method is missing.
 */
export const emitBack = (handler: EventHandler, argument?: unknown): unknown => handler.call(argument);

/** Common helpers in one place. Modules that others need while loading import the small modules behind it instead. */
export class Utils {
  static clone = clone;
  static cloneByJSON = cloneByJSON;

  static convertCount = convertCount;
  static convertPower = convertPower;
  static numToFiexdLen = numToFiexdLen;
  static numToFixedByStr = numToFixedByStr;
  static rollNum = rollNum;

  static getCanvasSize = getCanvasSize;
  static getUINode = getUINode;
  static getFullScreenUINode = getFullScreenUINode;
  static getDuelUINode = getDuelUINode;
  static getDuelXiaoUINode = getDuelUINode;
  static updateAlignmentNode = updateAlignmentNode;
  static dirtyWidgetNode = dirtyWidgetNode;

  static getNodeFromTop = getNodeFromTop;
  static getNodePath = getNodePath;
  static getNodeByPath = getNodeByPath;
  static getNodeGlobelSiblingIndex = getNodeGlobelSiblingIndex;

  static recoverUseNode = recoverUseNode;
  static recoverUseEntity = recoverUseEntity;

  static betweenNum(value: number, min: number, max: number): number {
    return clamp(min, max, value);
  }

  /** A random whole number from `min` to `max`. Both ends come half as often as the numbers between them. */
  static GetRandomNum(min: number, max: number): number {
    return min + Math.round(random() * (max - min));
  }

  static waitMoment(ms: number): Promise<void> {
    return clock.sleep(ms);
  }

  /** Waits until the update of the next frame has ended. */
  static waitNextFrame(): Promise<void> {
    return new Promise((resolve) => frames.afterUpdate(resolve));
  }

  /** Sets a property, but only if the object is still valid and the value is different. */
  static setWidtgetValue<T extends { readonly valid: boolean }, K extends keyof T>(
    object: T | null | undefined,
    property: K,
    value: T[K],
  ): void {
    if (isValid(object) && object[property] !== value) object[property] = value;
  }

  /** Whether the tutorial points at the node. */
  static isGuideing(node: SceneNode): boolean {
    return Boolean(node.__guideing__);
  }
}
