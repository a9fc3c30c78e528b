import { AS_NEEDED, COLUMN, image, label, SCREENS } from '../../../kit';
import { clip, node } from '../../../prefab';

/* The effect over a hero who has levelled up. */

const burst = image(`${SCREENS}/prize_rays`, { name: 'burst', opacity: 0 });
const rise = image(`${SCREENS}/confetti`, { name: 'rise', opacity: 0, hidden: true, scale: 0.8 });
rise.with('ClipPlayer', { clips: [clip('ui/hero/levelUpRise')] });

const row = node({ name: 'gain', size: [200, 48] }, [
  node({ name: 'icon', at: [-64, 0], size: [46, 46] }).with('Sprite'),
  label({ name: 'value', style: 'number', fontSize: 36, align: 'left', at: [-32, 0] }),
]);
const gains = node({ name: 'gains', size: [200, 0] }, [row]);
gains.with('Layout', { type: COLUMN, resizeMode: AS_NEEDED, spacingY: 6 });
gains.with('ClipPlayer', { clips: [clip('ui/hero/levelUpGains')] });

export default node({ size: [0, 0] }, [burst, rise, gains]).with('HeroInfoLvUp', {
  lvUpSplaAni: burst.with('ClipPlayer', { clips: [clip('ui/hero/levelUpBurst')] }),
  lvUpAni: rise.node,
  lvUpProp: gains.node,
});
