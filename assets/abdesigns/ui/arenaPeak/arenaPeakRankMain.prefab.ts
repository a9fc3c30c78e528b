import { page, sheet } from '../../../kit';
import { rankPanel } from './pieces';

const uiRank = rankPanel({ size: [688, 1020] });
export default page({ title: '排行' }, [sheet({ top: 104 }).add(uiRank)]).with('arenaPeak/UIArenaPeakRank', {
  uiRank,
});
