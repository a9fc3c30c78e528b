import type { SceneNode } from '../../../src/engine';
import { clip, type Handle, node } from '../../prefab';
import { image, SCREENS } from './image';

/** Pulsing golden light around an item; `tint` is multiplied with the gold. */
export function itemLight(tint = '#FFFFFF'): Handle<SceneNode> {
  const light = node({ size: [116, 116] }, [image(`${SCREENS}/glint`, { name: 'light', tint })]);
  light.with('ClipPlayer', { clips: [clip('animcell/UI_DJK/swell')], autoPlay: true });
  return light;
}
