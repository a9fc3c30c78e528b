/** The functions and types that pictures are written with. */
export { define } from './definitions';
export { type Picture, picture, type Sides } from './Picture';
export {
  blur,
  box,
  clip,
  disc,
  fade,
  fadeAcross,
  fadeBetween,
  glow,
  group,
  line,
  outline,
  oval,
  path,
  pattern,
  type Stop,
} from './shapes';
export { each, type Sheet, sheet } from './sheet';
