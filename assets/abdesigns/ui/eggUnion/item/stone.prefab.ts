import { image } from '../../../../kit';
import { clip, node } from '../../../../prefab';

/* A stone that flies at a boss, hits it and bursts. */

const root = node({ size: [72, 72] }, [
  image('ui/eggUnion/img/stone', { name: 'stone' }),
  node({ name: 'burst', hidden: true }, [
    image('tx/duel_tx/parts/ring', { tint: '#FFE9A8' }),
    image('tx/duel_tx/parts/flash', { scale: 1.2 }),
  ]),
]);
root.with('ClipPlayer', { clips: [clip('ui/eggUnion/item/thrown')] });
export default root.with('EggUnionAtkAni');
