import type { Entity } from '../framework/ecs/Entity';
import { GameMgr } from '../framework/hub/GameMgr';
import type { Req, RequestId, RequestNameOf } from '../net/schema/fields';
import { GameModel } from './GameModel';

/**
 * For `onLoadBefore` of a screen that shows what the server has answered to this request after the login. On a slow
 * line, the screen may open before that answer; then it is shown once it has one.
 */
export function showAfterAnswer<I extends RequestId>(
  screen: Entity,
  id: I,
  body?: Req<RequestNameOf<I>>,
): void {
  if (!GameModel.inst.hasHeard(id)) screen.showAfter(GameMgr.inst.sendMsgToServer(id, body));
}
