import type { ClipPlayer } from '../../../src/engine';
import { clip, type Handle, node } from '../../prefab';
import { image } from './image';

const LIGHTS = 'ui/tysys/animSelect';

/** Lights up a cell or a piece: for a merge, or as long as a finger is on it. Its side is 100, as that of a cell. */
export const selection = (tint = '#FFF3B0'): Handle<ClipPlayer> =>
  node({ size: [100, 100], hidden: true }, [image(`${LIGHTS}/ring`, { name: 'ring', tint })]).with(
    'ClipPlayer',
    {
      clips: [clip(`${LIGHTS}/merged`), clip(`${LIGHTS}/touched`)],
    },
  );
