import { button, image, SCREENS } from '../../../kit';
import { node } from '../../../prefab';
import { suitBlock } from '../tysys/sysstone/pieces';

/* The sets of a team's stones, on the stage. */

const suitInfo = suitBlock({ at: [-52, 46], width: 460, slots: 3, icon: true, dark: true });
const btnAttr = button('blue', { text: '属性', width: 104, size: 'small', at: [260, 0] });
const nodeParent = node({ name: 'suits' }, [
  image(`${SCREENS}/shade`, { size: [660, 116], opacity: 150 }),
  suitInfo,
]);

export default node({ size: [660, 116] }, [nodeParent, btnAttr]).with('HeroStone/UIHeroStoneSwitchSuit', {
  suitInfo,
  btnAttr,
  nodeParent,
});
