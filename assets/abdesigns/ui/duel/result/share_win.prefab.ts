import { reward, screen } from '../../../../kit';
import { night } from '../../../../kit/colours';
import { clip, color, node } from '../../../../prefab';
import { bestHero } from './bestHero';

/** The best hero on the ribbon, with the rewards of the fight below. */
const best = bestHero([0, 70], [0, 158]);

const prize = node({ name: 'prize', at: [0, 0] }, [best.figure]);
const ui = reward({ word: 'won', height: 500, prize }, best.below);
ui.child('head/rays').with('ClipPlayer', { clips: [clip('ui/reward/rays')], autoPlay: true });
ui.with('ClipPlayer', { clips: [clip('ui/reward/rewardOpen')], autoPlay: true });

const root = screen(ui);
root.with('EntitySettingComp', {
  screenShot: true,
  screenShotBlur: true,
  maskOpen: true,
  maskColor: color(`${night.veil}C0`),
});

export default root.with('ShareWinComp', best.bind(root));
