import { label, reward, screen, sideBySide, states } from '../../../../kit';
import { night } from '../../../../kit/colours';
import { clip, color, node } from '../../../../prefab';

/** The best hero cheers on the ribbon; what the battle brings lies below. */
const figure = node({ at: [0, 70] })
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

const ui = reward({ word: 'won', height: 500, prize: node({ name: 'prize', at: [0, 0] }, [figure]) }, [
  sideBySide({ name: 'best', at: [0, 158], gap: 14 }, [hero, power, damage, amount]),
  panel,
  kills,
]);
ui.child('head/rays').with('ClipPlayer', { clips: [clip('ui/reward/rays')], autoPlay: true });
ui.with('ClipPlayer', { clips: [clip('ui/reward/rewardOpen')], autoPlay: true });

const root = screen(ui);
root.with('EntitySettingComp', { maskOpen: true, maskColor: color(`${night.veil}C0`) });
root.with('StateView', states({ of: power, shown: [true, false] }, { of: damage, shown: [false, true] }));
root.with('BattleRetComp', { parentNode: panel });

export default root.with('ShareWinComp', {
  lbHero: hero,
  lbHurt: amount,
  sk0: [figure],
  parentNode: panel,
  hitNode: kills,
});
