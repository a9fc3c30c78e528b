import {
  button,
  COMMON,
  helpButton,
  image,
  label,
  plaque,
  redDot,
  SCREENS,
  slot,
  states,
} from '../../../../kit';
import { gold, textColours } from '../../../../kit/colours';
import { CARD_SIZE } from '../../../../kit/measures';
import { PRESS_SCALE } from '../../../../kit/pieces/touch';
import { node } from '../../../../prefab';
import { heroCard, line } from '../growth';

/* The awakening of a legendary hero. Places count from the middle of the sheet's upper edge. */

const STEPS = 4;
const PITCH = 156;

/** The skill of an awakening step, with the step's number. */
const skill = (name: string, at: readonly [number, number]) => {
  const starLvLb = label({ name: 'starLvLb', style: 'level', fontSize: 22, at: [0, -36] });
  const ground = image(`${SCREENS}/tool`, { name, at, size: [88, 88] }).add(
    slot({ name: 'icon', at: [0, 2], size: [62, 62] }),
    image(`${SCREENS}/level`, { name: 'level', at: [0, -36], size: [44, 28] }),
    starLvLb,
  );
  return ground.with('Button', { pressScale: PRESS_SCALE });
};
const at = (step: number) => (step - (STEPS - 1) / 2) * PITCH;
const skills = Array.from({ length: STEPS }, (_, i) => skill(`skill${i + 1}`, [at(i), -82]));

const stripe = (name: string, tint: string) =>
  image('resources/common/img3/cm_di_white', { name, size: [PITCH - 96, 8], tint });
const linesNode = node(
  { name: 'lines', at: [0, -80] },
  Array.from({ length: STEPS - 1 }, (_, i) =>
    node({ name: `line${i + 1}`, at: [at(i + 0.5), 0] }, [
      stripe('dark', '#D8BC8C'),
      stripe('light', gold.middle),
    ]),
  ),
);

// "第1次觉醒"
const starLvLb = label({ name: 'step', style: 'plaque' });
const title = plaque('第').add(starLvLb, label({ text: '次觉醒', style: 'plaque' }));

const level = (name: string, place: readonly [number, number]) => {
  const maxLvLb = label({ style: 'sum', fontSize: 26, colour: textColours.enough });
  const row = line(null, { name, at: place, height: 36, gap: 8 });
  return { maxLvLb, row: row.add(label({ text: 200022, style: 'body' }), maxLvLb) };
};

// shown before a step: its conditions, and the heroes that it costs
const now = level('top', [0, 0]);
const conditionLb = node({ name: 'condition', size: [330, 36] }).with('RichText', {
  fontSize: 25,
  lineHeight: 36,
});
const terms = line(null, { name: 'terms', at: [0, -160], height: 36, gap: 20 });
terms.add(conditionLb, now.row);
const pit = image('ui/tysys/embattleitem/place', { name: 'pit', size: CARD_SIZE }).add(
  heroCard({ name: 'assetItem' }),
  image(`${COMMON}/plus`, { name: 'add', scale: 1.6 }),
  redDot({ at: [72, 92], scale: 1.4 }),
);
pit.with('Button', { pressScale: PRESS_SCALE });
const costPitLayout = line(pit, { name: 'pits', at: [0, -250], height: CARD_SIZE[1], gap: 30 });
costPitLayout.set({ scale: 0.56 });
const btnAwake = button('yellow', { name: 'awaken', text: 201006, size: 'large', width: 300, at: [0, -368] });
const ready = node({ name: 'ready' }, [terms, costPitLayout, btnAwake]);

// shown for heroes who cannot take the step yet: its gains
const unlockSkill = skill('preview', [-120, -236]);
const then = level('top', [70, -236]);
const preview = node({ name: 'ahead' }, [unlockSkill, then.row]);
const words = label({ name: 'words', style: 'heading', at: [0, -336] });

const help = helpButton(3140012, { at: [308, -368] });

const root = node({ size: [720, 0] }, [title, linesNode, ...skills, ready, preview, words, help]);
const stateComp = root.with(
  'StateView',
  states(
    { of: ready, shown: [false, true, false, false] },
    { of: preview, shown: [true, false, false, true] },
    { of: title, shown: [true, true, false, true] },
    {
      of: words,
      text: ['达到10星后可以觉醒', '', '已经完全觉醒', '契约英雄不能觉醒'],
      at: [[0, -336] as const, null, [0, -250] as const, [0, -336] as const],
    },
  ),
);

export default root.with('HeroInfoAwakeTabUI', {
  btnAwake,
  costPitLayout,
  skillList: skills.map((one) => one.node),
  linesNode,
  stateComp,
  starLvLb,
  maxLvLb: now.maxLvLb,
  maxLvLb2: then.maxLvLb,
  unlockSkill: unlockSkill.node,
  conditionLb,
});
