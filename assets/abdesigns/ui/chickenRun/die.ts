import { image } from '../../../kit';
import { asset, node } from '../../../prefab';

/** An animated die, and the picture of its result, which covers it in the end. */
export const die = (figure: string, face: string) =>
  node({ scale: 1.25 }, [
    node({ name: 'skel' }).with('Skeleton', { data: asset('SkeletonData', `ui/chickenRun/${figure}`) }),
    image(`ui/chickenRun/img/dice/${face}`, { name: 'point' }),
  ]);
