import { supportAnswers } from '../../../content/support';
import { MailId } from '../../../src/base/MailId';
import { LONGEST_QUESTION, QUESTIONS_A_DAY } from '../../../src/features/social/support/rules/questionLimits';
import { momentOfToday, secondsNow, today, UTC_OFFSET } from '../../gameDay';
import type { GameServer } from '../../GameServer';
import { everyMinute } from '../../moments';
import { neverAhead } from '../../neverAhead';
import { type Player, playerPart } from '../../Player';
import { onWeb } from '../../web/services';
import { sendMail } from './mail';

interface Question {
  qid: number;
  type: number;
  question: string;
  /** When the question was asked and answered, in seconds; `answered` is 0 before there is an answer. */
  asked: number;
  answered: number;
  /** -1 before the player has rated the answer. */
  score: number;
}

declare module '../../Player' {
  interface PlayerData {
    questions: { last: number; list: Question[] };
  }
}

playerPart('questions', () => ({ last: 0, list: [] }));
neverAhead(({ questions }) => questions.list, 'asked');

/** Question ids reserved for each player, so that an id tells whose question it is. */
const MOST = 10_000;
const KEPT = 30;
/** Seconds until somebody answers. */
const WAIT = 60;
/** Seconds in which the same question counts as a repeated request, whose answer was lost. */
const AGAIN = 30;

const Code = { done: 0, empty: 1, failed: 2, long: 3, tooMany: 4 };
const answerTo = ({ type }: Question): string => supportAnswers[type] ?? supportAnswers.at(-1)!;

const timeText = (seconds: number): string =>
  seconds ? new Date((seconds + UTC_OFFSET) * 1000).toISOString().slice(0, 16).replace('T', ' ') : '';

/** The game's customer service: it knows each player's own questions. */
onWeb('GET', /^\/question\/list\/\d+\/(\d+)\/1$/, ({ parts: [id], asking }) => {
  const player = asking(Number(id));
  const list = player ? [...player.data.questions.list].reverse() : [];
  const content = list.map((one) => ({
    qid: one.qid,
    type: one.type,
    question: one.question,
    postTime: timeText(one.asked),
    status: one.answered ? 1 : 0,
    answer: one.answered ? answerTo(one) : '',
    replyTime: timeText(one.answered),
    score: one.score,
  }));
  return { code: Code.done, data: { content } };
});

onWeb('POST', /^\/question\/post\/\d+$/, ({ form, asking }, { players }) => {
  const player = asking(Number(form.get('userid')));
  const question = (form.get('question') ?? '').trim();
  const type = Number(form.get('type'));
  if (!player || !(type in supportAnswers)) return { code: Code.failed };
  if (!question) return { code: Code.empty };
  if ([...question].length > LONGEST_QUESTION) return { code: Code.long };
  const { questions } = player.data;
  const { list } = questions;
  const now = momentOfToday();
  const isRepeated = list.some(
    (one) => one.question === question && one.type === type && now - one.asked <= AGAIN,
  );
  if (isRepeated) return { code: Code.done };
  if (list.filter(({ asked }) => asked >= today()).length >= QUESTIONS_A_DAY) return { code: Code.tooMany };
  const qid = player.id * MOST + ++questions.last;
  questions.list = [...list, { qid, type, question, asked: now, answered: 0, score: -1 }].slice(-KEPT);
  players.save(player);
  return { code: Code.done };
});

onWeb('POST', /^\/question\/score\/(\d+)\/([1-5])$/, ({ parts: [qid, stars], asking }, { players }) => {
  const player = asking(Math.floor(Number(qid) / MOST));
  const question = player?.data.questions.list.find((one) => one.qid === Number(qid));
  if (!player || !question?.answered) return { code: 1 };
  // The same rating once more is a repeated request.
  if (question.score !== -1) return { code: question.score === Number(stars) ? Code.done : Code.failed };
  question.score = Number(stars);
  players.save(player);
  return { code: Code.done };
});

function answerQuestions(player: Player, server: GameServer): void {
  const waiting = player.data.questions.list.filter(
    ({ asked, answered }) => answered === 0 && secondsNow() - asked >= WAIT,
  );
  for (const question of waiting) question.answered = secondsNow();
  if (waiting.length > 0) sendMail(server, player.id, { id: MailId.M1022 });
}
everyMinute(answerQuestions);
