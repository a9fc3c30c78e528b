import { image } from '../../../kit';
import { PIECE_SIZE } from '../../../kit/measures';
import { clip, node } from '../../../prefab';

const size = [PIECE_SIZE, PIECE_SIZE] as const;
const bg = image('ui/sanxiao/img3/zhandou_daojukuang_b_01', { name: 'bg' });
const shan = node({ name: 'shan', size });
const pieces = Array.from({ length: 6 }, (_, i) =>
  image('tx/duel_tx/parts/rock', { name: `bit${i}`, tint: '#C9B6C6', scale: 0.5, opacity: 0 }),
);
const anim = node({ name: 'anim', size }, [
  node({ name: 'stone', size }, [bg, shan]),
  node({ name: 'body' }, pieces),
]);
const parent = node({ name: 'parent', size, hidden: true }, [anim]);

export default node({ size }, [parent]).with('UIXiaoHeroFront', {
  bg,
  anim: anim.with('ClipPlayer', {
    clips: ['stoneHit', 'stoneHit', 'stoneBroken'].map((name) => clip(`ui/sanxiao/anim/${name}`)),
  }),
  parentNode: parent.node,
  shanNode: shan.node,
});
