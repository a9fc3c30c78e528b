import type { Player } from '../../server/Player';
import { useContent } from '../config/testing';
import { clock, storage } from '../engine';
import { freshScreens } from '../framework/ecs/testing';
import type { Message } from '../framework/ecs/Message';
import { SingletonMgr } from '../framework/ecs/SingletonMgr';
import { fillManagers } from '../enter/fillManagers';
import { GameMgr } from '../framework/hub/GameMgr';
import { login, TestNetwork } from '../framework/hub/testing';
import { MainMgr } from '../launcher/login/MainMgr';
import { PSC } from '../base/PSC';
import { ViewTreeMgr } from '../navigation/ViewTreeMgr';
import type { MessageId, NameOf, Resp } from '../net/schema/fields';
import { GameModel } from './GameModel';

/** The pass with which the last system opens. */
const LAST_OPENING = 1109;

/** The real models and hub without screens, against the real server. */
export class ModelsGame {
  readonly net = new TestNetwork();
  /** The player as the server knows him. */
  player!: Player;
  private heard: Message[] = [];

  /** Logs in and loads as the game does. */
  async start(account = 'ann'): Promise<void> {
    await freshScreens();
    this.player = this.net.game.server.players.get(await login(account))!;
    fillManagers();
    GameMgr.inst.init();
    const models = GameModel.inst;
    models.MRole.onRecvPlayerCLR();
    models.MMLine.onRecvPlayerCLR();
    const dispatch = models.dispatch.bind(models);
    models.dispatch = (id, message) => {
      this.heard.push(message);
      dispatch(id, message);
    };
    const synced = models.syncData();
    await clock.pass(500);
    await synced;
    void GameMgr.inst.sendMsgToServer(PSC.PlayerOnline);
    void models.MGlobal.sendServerTime();
    await clock.pass(0);
  }

  /** Ends the client. What it keeps on the device stays, and so does the server. */
  end(): void {
    MainMgr.getInstance().clear();
    SingletonMgr.destoryAllSingle();
  }

  /** What the server has sent under an id since the last call. */
  bodies<I extends MessageId>(id: I): Resp<NameOf<I>>[] {
    const bodies = this.heard.filter(({ mId }) => mId === id).map(({ sMsg }) => sMsg);
    this.heard = this.heard.filter(({ mId }) => mId !== id);
    return bodies;
  }
}

/**
 * A new player on a device that has never seen the game, with the game's content and its red dots. The server lets him
 * into every system that stands.
 */
export async function startFresh(): Promise<ModelsGame> {
  for (const key of storage.keys()) storage.remove(key);
  const game = new ModelsGame();
  await game.start();
  game.player.data.role.mlineId = LAST_OPENING;
  game.net.game.server.players.save(game.player);
  useContent();
  ViewTreeMgr.inst.init();
  return game;
}
