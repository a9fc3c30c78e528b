import { button, image, label, plaque, roundButton, screen, SCREENS } from '../../../kit';
import { ART, put } from './screenParts';

/* A board below its battlefield as players see it. */

/** A digit a cell: the place in the line-up; "x" is a stone. Then the quality of each piece. */
const PLACES = ['0212102', '2110212', '1021x12', '1202110', 'x110201', '2221010', '0112102'];
const QUALITIES = ['1121111', '1211131', '1112111', '2112221', '1131112', '1111411', '1212111'];
/** The families of the line-up. */
const TEAM = [1, 8, 13];
const PITCH = 96.86;

const cells = PLACES.flatMap((row, y) =>
  [...row].flatMap((place, x) => {
    const at = [69.4 + x * PITCH, 541.4 + y * PITCH] as const;
    const piece = place === 'x' ? 'rock' : `piece_${Number(place) + 1}_${QUALITIES[y]![x]}`;
    const ground = image(`${ART}/${piece}`);
    if (place !== 'x')
      ground.add(image(`ui/static_sx/${TEAM[Number(place)]! * 1000 + Number(QUALITIES[y]![x])}`));
    return [put(...at, image(`${ART}/cell_${(x + y) % 2}`)), put(...at, ground)];
  }),
);

const side = (own: boolean, power: string) => {
  const inwards = own ? 1 : -1;
  const [outer, inner] = own ? (['left', 'right'] as const) : (['right', 'left'] as const);
  return image(`${SCREENS}/side_${own ? 'own' : 'enemy'}`).add(
    label({ text: power, style: 'number', fontSize: 32, align: outer, at: [-106 * inwards, 3] }),
    label({ text: own ? '我方' : '敌方', style: 'name', fontSize: 21, align: inner, at: [106 * inwards, 0] }),
  );
};

export default screen(
  put(360, 280, image('ui/bigBG/field_3')),
  put(360, 835, image(`${ART}/night`)),
  put(360, 832, image(`${ART}/board`)),
  ...cells,
  put(457, 832, image(`${ART}/light`, { size: [307, 113] })),
  put(166, 437, side(true, '12.8万')),
  put(554, 437, side(false, '15.2万')),
  put(360, 428, image(`${SCREENS}/steps`)),
  put(360, 405, label({ text: '步数', fontSize: 20, colour: '#6D3516' })),
  put(360, 438, label({ text: '12', style: 'steps' })),
  put(54, 54, roundButton('back')),
  put(666, 54, roundButton('speed', { text: 'x2' })),
  put(360, 41, plaque('关卡 3-6', { width: 184, small: true })),
  ...['axe', 'bow', 'flask'].map((icon, i) =>
    put(68 + i * 102, 1231, image(`${SCREENS}/tool`).add(image(`${ART}/${icon}`, { size: [58, 58] }))),
  ),
  put(429, 1230, button('blue', { text: '提示', width: 170 })),
  put(611, 1230, button('yellow', { text: '自动', width: 170 })),
);
