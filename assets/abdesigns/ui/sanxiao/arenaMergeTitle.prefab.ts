import { avatar, image, label, SCREENS } from '../../../kit';
import { node } from '../../../prefab';

/**
 * One player's half, mirrored on the right: head, name, the number of rounds that may still be lost, and the moves
 * left.
 */
function half(way: 1 | -1) {
  const side = way < 0 ? 'own' : 'enemy';
  const align = way < 0 ? 'left' : 'right';
  const head = avatar({ at: [way * 300, 0], scale: 0.8 });
  const plate = image(`${SCREENS}/side_${side}`, { at: [way * 176, 24], size: [206, 44] });
  const name = label({
    name: `${side}Name`,
    style: 'name',
    fontSize: 22,
    align,
    at: [way * 246, 24],
    size: [150, 32],
  });
  const lives = [0, 1].map((i) =>
    image('ui/sanxiao/img/life', { name: `${side}Life${i}`, at: [way * (232 - i * 38), -22] }),
  );
  const caption = label({ text: '步数', style: 'name', fontSize: 22, at: [way * 142, -22] });
  const step = label({ name: `${side}Step`, style: 'number', fontSize: 32, at: [way * 98, -22] });
  return { head, plate, name, lives, caption, step };
}

const [left, right] = [half(-1), half(1)];
const num = label({ name: 'round', style: 'plaque', fontSize: 28, at: [0, 24] });
const parts = [left, right].flatMap(({ head, plate, name, lives, caption, step }) => [
  plate,
  head,
  name,
  caption,
  step,
  ...lives,
]);

export default node({ size: [720, 110] }, [...parts, num]).with('xiaoxiao/UIXiaoArenaMergeTitle', {
  uiLeftAvat: left.head.get('UIAvatarComp'),
  leftName: left.name,
  leftStarIcon: left.lives,
  leftStep: left.step,
  uiRightAvat: right.head.get('UIAvatarComp'),
  rightName: right.name,
  rightStarIcon: right.lives,
  rightStep: right.step,
  num,
});
