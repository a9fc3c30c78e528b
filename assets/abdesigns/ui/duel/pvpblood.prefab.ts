import { image } from '../../../kit';
import { clip, node } from '../../../prefab';

const LENGTH = 134;
/** The power that a skill needs in turn-based fights. */
const PIPS = 4;

const row = (name: string, tint?: string) =>
  image('ui/duel/img/zd_icon_lv01', {
    name,
    anchor: [0, 0.5],
    at: [-LENGTH / 2, 0],
    size: [LENGTH, 14],
    ...(tint && { tint }),
  });
const lost = row('Lost', '#FFB0A0');
const life = row('Bar');
const bar = image('ui/duel/img/life_2', { name: 'bloodBar', size: [LENGTH + 6, 22] }).add(lost, life);
// the first bar shows the lost health and shrinks later
bar.with('ProgressBar', { bar: lost.node, totalLength: LENGTH, progress: 1 });
bar.with('ProgressBar', { bar: life.node, totalLength: LENGTH, progress: 1 });

const pip = (_: unknown, i: number) => {
  const light = image('ui/duel/pvpimg/img/pip_on', { name: 'power_1', hidden: true });
  const flash = image('tx/duel_tx/parts/flash', { name: 'spark', scale: 0 });
  const tx = node({ name: 'tx' }, [flash]).with('ClipPlayer', { clips: [clip('ui/duel/anim/pvpPower_get')] });
  return image('ui/duel/pvpimg/img/pips', { name: `pip${i + 1}`, at: [(i - (PIPS - 1) / 2) * 22, 0] }).add(
    light,
    tx,
  );
};

export default node({}, [
  node({ name: 'bloodNode' }, [bar]),
  node({ name: 'powerNode', at: [0, -20] }, Array.from({ length: PIPS }, pip)),
]);
