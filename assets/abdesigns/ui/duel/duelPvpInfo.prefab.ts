import { assetItem, image, label, list, panel, popup, states } from '../../../kit';
import { coral, sky } from '../../../kit/colours';
import { node } from '../../../prefab';

const BUFFS = 6;

const buffs = (at: readonly [number, number]) =>
  node(
    { name: 'atkBuffNode', at },
    Array.from({ length: BUFFS }, (_, i) =>
      node({
        name: `buff${i + 1}`,
        at: [(i % 3) * 36, -Math.floor(i / 3) * 36],
        size: [32, 32],
        hidden: true,
      })
        .with('Sprite')
        .add(label({ name: 'Label', style: 'round', fontSize: 20, at: [10, -10] })),
    ),
  );

/** The hero who fights now. */
const fighter = (name: string, x: number) =>
  node({ name, at: [x, 232] }, [
    assetItem({ name: 'assetItem', at: [-70, 0] }),
    label({ text: '战力', style: 'caption', fontSize: 20, at: [56, 60] }),
    label({ name: 'Label', style: 'sum', at: [56, 34] }),
    buffs([20, 6]),
    label({ name: 'Label1', style: 'caption', at: [56, -14] }),
  ]);

/** The heroes who wait or have fallen. */
function others(name: string, x: number) {
  const ground = image('resources/common/img/field', { name: 'ground', size: [280, 124] });
  const fallen = image('ui/duel/pvpimg/img/icon_dead', { name: 'Node', at: [-78, 0], scale: 1.4 });
  const row = node({ size: [280, 124] }, [
    ground,
    assetItem({ name: 'assetItem', at: [-78, 0], scale: 0.86 }),
    buffs([0, 20]),
    label({ name: 'Label', style: 'caption', at: [44, 0] }),
    fallen,
  ]).with('StateView', states({ of: ground, tint: [sky.light, coral.light] }));
  return list({ name, size: [290, 480], at: [x, -134], row });
}

/** Keeps the ornaments off the title, which code looks for at the root. */
const room = label({ name: 'room', size: [84, 50] });

export default popup(panel({ title: room, size: [672, 900] }, [])).add(
  label({ name: 'title', style: 'title', at: [0, 408] }),
  label({ name: 'atkName', style: 'heading', at: [-156, 326], size: [280, 40] }),
  label({ name: 'defName', style: 'heading', at: [156, 326], size: [280, 40] }),
  fighter('atkPvpInfoItem', -156),
  fighter('defPvpInfoItem', 156),
  others('atkScrollView', -156),
  others('defScrollView', 156),
);
