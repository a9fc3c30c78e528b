import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { PSC } from '../src/net/defs/PSC';
import { type Game, isShown, play, texts } from './play';

let game: Game;
/** What the player reads while something is wrong. */
let seen: Set<string>;

const error = vi.spyOn(console, 'error');

beforeEach(async () => {
  game = await play();
  await game.login('ann');
  error.mockClear();
  seen = new Set();
});
afterEach(() => expect(error.mock.calls).toEqual([]));

/** Lets time pass, with a look at the connection screen now and then. */
async function watch(seconds: number): Promise<void> {
  for (let i = 0; i < seconds * 4; i++) {
    await game.pass(250);
    if (isShown('retry_net/Layout')) for (const text of texts().slice(-3)) seen.add(text);
  }
}

const role = () => game.net.server.players.get(10001)!.data.role;

/** Each loses, repeats or delays something of the one request. */
const faults: Record<string, (net: Game['net']) => void> = {
  none: () => {},
  'the request is lost once': (net) => {
    let count = 0;
    net.toServer = (id) => (id === PSC.ReName && count++ === 0 ? [] : [0]);
  },
  'the reply is lost once': (net) => {
    let count = 0;
    net.toClient = (id) => (id === PSC.ReName && count++ === 0 ? [] : [0]);
  },
  'all frames come twice': (net) => {
    net.toServer = net.toClient = () => [0, 0];
  },
  'the reply comes after its deadline': (net) => {
    net.toClient = (id) => (id === PSC.ReName ? [7000] : [0]);
  },
  'the line breaks before the reply': (net) => {
    let count = 0;
    net.toClient = (id) => {
      if (id !== PSC.ReName || count++ > 0) return [0];
      net.cut();
      return [];
    };
  },
  'the server starts again before the reply': (net) => {
    let count = 0;
    net.toClient = (id) => {
      if (id !== PSC.ReName || count++ > 0) return [0];
      net.restart();
      return [];
    };
  },
};

test.each(Object.keys(faults))('a request is applied once: %s', async (fault) => {
  faults[fault]!(game.net);
  const heard = vi.fn();
  void game.hub
    .sendMsgToServer(PSC.ReName, { name: 'Ann' })
    .then(({ code, sMsg }) => heard(code, sMsg?.name));
  await watch(20);
  expect(heard.mock.calls).toEqual([[0, 'Ann']]);
  expect(role()).toMatchObject({ name: 'Ann', renameCnt: 1 });
  expect([game.top(), isShown('retry_net')]).toEqual(['FakeMainEntity', false]);
});

test('down', async () => {
  game.net.isDown = true;
  game.net.cut();
  await watch(60);
  console.log([...seen], texts());
  game.net.isDown = false;
  await game.tap('btn_retry');
  await watch(10);
  console.log([...seen], texts(), isShown('retry_net'));
});
test('kick', async () => {
  game.net.server.players.get(10001)!.push(PSC.KickPlayer);
  await watch(3);
  console.log([...seen], texts());
  await game.tap('btn_retry');
  await watch(10);
  console.log(texts());
  await game.enter();
  console.log(texts());
});
