import { testServer } from '../../../server/testing';
import { clock } from '../../engine';
import { carriers } from '../../engine/net/carriers';
import { inMemory } from '../../engine/net/inMemory';
import type { SocketLine } from '../../engine/net/openLine';
import { Agent } from '../../launcher/agent/Agent';
import { LogLevel } from '../../base/LOG';
import { MainMgr } from '../../launcher/login/MainMgr';
import { parts } from '../../launcher/parts';
import { Switch } from '../../launcher/Switch';
import { PSC } from '../../base/PSC';
import { schemaText } from '../../net/schema/schemaText';
import { joinFrame } from '../../net/wire/joinFrame';
import { MsgPackHelper } from '../../net/wire/MsgPackHelper';
import { ProtoHelper } from '../../net/wire/ProtoHelper';

const HOST = { host: 'localhost', port: 8080 };

/** The local server in this process, and a simulated connection to it. */
export class TestNetwork {
  readonly game = testServer();
  connects = 0;
  /** The number of open connections. */
  open = 0;
  /** The ids of all requests that arrived. */
  readonly asked: number[] = [];
  /** Error codes that the server answers instead, by message id. */
  readonly refused = new Map<number, number>();
  /** True when nothing that the server sends arrives. */
  isMute = false;
  private line: SocketLine | null = null;

  constructor() {
    Switch.LOG = LogLevel.Error;
    carriers.http = async () => ({ status: 404, text: '' });
    carriers.socket = inMemory((_address, line) => {
      this.connects++;
      this.open++;
      this.line = line;
      const far = this.game.server.connect({
        address: HOST,
        send: (frame) => this.isMute || line.send(this.orRefuse(frame)),
        close: () => line.close(),
      });
      return {
        receive: (frame) => {
          this.asked.push(MsgPackHelper.decode_head_pack(frame)._msgId);
          far.receive(frame);
        },
        closed: () => {
          this.open--;
          far.closed();
        },
      };
    });
  }

  /** Breaks the connection. */
  cut(): void {
    this.line!.close();
  }

  push(playerId: number, id: PSC, body: object = {}): void {
    this.game.server.players.get(playerId)!.push(id, body);
  }

  count(id: PSC): number {
    return this.asked.filter((one) => one === id).length;
  }

  private orRefuse(frame: Uint8Array): Uint8Array {
    const head = MsgPackHelper.decode_head_pack(frame);
    const code = this.refused.get(head._msgId);
    return code === undefined ? frame : joinFrame(Object.assign(head, { _res_code: code }), null);
  }
}

/** Logs in as the launcher does before the game starts. Returns the player's id. */
export async function login(account: string): Promise<number> {
  Object.assign(parts, { Agent, App: { CODE: 1 }, MainMgr });
  Agent.create();
  ProtoHelper.readSchema(schemaText(), PSC);
  const { wsClient, loginData } = MainMgr.getInstance();
  wsClient.setWsAgent(null);
  void wsClient.startConnect('game', 8080, 1);
  await clock.pass(0);
  void wsClient.send(PSC.PlayerDLG, { info: account, psid: 1, inside: true });
  await clock.pass(0);
  loginData.setPlayerCLR({ playerId: wsClient.pid });
  return wsClient.pid;
}
