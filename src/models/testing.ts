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

/** The campaign pass with which the last system opens. */
const LAST_OPENING = 1109;

/** The real models and message hub without screens, connected to the real server. */
export class ModelsGame {
  readonly net = new TestNetwork();
  /** The player in the server's memory. */
  player!: Player;
  private heard: Message[] = [];

  /** Logs in and loads like the game does. */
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

  /** Ends the client. The data on the device and the server remain. */
  end(): void {
    MainMgr.getInstance().clear();
    SingletonMgr.destoryAllSingle();
  }

  /** The bodies of all messages with this id that the server has sent since the last call. */
  bodies<I extends MessageId>(id: I): Resp<NameOf<I>>[] {
    const bodies = this.heard.filter(({ mId }) => mId === id).map(({ sMsg }) => sMsg);
    this.heard = this.heard.filter(({ mId }) => mId !== id);
    return bodies;
  }
}

/** A new player on a device without stored data, with the game's content and red dots. All systems are open. */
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
