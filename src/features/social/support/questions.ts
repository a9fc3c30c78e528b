import { GameCFG } from '../../../launcher/GameCFG';
import { Http } from '../../../launcher/Http';
import { GameModel } from '../../../models/GameModel';
import { formOf } from '../me/formOf';
import { withKey } from '../me/withKey';

/** A question of the player, as the customer service returns it. */
export interface Question {
  qid: number | string;
  /** 0 before there is an answer. */
  status: number;
  /** 1 to 5 stars, -1 before the player has rated the answer. */
  score: number;
  /** The times as texts. */
  postTime: string;
  replyTime: string;
  question: string;
  answer: string;
  type: number;
}

interface ServiceReply {
  code: number;
}

const PATIENCE = 10_000;
const post = async (address: string, form = ''): Promise<ServiceReply> =>
  (await Http.post(withKey(address), form, true, PATIENCE)) as ServiceReply;

/** Loads the player's questions. Like all functions here, rejects when the service doesn't answer. */
export async function loadQuestions(): Promise<Question[]> {
  const address = `${GameCFG.getKeFuQuestionListUrl()}${GameModel.inst.MRole.playerId}/1`;
  const reply = await Http.get(withKey(address), true, PATIENCE);
  return (reply as { data?: { content?: Question[] } }).data?.content ?? [];
}

export function postQuestion(text: string, type: number, category: string): Promise<ServiceReply> {
  const { MRole, MVip } = GameModel.inst;
  const form = formOf({
    qd: GameCFG.creativeId,
    question: text.replace(/[\r\n]/g, ' '),
    type,
    nag: category,
    vip: MVip.vipLv,
    userid: MRole.playerId,
    info: 'web',
    playerName: MRole.username,
  });
  return post(GameCFG.getKeFuQuestionPostUrl(), form);
}

export const rateAnswer = ({ qid }: Question, stars: number): Promise<ServiceReply> =>
  post(`${GameCFG.getKeFuQuestionScoreUrl()}${qid}/${stars}`);
