import { image, label, SCREENS } from '../../../kit';
import { clip, node } from '../../../prefab';

/* The power of both sides, on the upper edge of the board. */

const CLIPS = [clip('ui/sanxiao/anim/powerPop'), clip('ui/sanxiao/anim/powerShake')];

function side(own: boolean) {
  const way = own ? 1 : -1;
  const [outer, inner] = own ? (['left', 'right'] as const) : (['right', 'left'] as const);
  const power = label({
    name: 'Label',
    text: own ? '0' : '',
    style: 'number',
    // `UIBattleTitle` gives the player's number this colour when it has shaken.
    colour: own ? '#F8FF8D' : '#FFFFFF',
    fontSize: 32,
    align: outer,
    at: [-106 * way, 3],
  });
  const name = label({
    text: own ? '我方' : '敌方',
    style: 'name',
    fontSize: 22,
    align: inner,
    at: [106 * way, 0],
  });
  const plate = image(`${SCREENS}/side_${own ? 'own' : 'enemy'}`, { at: [-194 * way, 0] }).add(power, name);
  return plate.with('ClipPlayer', { clips: CLIPS }).with('xiaoXiao/UIBattleTitle', { battleLabel: power });
}

const battleSelf = side(true);
const battleEnemy = side(false);
const timeIcon = image(`${SCREENS}/timed`, { at: [-64, 0] });
const showTime = label({ text: '00:00', style: 'number', fontSize: 34, align: 'left', at: [-34, 2] });
const timeNode = image(`${SCREENS}/side_enemy`, { name: 'time', at: [194, 0], hidden: true }).add(
  timeIcon,
  showTime,
);

export default node({ size: [720, 64] }, [battleSelf, battleEnemy, timeNode]).with('xiaoXiao/UIBattleNode', {
  battleEnemy,
  battleSelf,
  timeNode: timeNode.node,
  showTime,
  timeIcon,
});
