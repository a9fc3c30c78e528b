import { button, closeButton, dialog, label, screen, veil } from '../../../kit';
import { node } from '../../../prefab';

/** A message about the rules for minors. Its own text says that the player's identity is still being verified. */
const TEXT =
  '认证将在48小时内由中宣部统一处理。待认证期间您无法进行游戏。认证成功之后，未成年账号会受到防沉迷规则限制，成年账号则可以正常游戏。';
const size = [560, 420] as const;
const ground = dialog({ title: '提示', size, close: closeButton({ name: 'bt_close' }) });
ground.node.set({ name: 'dialog' });

export default screen(
  veil(),
  node({ name: 'UI', size }, [
    ground,
    label({ name: 'lb_dec', text: TEXT, at: [0, 40], wrap: 480, anchor: [0.5, 0.5] }),
    button('yellow', { name: 'bt_click', text: '确定', width: 240, at: [0, -134] }),
  ]),
);
