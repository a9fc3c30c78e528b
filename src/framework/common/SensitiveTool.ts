import { managers } from '../managers';
import { Strings } from './Strings';
import { TextLanguage } from './TextLanguage';

const REFUSED = -1;
const NO_CHECK = -2;

/** The answer of the word filter. */
interface FilterReply {
  code?: number;
  /** `is`: the text contains forbidden words. `msg`: the text with these words masked. */
  data?: { is: boolean; msg: string };
}

type Verdict = [ok: boolean, text: string];

/** Checks what a player writes for others to read. */
export class SensitiveTool {
  /**
   * Whether the text may be used, and the text to use. Rejects when the filter cannot be reached. With `showTip`, the
   * player reads why his text is not used.
   */
  static async strFilter(text: string, showTip = true): Promise<Verdict> {
    const { Agent, MainMgr } = managers;
    const asksPlatform = Agent.getSwitch('msgCheck') && MainMgr.getInstance().loginData.isShenhe();
    return asksPlatform ? askPlatform(text, showTip) : askFilter(text, showTip);
  }
}

async function askPlatform(text: string, showTip: boolean): Promise<Verdict> {
  const answer = await managers.Agent.xMsgSecCheck(text, text);
  if (answer === REFUSED && showTip) tell(Strings.s100020);
  return answer === REFUSED || answer === NO_CHECK ? [false, ''] : [true, text];
}

async function askFilter(text: string, showTip: boolean): Promise<Verdict> {
  const form = new URLSearchParams({ msg: text }).toString();
  const reply = await managers.Http.post(managers.GameCFG.getRoleNamefilterUrl(), form).catch((error) => {
    if (showTip) tell(Strings.s3130007);
    throw error;
  });
  const { code, data } = (reply ?? {}) as FilterReply;
  const checked = code === 0 ? data : undefined;
  if (checked?.is === false) return [true, checked.msg];
  if (showTip) tell(Strings.s100020);
  return [false, checked?.msg ?? ''];
}

const tell = (textId: number): void => managers.Global.showTip(TextLanguage.getText(textId));
