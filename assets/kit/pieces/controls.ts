import type { ArrowsComp } from '../../../src/ui/controls/ArrowsComp';
import type { CountDownComp } from '../../../src/ui/controls/CountDownComp';
import type { LockBtnComp } from '../../../src/ui/controls/LockBtnComp';
import { type Handle, node } from '../../prefab';
import { TOUCH } from '../measures';
import { image, type ImageOptions, SCREENS } from './image';
import { label, type LabelOptions } from './text';
import { PRESS_SCALE, touchable } from './touch';

type Place = Pick<ImageOptions, 'at' | 'name'>;

/** Buttons to the previous and to the next entry, at both ends of a line. */
export function arrows({ width = 688, ...place }: Place & { width?: number } = {}): Handle<ArrowsComp> {
  const x = (width - TOUCH) / 2;
  const leftArrow = touchable({ name: 'leftArrow', at: [-x, 0] }, image(`${SCREENS}/round_previous`));
  const rightArrow = touchable({ name: 'rightArrow', at: [x, 0] }, image(`${SCREENS}/round_next`));
  const frame = node({ ...place, size: [width, TOUCH] }, [leftArrow, rightArrow]);
  return frame.with('ArrowsComp', { leftArrow, rightArrow });
}

/** A padlock that a tap locks or unlocks. */
export function lockButton(place: Place = {}): Handle<LockBtnComp> {
  const size = [48, 48] as const;
  const lock = image('ui/common/img3/cm_icon_suo2', { ...place, size });
  lock.with('Button', { pressScale: PRESS_SCALE });
  lock.with('ClickScale', { rectW: TOUCH - size[0], rectH: TOUCH - size[1] });
  return lock.with('LockBtnComp');
}

/** A time that counts down. */
export function countDown(options: LabelOptions = {}): Handle<CountDownComp> {
  const lbTime = label({ text: '00:00:00', style: 'sum', ...options });
  return lbTime.with('CountDownComp', { lbTime });
}
