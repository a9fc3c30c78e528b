import type { ClipPlayer } from '../../../src/engine';
import { clip, type Handle, node } from '../../prefab';
import { image } from './image';

const LIGHTS = 'ui/tysys/animSelect';

/** Lights up a cell or a piece while it merges or while a finger is on it. Like a cell it is 100 wide. */
export const selection = (tint = '#FFF3B0'): Handle<ClipPlayer> =>
  node({ size: [100, 100], hidden: true }, [image(`${LIGHTS}/ring`, { name: 'ring', tint })]).with(
    'ClipPlayer',
    {
      clips: [clip(`${LIGHTS}/merged`), clip(`${LIGHTS}/touched`)],
    },
  );
