import { button, image } from '../../../kit';
import { node } from '../../../prefab';

/* A map with its workshops. On the last map a button replaces them by others. */

const btnRef = button('blue', {
  name: 'btnRef',
  text: '换一批',
  icon: 'ui/tysys/sys_warGame/other',
  width: 200,
  size: 'small',
  at: [0, -400],
});
const shops = node({ name: 'shops', size: [720, 1280] });
// draws all names above all buildings
shops.with('ListContentRender');
const map = image('ui/bigBG/valley_1', { name: 'ljgf_bg' }).add(shops);
export default node({ size: [720, 1280] }, [map, btnRef]);
