import { button, closeButton, dialog, label, screen, veil } from '../../../kit';
import { node } from '../../../prefab';

/** The rules for minors, with a line about this player. */
const size = [600, 620] as const;
const ground = dialog({ title: '防沉迷系统', size, close: closeButton({ name: 'btnClose' }) });
ground.node.set({ name: 'dialogBg' });
const rules = node({ at: [0, 10] }).with('RichText', {
  text: [
    '根据国家新闻出版署的规定：',
    '1. 未成年人仅可在周五、周六、周日和法定节假日的<color=#C43B36>20时至21时</color>进行游戏。',
    '2. 未满8周岁的用户<color=#C43B36>不能付费</color>。',
    '3. 8周岁以上未满16周岁的用户，单次充值不超过<color=#C43B36>50元</color>，每月累计不超过<color=#C43B36>200元</color>。',
    '4. 16周岁以上未满18周岁的用户，单次充值不超过<color=#C43B36>100元</color>，每月累计不超过<color=#C43B36>400元</color>。',
  ]
    .map((line) => `<color=#4C5561>${line}</color>`)
    .join('<br/>'),
  fontSize: 22,
  lineHeight: 34,
  maxWidth: 510,
});

export default screen(
  veil(),
  node({ name: 'UI', size }, [
    ground,
    label({
      name: 'lb_title',
      text: '您的账号将在60分钟后自动下线',
      style: 'heading',
      at: [0, 216],
      size: [520, 40],
    }),
    rules,
    button('yellow', { name: 'bt_click', text: '确定', width: 240, at: [0, -234] }),
  ]),
);
