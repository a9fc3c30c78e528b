import type { AudioCompType, AudioTrigger } from '../../../../src/ui/sound/AudioComp';
import type { OpenAniTweenType } from '../../../../src/ui/motion/OpenAniTweens';
import { button, image, label, screen } from '../../../kit';
import { call, clip, node, sound } from '../../../prefab';
import { put } from './screenParts';

const GROW: OpenAniTweenType.Scale2 = 1;
const MUSIC: AudioCompType.Bg = 0;
const AT_ONCE: AudioTrigger.Auto = 0;

/* Animated heroes with music. Each repeats one animation. */

const ACTS = [
  ['16006', 'stand', '站立'],
  ['4005', 'run', '奔跑'],
  ['12004', 'attack_1', '攻击'],
  ['8003', 'attack_2', '突刺'],
  ['14005', 'skill', '技能'],
  ['5004', 'hit', '受击'],
  ['20006', 'injured_1', '受伤'],
  ['3002', 'win', '胜利'],
  ['17003', 'die', '死亡'],
] as const;

const figures = ACTS.map(([skeleton, act, name], i) => {
  const [x, y] = [110 + (i % 3) * 220, 400 + Math.floor(i / 3) * 310];
  const figure = node().with('Skeleton').with('SkeletonComponent');
  const events = [call(figure, 'setDefaultAnimationName', act), call(figure, 'createSkelByName', skeleton)];
  return {
    pieces: [put(x, y, figure), put(x, y + 42, label({ text: name, style: 'page' }))],
    opening: { type: GROW, target: figure.node, duration: 0.03, maxScl: 1.3, events },
  };
});

export default screen(
  image('resources/bg/cm_bg_kt'),
  ...figures.flatMap(({ pieces }) => pieces),
  put(360, 1190, button('yellow', { text: '确定', width: 212 })),
)
  .with('OpenAniTweens', { tweens: figures.map(({ opening }) => opening) })
  .with('ClipPlayer', { clips: [clip('ui/cmdline/figuresStart')], autoPlay: true })
  .with('AudioDuelComp', {
    clip: sound('audio/music/city'),
    type: MUSIC,
    triggered: AT_ONCE,
    isLoop: true,
  });
