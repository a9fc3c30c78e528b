import type { Component, Point, SceneTouch } from '../engine';
import { Entity } from '../framework/ecs/Entity';
import type { BraveTowerRecord, WeaponSlot } from './board/XDefine';
import type { TouchKind } from './screen/touches';

/*
 * What other ways to play lay over the board. Whoever builds them lets the board import theirs.
 */

/** Ruin explorers: what each family of the line-up has gathered. */
export interface UIRuinExplorersInfo extends Component {
  initView(families: readonly number[]): void;
  updateData(heroId: number, level: number): void;
  getIconPos(): Point[];
}

/** Brave tower: the heroes that the tower has marked. */
export interface UIBraveTowerInfo extends Component {
  updateData(entries: readonly BraveTowerRecord[]): void;
}

/*
 * Panels of the board that are being built.
 */

export interface UIGuideTipView extends Component {
  updateText(text: string): void;
}

export interface UIWeaponContent extends Component {
  showHandTipView: (slot: number, kind: TouchKind, touch: SceneTouch) => void;
  initData(slots: readonly (WeaponSlot | null)[]): void;
  showInfoView(shown: boolean): void;
  updateUse(slot: number): void;
}

export interface UIXiaoWeaponHand extends Component {
  updateWidth(length: number, angle: number): void;
}

/** Has no prefab, so none is ever made. */
export class XiaoLookToolTipsEntity extends Entity {
  updatePos(_place: unknown): void {}
}
export class XiaoToolMoveAnimEntity extends Entity {}
export class XWeaponAnimEntity extends Entity {}
export class DemoSeclectEntity extends Entity {}
