import { avatar, image, label } from '../../../kit';
import { node } from '../../../prefab';

/** A player's half: head, name, lives and steps, mirrored on the right. */
function half(way: 1 | -1) {
  const side = way < 0 ? 'own' : 'enemy';
  const head = avatar({ at: [way * 286, 0], scale: 0.8 });
  const align = way < 0 ? 'left' : 'right';
  const name = label({ name: `${side}Name`, style: 'name', fontSize: 23, align, at: [way * 226, 32] });
  const lives = [0, 1, 2].map((i) =>
    image('resources/common/img/plus', {
      name: `${side}Life${i}`,
      scale: 0.7,
      at: [way * (210 - i * 36), -2],
    }),
  );
  const step = label({ name: `${side}Step`, style: 'number', fontSize: 26, align, at: [way * 226, -36] });
  return { head, name, lives, step };
}

const [left, right] = [half(-1), half(1)];
const num = label({ name: 'round', style: 'plaque', fontSize: 28 });
const parts = [left, right].flatMap(({ head, name, lives, step }) => [head, name, ...lives, step]);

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
