import { IncreSync } from '../../../src/base/IncreSync';
import { welcomeGift } from '../../../content/tables/friends';
import { MailDefine } from '../../../src/base/MailDefine';
import { MailId } from '../../../src/base/MailId';
import { PSC } from '../../../src/base/PSC';
import { SysDefine } from '../../../src/base/SysDefine';
import type { Asset } from '../../../src/base/tables';
import type { Rec } from '../../../src/net/schema/fields';
import { secondsNow } from '../../gameDay';
import type { GameServer } from '../../GameServer';
import { on, refuse } from '../../handlers';
import { afterEachRequest, everyMinute } from '../../moments';
import { once } from '../../once';
import { type Player, playerPart } from '../../Player';
import { Refused } from '../../refusals';
import { inMessages, syncedRecords } from '../../SyncedRecords';
import { hasReached } from '../../systems';
import { worldPart } from '../../World';
import { gain, rewardsOf } from '../../items/bag';

type Mail = Rec<'MailData'>;
/** A letter as it is sent, before a player gets it. */
type Post = Omit<Mail, 'emId' | 'v'>;

declare module '../../Player' {
  interface PlayerData {
    /** Number of the last letter to everybody that has reached the player. */
    lastLetter: number;
  }
}
declare module '../../World' {
  interface WorldData {
    /** Letters to everybody: each player gets them when he next comes. */
    letters: { last: number; posts: (Post & { number: number })[] };
  }
}

playerPart('lastLetter', () => 0);
worldPart('letters', () => ({ last: 0, posts: [] }));

/** A text of its own, or a row of the mail table with the values for its slots. */
type Words = { title: string; content: string } | { id: MailId; values?: readonly (string | number)[] };
export type Letter = Words & { reward?: readonly Asset[] };

export const EVERYBODY = 'everybody';

const mails = syncedRecords(IncreSync.Mail, PSC.IncrMail, 'mds', ({ emId }) => emId);

/**
 * Sends a letter to one player, or to everybody who plays, also to those who are away. Inhabitants get none. What is paid
 * by letters is paid once:
 *
 * ```ts
 * once(world, 'arena season', season, () => {
 *   for (const { playerId, rank } of ranking.page(people, 0, 100))
 *     sendMail(server, playerId, { id: MailId.M1005, values: [rank], reward: prizeOf(rank) });
 * });
 * ```
 */
export function sendMail(
  { ledger, players, world }: GameServer,
  to: number | typeof EVERYBODY,
  letter: Letter,
): void {
  const post = postOf(letter);
  if (to === EVERYBODY) {
    const { letters } = world.data;
    letters.posts = [...letters.posts.filter(isValid), { ...post, number: ++letters.last }];
    ledger.save(world);
    return;
  }
  const player = players.get(to);
  if (!player) return;
  deliver(player, [post]);
  ledger.save(player);
}

/**
 * Sends a letter with what a player has earned in a period, such as a week or an event, and not taken before its end. The
 * caller saves the player, because the same change begins the next period. `name` says what the rewards are from.
 */
export function sendLeftovers(player: Player, name: string, reward: readonly Asset[]): void {
  if (reward.length > 0) deliver(player, [postOf({ id: MailId.M1003, values: [name], reward })]);
}

function postOf(letter: Letter): Post {
  const words =
    'id' in letter
      ? { id: letter.id, title: slotsOf(letter.values), content: slotsOf(letter.values) }
      : { id: 0, title: letter.title, content: letter.content };
  const state = { getAttach: 0, readStatus: 0, important: 0, sendTime: secondsNow() };
  return { ...words, ...state, attachment: rewardsOf(letter.reward ?? []) };
}

const slotsOf = (param: readonly (string | number)[] = []): string => JSON.stringify({ param });

const isValid = ({ sendTime }: Post): boolean => sendTime + MailDefine.ValidityTime > secondsNow();

function deliver(player: Player, posts: readonly Post[]): void {
  const arrived = posts.map((post) => mails.put(player, { ...post, emId: mails.nextVersion(player) }));
  for (const mds of inMessages(arrived)) player.push(PSC.MailPush, { mds });
}

everyMinute((player, { world }) => {
  const { last, posts } = world.data.letters;
  const { data, createdAt } = player;
  if (data.lastLetter < last) {
    const isNew = (post: Post & { number: number }): boolean =>
      post.number > data.lastLetter && post.sendTime >= createdAt && isValid(post);
    deliver(
      player,
      posts.filter(isNew).map(({ number: _number, ...post }) => post),
    );
    data.lastLetter = last;
  }
  const gone = mails.all(player).filter((mail) => !isValid(mail));
  if (gone.length > 0) player.push(PSC.MailDelAllRead, { deleted: remove(player, gone) });
});

/** The first letter lies in the mailbox when the mailbox opens. */
afterEachRequest((player, server) => {
  if (!hasReached(player, SysDefine.S9)) return;
  once(player, 'welcome', 1, () => sendMail(server, player.id, { id: MailId.M1001, reward: welcomeGift }));
});

// ---------------------------------------------------------------- what the player does with them

const hasReward = ({ attachment, getAttach }: Mail): boolean =>
  Boolean(attachment?.length) && getAttach === 0;
const statusOf = ({ emId, readStatus, getAttach, v }: Mail) => ({ emId, readStatus, getAttach, v });

function find(player: Player, emId: number): Mail {
  const mail = mails.get(player, emId);
  if (!mail) refuse();
  return mail;
}

function remove(player: Player, gone: readonly Mail[]): number[] {
  return gone.map(({ emId }) => {
    mails.remove(player, emId);
    return emId;
  });
}

/** Gives the player what lies in letters. */
const takeOut = (player: Player, letters: readonly Mail[]) =>
  gain(
    player,
    letters.flatMap(({ attachment }) =>
      (attachment ?? []).map(({ proId, subId, num, param }): Asset => [proId, subId, num, param]),
    ),
  );

on(PSC.MailRead, (player, { emId }) => ({
  ms: statusOf(mails.put(player, { ...find(player, emId), readStatus: 1 })),
}));

on(PSC.MailGetReward, (player, { emId }) => {
  const mail = find(player, emId);
  if (!hasReward(mail)) refuse(Refused.claimed);
  return { ms: statusOf(mails.put(player, { ...mail, getAttach: 1 })), rewards: takeOut(player, [mail]) };
});

/** Taking all rewards at once also marks their letters as read. */
on(PSC.MailGetAllReward, (player) => {
  const full = mails.all(player).filter(hasReward);
  const mss = full.map((mail) => statusOf(mails.put(player, { ...mail, getAttach: 1, readStatus: 1 })));
  return { mss, rewards: takeOut(player, full) };
});

on(PSC.MailAllRead, (player) => {
  const unread = mails.all(player).filter(({ readStatus }) => readStatus === 0);
  return { mss: unread.map((mail) => statusOf(mails.put(player, { ...mail, readStatus: 1 }))) };
});

/** Deletes all read letters, except those with a reward that was not taken. */
on(PSC.MailDelAllRead, (player) => ({
  deleted: remove(
    player,
    mails.all(player).filter((mail) => mail.readStatus === 1 && !hasReward(mail)),
  ),
}));
