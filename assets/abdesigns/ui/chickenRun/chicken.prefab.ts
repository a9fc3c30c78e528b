import { asset, node } from '../../../prefab';

const skeleton = node({ name: 'bird', at: [0, -2] }).with('Skeleton', {
  data: asset('SkeletonData', 'spine/chick_4'),
});
export default node({ scale: 0.62 }, [skeleton]).with('ChickenRunSkeleton', { skeleton });
