import { assetItem, countBar, label } from '../../../kit';
import { ground, taskButton } from './taskRow';

const adComp = assetItem({ at: [-234, 0] });
const lbDec = label({ style: 'heading', align: 'left', at: [-162, 30], size: [300, 40] });
const pn = countBar('experience', { width: 270, size: 'small', at: [-27, -24] });
const [btTemp, lbBTTem] = taskButton({ at: [218, 0] });

export default ground()
  .add(adComp, lbDec, pn, btTemp)
  .with('TaskWeekItemUI', { adComp, lbDec, pn, btTemp, lbBTTem });
