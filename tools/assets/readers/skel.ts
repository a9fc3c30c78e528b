import type { SkeletonSource } from '../../../assets/sources';
import type { Reader } from '../Made';
import { read as readPictures } from './art';

export const read: Reader = ({ skeleton, parts }: SkeletonSource, path) => {
  const names = Object.keys(parts);
  const frames = names.map((name) => [name, { $: ['SpriteFrame', `${path}/${name}/spriteFrame`] }]);
  // a figure comes alone: its parts share no page with others
  const pictures = names.map((name) => [name, { ...parts[name]!, apart: true }]);
  return {
    data: { skeleton, parts: Object.fromEntries(frames) },
    ...readPictures(Object.fromEntries(pictures)),
  };
};
