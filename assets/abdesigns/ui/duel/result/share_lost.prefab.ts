import { image, label, screen, sideBySide, states } from '../../../../kit';
import { night } from '../../../../kit/colours';
import { color, node } from '../../../../prefab';

/** The hero who has beaten the player, in cold light. */
const figure = node({ at: [0, 104] })
  .with('Skeleton')
  .with('SkeletonComponent');
const hero = label({ style: 'name', fontSize: 28 });
const amount = label({ style: 'power' });
const [power, damage] = [
  label({ text: '战力', style: 'light', fontSize: 22 }),
  label({ text: '伤害', style: 'light', fontSize: 22, hidden: true }),
];
const panel = node({ name: 'panel' });
const kills = node({ name: 'kills', at: [200, 470] });

const root = screen(
  image('ui/duel/img/light_lost', { name: 'light', at: [0, 330] }),
  figure,
  image('ui/duel/img/ribbon_lost', { name: 'ribbon', at: [0, 14] }),
  image('ui/common/img/word_lost', { name: 'word', at: [0, 22] }),
  sideBySide({ name: 'best', at: [0, -66], gap: 14 }, [hero, power, damage, amount]),
  panel,
  kills,
);
root.with('EntitySettingComp', { maskOpen: true, maskColor: color(`${night.veil}D2`) });
root.with('StateView', states({ of: power, shown: [true, false] }, { of: damage, shown: [false, true] }));
root.with('BattleRetComp', { parentNode: panel });

export default root.with('ShareLostComp', {
  lbHero: hero,
  lbHurt: amount,
  sk0: [figure],
  parentNode: panel,
  hitNode: kills,
});
