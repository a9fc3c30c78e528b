import { animation } from '../../../animation';

const rise = (from: number, at: number, to: number) => ({
  y: [
    [0, from],
    [at, from],
    [0.9, to, 'quadOut'],
  ] as [number, number, 'quadOut'?][],
  opacity: [
    [0, 0],
    [at, 0],
    [at + 0.1, 255],
    [0.7, 255],
    [0.9, 0],
  ] as [number, number][],
});

/** Hearts rise from the chick after it has been fed. */
export default animation(0.9, {
  left: rise(0, 0.05, 150),
  middle: rise(20, 0.15, 190),
  right: rise(0, 0.25, 150),
});
