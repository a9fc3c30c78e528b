import type { LoadInfo } from '../framework/loader/LoadMgr';
import type { XiaoInput } from './board/XDefine';

/** What the board screen needs; with the flag also the pictures of the line-up. */
export function getXiaoNeedLoadRes(_input: XiaoInput, _withHeroes = false): LoadInfo[] {
  return [];
}
