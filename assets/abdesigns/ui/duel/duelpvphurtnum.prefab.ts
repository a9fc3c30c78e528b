import { image, label } from '../../../kit';
import { coral, ink } from '../../../kit/colours';
import { clip, node } from '../../../prefab';

const style = (colour: string) => ({ size: 55, colour, font: 'number', outline: [ink, 10] }) as const;

/** One loss at a time: large. */
export default node({}, [
  node({ name: 'Node1' }, [
    label({ name: 'RedLabel', style: style(coral.light) }),
    label({ name: 'YellowLabel', style: style('#FFFFFF') }),
  ]),
  image('ui/duel/skillDec/zd_icon_crlt', { name: 'Node', at: [0, 58] }),
]).with('ClipPlayer', { clips: [clip('ui/duel/anim/pvpduelhurtnum')] });
