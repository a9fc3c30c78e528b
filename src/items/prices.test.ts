import { expect, test } from 'vitest';
import { arrive, command, diamonds, game, open, player, tap } from '../../tests/ann';
import { pointOf } from '../../tests/screen';
import { ASSET } from '../base/ASSET';
import { PSC } from '../base/PSC';
import { SysDefine } from '../base/SysDefine';
import { Color, type Label, touches } from '../engine';
import type { MulBuySecView } from '../features/commerce/MulBuySecView';
import type { ForgeHallUI } from '../features/equipment/ForgeHallUI';

/* Prices on open screens are updated when the player gets what was missing. */

const SWORD = 201;
const RED = Color.parse('#FF0000');

const topView = <T>(): T => game.screens().at(-1)!.view as T;
const read = ({ text, color }: Label): string => `${text}${color.equals(RED) ? ' is too much' : ''}`;

test('the forge updates its price when coins or equipment come', async () => {
  await arrive({ mlineId: 409, level: 40 }, () => {
    player().data.wallet.coin = 0;
    return command(`give ${ASSET.equip} ${SWORD} 3`);
  });
  await open(SysDefine.S14);
  const { costLb } = topView<ForgeHallUI>();
  expect(read(costLb)).toBe('5000 is too much');
  await command(`give ${ASSET.coin} 5000`);
  expect(read(costLb)).toBe('5000');
  await command(`give ${ASSET.equip} ${SWORD} 3`);
  expect(read(costLb)).toBe('10k is too much');
  await command(`give ${ASSET.coin} 5000`);
  expect(read(costLb)).toBe('10k');
});

test('a player who gets enough diamonds can buy all missing tickets at once', async () => {
  await arrive({ mlineId: 409, level: 40 }, () => {
    player().data.wallet.diamond = 0;
  });
  await open(SysDefine.S18);
  await tap('ten/face');
  const { priceLb, buyNumLb, btnBuy } = topView<MulBuySecView>();
  const state = (): string => `${buyNumLb.text} for ${read(priceLb)}`;
  expect(state()).toBe('1 for 250 is too much');
  // The missing diamonds come while he looks for them.
  await tap(btnBuy.node);
  expect(game.top()).toBe('AccessTipEntity');
  await command(`give ${ASSET.diamond} 9000`);
  game.screens().at(-1)!.dispose();
  await game.pass(1000);
  expect(state()).toBe('10 for 2500');
  await tap('sub');
  await command(`give ${ASSET.diamond} 1`);
  expect(state()).toBe('9 for 2250');
});

test('the chosen number of tickets stays when the player gets more diamonds', async () => {
  await arrive({ mlineId: 409, level: 40 }, () => {
    player().data.wallet.diamond = 3000;
  });
  await open(SysDefine.S18);
  await tap('ten/face', 'add', 'add');
  const { buyNumLb, sliderEx } = topView<MulBuySecView>();
  expect(buyNumLb.text).toBe('12');
  await command(`give ${ASSET.coin} 1`);
  expect(buyNumLb.text).toBe('12');
  // New diamonds arrive while a finger holds the slider's handle.
  const { handle } = sliderEx._slider;
  const { x, y } = pointOf(handle!);
  touches.start(1, { x, y });
  await command(`give ${ASSET.diamond} 9000`);
  touches.move(1, { x: x - 1, y });
  touches.end(1, { x: x - 1, y });
  expect(buyNumLb.text).toBe('12');
  await command(`give ${ASSET.diamond} 250`);
  expect([buyNumLb.text, sliderEx.max]).toEqual(['12', 49]);
});

test('a tap meant for one ticket does not buy ten when diamonds come at that moment', async () => {
  await arrive({ mlineId: 409, level: 40 }, () => {
    player().data.wallet.diamond = 250;
  });
  await open(SysDefine.S18);
  await tap('ten/face');
  const { buyNumLb, btnBuy } = topView<MulBuySecView>();
  expect(buyNumLb.text).toBe('1');
  await game.hub.sendMsgToServer(PSC.Cmdline, { text: `give ${ASSET.diamond} 9000` });
  await tap(btnBuy.node);
  expect(diamonds()).toBe(9000);
});
