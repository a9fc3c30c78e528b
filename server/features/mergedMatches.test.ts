import { beforeEach, expect, test } from 'vitest';
import { PSC } from '../../src/base/PSC';
import { SysDefine } from '../../src/base/SysDefine';
import type { DuelReport } from '../../src/battle/engine/defs/DuelReport';
import { XControl } from '../../src/match3/board/XControl';
import { RecordType } from '../../src/match3/board/XDefine';
import type { Resp } from '../../src/net/schema/fields';
import { hintOf } from '../finishBoard';
import { TestClient, testServer } from '../testing';
import { heroes } from './heroes';
import { lay } from './matchBoards';

const EVENING = Date.UTC(2026, 0, 14, 13);

let game: ReturnType<typeof testServer>;
let ann: TestClient;
let ben: TestClient;

function comes(name: string): TestClient {
  const client = new TestClient(game.server).login(name);
  const player = game.server.players.get(client.pid)!;
  Object.assign(player.data.role, { mlineId: 1500, level: 60 });
  for (const hero of heroes.all(player)) Object.assign(hero, { lv: 60, star: 30 });
  game.server.players.save(player);
  return client;
}

function pass(seconds: number): void {
  for (let s = 0; s < seconds; s++) {
    game.clock.now += 1000;
    game.server.tick();
  }
}

beforeEach(() => {
  game = testServer();
  ann = comes('ann');
  game.clock.now = EVENING;
});

const matches = () => game.server.world.data.mergedMatches;
const boardOf = (client: TestClient) =>
  matches().running[0]!.sides.find(({ id }) => id === client.pid)!.board;

test('x', () => {
  console.log(ann.ask(PSC.CompArenaMatch));
  pass(5);
  console.log(JSON.stringify(matches()), ann.pushed(PSC.CompArenaMatchSuc).length);
  let t = performance.now();
  for (let i = 0; i < 20; i++) lay(boardOf(ann));
  console.log((performance.now() - t) / 20);
  for (let i = 0; i < 70; i++) pass(1);
  console.log(JSON.stringify(matches()), ann.pushed(PSC.CompArenaStep));
  console.log(ann.pushed(PSC.XiaoUrl), ann.ask(PSC.CompArenaEnd));
  console.log(game.errors);
});
