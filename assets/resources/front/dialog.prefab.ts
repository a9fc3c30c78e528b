import { color, frame, node } from '../../prefab';

const SLICED = 1;

function button(name: string, colour: 'yellow' | 'blue', ink: string, text: string, x: number) {
  const label = node({ name: 'Label', at: [0, 4] }).with('Label', { text, fontSize: 33, color: color(ink) });
  const look = { frame: frame(`resources/front/img/btn_${colour}`), type: SLICED };
  return node({ name, at: [x, -120], size: [220, 88] }, [label]).with('Sprite', look);
}

const text = node({ name: 'text', at: [0, 40], size: [440, 160] }).with('Label', {
  fontSize: 26,
  color: color('#4C5561'),
});

const back = node({ name: 'back', size: [560, 400] }).with('Sprite', {
  frame: frame('resources/front/img/paper'),
  type: SLICED,
});

export default node({ size: [720, 1280] }, [
  back,
  text,
  button('cancel', 'blue', '#154688', '取消', -125),
  button('confirm', 'yellow', '#6D3516', '确定', 125),
]);
