import { image, label } from '../../../kit';
import { coral, ink } from '../../../kit/colours';
import { critLook } from '../../../kit/fight';
import { clip, node } from '../../../prefab';

const style = (colour: string) => ({ size: 55, colour, font: 'number', outline: [ink, 10] }) as const;

const ownNumber = label({ name: 'RedLabel', style: style(coral.light) });
const enemyNumber = label({ name: 'YellowLabel', style: style('#FFFFFF') });
const word = image('ui/duel/skillDec/zd_icon_crlt', { name: 'Node', at: [0, 58] });

/** A number of damage in PvP fights, large because only one is shown at a time. */
export default node({}, [node({ name: 'Node1' }, [ownNumber, enemyNumber]), word])
  .with('StateView', critLook(enemyNumber, word))
  .with('ClipPlayer', { clips: [clip('ui/duel/anim/pvpduelhurtnum')] });
