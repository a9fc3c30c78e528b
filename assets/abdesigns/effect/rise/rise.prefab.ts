import { label, screen, sideBySide } from '../../../kit';
import { clip, node } from '../../../prefab';

/** A short message that rises and fades. */
const icon = node({ size: [44, 44] }).with('Sprite');
const txt = label({ style: 'name', fontSize: 32 });
const root = screen(sideBySide({ name: 'line', gap: 8 }, [icon, txt]));
root.with('EntitySettingComp', { isOcclusion: false, blockInputEvt: false });
root.with('ClipPlayer', { clips: [clip('effect/rise/fadeIn'), clip('effect/rise/fadeOut')] });

export default root.with('RiseView', { icon, txt });
