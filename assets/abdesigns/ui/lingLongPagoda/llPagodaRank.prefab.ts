import { belowNotch, image, label, notice } from '../../../kit';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { node } from '../../../prefab';

/* The players who have come highest, shown below the currencies. */

const rank = (i: number) => {
  const nameLb = label({
    name: 'player',
    style: 'light',
    fontSize: 22,
    align: 'left',
    size: [116, 30],
    at: [-80, 0],
  });
  const progressLb = label({ name: 'floor', style: 'light', fontSize: 22, align: 'right', at: [108, 0] });
  return node({ name: `rank${i}`, at: [0, 34 - i * 34], size: [230, 34] }, [
    image(`ui/common/img3/cm_icon_ph${i + 1}`, { at: [-98, 0], size: [28, 28] }),
    nameLb,
    progressLb,
  ]).with('Pagoda/UIllPagodaRankItem', { nameLb, progressLb });
};

const rankItem = [0, 1, 2].map(rank);
const plate = notice([240, 126], { at: [230, 0] }).add(...rankItem);
const btnRank = plate.with('Button', { pressScale: PRESS_SCALE });
const root = node({ size: [720, 1280] }, [belowNotch(node({ name: 'best', size: [720, 126] }, [plate]), 92)]);
root.with('Widget', { isAlignTop: true, isAlignBottom: true });
export default root.with('Pagoda/UIllPagodaRank', { btnRank, rankItem });
