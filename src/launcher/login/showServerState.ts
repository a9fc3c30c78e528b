import type { Sprite } from '../../engine';
import { showImage } from '../view/showImage';
import { type ServerState, StatusSpDic } from './ServerEntry';

export function showServerState(sprite: Sprite, state: ServerState): void {
  void showImage(sprite, `assets/resources/common/img3/${StatusSpDic[state]}`);
}
