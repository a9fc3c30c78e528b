import { image } from '../../../kit';
import { asset, node } from '../../../prefab';

/** It falls as a figure; the number that it shows at last is a picture of its own. */
export const die = (figure: string, face: string) =>
  node({ scale: 1.25 }, [
    node({ name: 'skel' }).with('Skeleton', { data: asset('SkeletonData', `ui/chickenRun/${figure}`) }),
    image(`ui/chickenRun/img/dice/${face}`, { name: 'point' }),
  ]);
