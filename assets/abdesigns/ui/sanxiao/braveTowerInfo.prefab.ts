import { assetItem, image, label, slot } from '../../../kit';
import { node } from '../../../prefab';

/* The line-up above the board: how often each hero has died, and the remaining moves of the marked hero. */

const hero = (i: number) => {
  const assetDef = assetItem({ name: 'hero', scale: 0.76 });
  const portrait = node({ name: 'portrait', size: [88, 88] }, [assetDef]);
  const skillIcon = slot({ name: 'mark', at: [-30, -30], size: [38, 38] });
  const skillUseNum = label({ name: 'deaths', style: 'number', fontSize: 24, at: [-10, -36] });
  const waitStep = label({ name: 'moves', style: 'steps', fontSize: 34, at: [32, 30] });
  const item = node({ name: `hero${i}`, at: [(i - 1) * 104, 0], size: [96, 96] }, [
    image('ui/common/img/tool', { size: [96, 96] }),
    portrait,
    skillIcon,
    skillUseNum,
    waitStep,
  ]);
  item.with('Button');
  const grey = portrait.with('GreyComponent', { _enableGrey: false });
  return item.with('xiaoXiao/UIBraveTowerHeroItem', { skillIcon, skillUseNum, waitStep, assetDef, grey });
};

const heroItem = [0, 1, 2].map(hero);
export default node({ size: [312, 96] }, heroItem).with('xiaoXiao/UIBraveTowerInfo', { heroItem });
