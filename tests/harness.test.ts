import { expect, test } from 'vitest';
import { bundles } from '../src/engine/bundles';
import { Camera, Label, Prefab, Scene, SceneNode, scenes } from '../src/engine';
import '../src/launcher/tips/DialogComp';
import { Socket } from '../src/engine/net/Socket';
import { PSC } from '../src/net/defs/PSC';
import { schemaText } from '../src/net/schema/schemaText';
import { MsgPackHelper } from '../src/net/wire/MsgPackHelper';
import { ProtoHelper } from '../src/net/wire/ProtoHelper';
import { play, shown, texts } from './play';

const login = () =>
  MsgPackHelper.encode_full_pack({
    ...{ msgId: PSC.PlayerDLG, netId: 0, pid: 0, clientIndex: 1, serverIndex: 0 },
    protobuff_data: { info: 'ann', psid: 1, inside: true },
  });

/** The smallest client: a window whose button logs in and shows the player's id. */
async function boot(): Promise<void> {
  ProtoHelper.readSchema(schemaText(), PSC);
  const dialog = await bundles.get('assets/resources')!.load('front/dialog', Prefab);
  scenes.define('login', () => {
    const scene = new Scene('login');
    const camera = new SceneNode('Camera');
    camera.addComponent(Camera);
    scene.addChild(camera);
    scene.addChild(dialog!.instantiate());
    return scene;
  });
  await scenes.start('login');
  const socket = new Socket('ws://localhost:8080');
  socket.events.on('message', (bytes) => {
    shown('text').getComponent(Label)!.text = `player ${MsgPackHelper.decode_head_pack(bytes)._pid}`;
  });
  shown('confirm').on('touch-end', () => socket.send(login()));
}

test('a tap on the screen reaches the server, and its answer the screen', async () => {
  const game = await play(boot);
  expect(texts()).toContain('确定');
  await game.tap('confirm');
  expect(texts()).toContain('player 10001');
  expect(game.server.players.get(10001)?.name).toBe('ann');
});
