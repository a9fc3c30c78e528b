import type { SceneNode } from '../../engine';
import { LOG } from '../../base/LOG';
import { regClassNameSign } from '../ecs/classSigns';
import { Singleton } from '../ecs/Singleton';
import { System } from '../ecs/System';

/*
 * What the hub and the start of the game need of features that are still to come, each with the little that is asked
 * of it. A feature deletes its class here and is imported in its place.
 */

export const missing = (what: string): void => LOG.W(`${what} is not part of the game yet`);

/** Leads a new player through the first screens. */
export class GuideMgr extends Singleton<GuideMgr>() {
  start(): void {}
}

/** Watches, while the tutorial runs, what it points at. */
@regClassNameSign('GuideListenerSystem')
export class GuideListenerSystem extends System {
  filter(): boolean {
    return false;
  }
}

/** What the tutorial waits for. */
export enum GuideEventId {
  PlayerLv = 10,
  MLinePassId = 11,
  MLinePassAniComplete = 12,
  AbyssPassId = 13,
  SysOpen = 14,
  XiaoStep = 17,
  XiaoShow = 18,
  XiaoZi = 19,
  DuelResultOpen = 20,
  DuelResultClose = 21,
  SysPass = 22,
  TenRecruit = 23,
  AchieveTask = 24,
  ChargeBuy = 26,
  DuelStart = 25,
  DuelMenNum = 27,
  AchieveLvChange = 28,
  XiaoHasTool = 29,
}

export class GuideEvent extends Singleton<GuideEvent>() {
  emit(_id: GuideEventId, ..._args: unknown[]): void {}
  /** Answers what the tutorial asks. */
  addNotify(_id: GuideEventId, _answer: () => unknown, _target: object): void {}
  removeNotify(_id: GuideEventId, _answer: () => unknown, _target: object): void {}
}

export class GuideBtnLog {
  static isOpen = false;

  /** Hears of each tap on a button. */
  static log(node: SceneNode): void {
    if (GuideBtnLog.isOpen) LOG.I(node.name);
  }
}
