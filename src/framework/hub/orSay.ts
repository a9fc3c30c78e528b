import { Global } from './Global';

/** For the checks of screens: who is not let in reads why. */
export function orSay(isAllowed: boolean, textId: number): boolean {
  if (!isAllowed) Global.showTipId(textId);
  return isAllowed;
}
