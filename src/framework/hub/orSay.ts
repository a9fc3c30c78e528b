import { Global } from './Global';

/** For the checks of screens: returns `isAllowed`, and shows the text when it is false. */
export function orSay(isAllowed: boolean, textId: number): boolean {
  if (!isAllowed) Global.showTipId(textId);
  return isAllowed;
}
