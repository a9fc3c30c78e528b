import { image, label, screen } from '../../../../kit';
import { night } from '../../../../kit/colours';
import { color } from '../../../../prefab';
import { bestHero } from './bestHero';

/** The strongest hero of the winner, in cold light. */
const best = bestHero([0, 104], [0, -66], label({ text: '对手最强', style: 'light', fontSize: 22 }));

const root = screen(
  image('ui/duel/img/light_lost', { name: 'light', at: [0, 330] }),
  best.figure,
  image('ui/duel/img/ribbon_lost', { name: 'ribbon', at: [0, 14] }),
  image('ui/common/img/word_lost', { name: 'word', at: [0, 22] }),
  ...best.below,
);
root.with('EntitySettingComp', {
  screenShot: true,
  screenShotBlur: true,
  maskOpen: true,
  maskColor: color(`${night.veil}D2`),
});

export default root.with('ShareLostComp', best.bind(root));
