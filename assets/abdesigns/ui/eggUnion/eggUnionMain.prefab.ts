import { atBottom, image, page, roundButton, SCREENS } from '../../../kit';
import { node } from '../../../prefab';

/* The screen of the league. It holds the choice of a camp, or the page of both camps, which has its own foot. */

const tabNode = node({ name: 'tab', size: [720, 1280] });
tabNode.with('Widget', { isAlignTop: true, isAlignBottom: true });
const foot = atBottom(image(`${SCREENS}/menu`, { name: 'foot' }));
const back = atBottom(roundButton('back', { name: 'close', at: [-302, 0] }), 12);

export default page({ title: 7104088, help: 3140088, ground: 'ui/bigBG/town', bare: true }, [
  foot,
  back,
  tabNode,
]).with('EggUnionMainView', { tabNode });
