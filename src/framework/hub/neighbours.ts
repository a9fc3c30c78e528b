import { regClassNameSign } from '../ecs/classSigns';
import { Singleton } from '../ecs/Singleton';
import { System } from '../ecs/System';

/*
 * What the start of the game needs of features that are still to come, each with the little that is asked of it. A
 * feature deletes its class here and is imported in its place.
 */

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
