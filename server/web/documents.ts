import { agreement, privacy } from '../../content/agreements';
import { healthNotice, notices } from '../../content/notices';

/** Where the page finds this server: its host and port as the page sees them. */
export interface Address {
  host: string;
  /** Empty for the usual port, which is another one over HTTPS. */
  port: number | '';
}

/** Without a scheme, so that a page that was loaded over HTTPS asks over HTTPS, too. */
export const originOf = ({ host, port }: Address): string => `//${host}:${port}`;

/** The one game server that the list offers. */
const SERVER_ID = 1;
export const SERVER_NAME = '青溪镇';
/** 3 stands for a server that runs well. */
const RUNNING = 3;

const gameConfiguration = (server: Address) => ({
  versionConfig: { verName: '1.1', verCode: 19 },
  gameConfig: {
    agreeUrl: `${originOf(server)}/agreement`,
    secretUrl: `${originOf(server)}/privacy`,
    health: healthNotice,
  },
});

const serverList = ({ host, port }: Address, isMiniGame: number) => ({
  serverList: [
    {
      id: SERVER_ID,
      name: SERVER_NAME,
      host,
      port,
      status: RUNNING,
      priority: 1,
      recommend: 1,
      showVerCode: 0,
      entryVercode: 0,
      serverTypeName: '本地',
      serverType: 1,
      isMiniGame,
    },
  ],
});

/** The built page of a notice, which brings the game's fonts along; relative to the game's own page. */
export const noticePage = (index: number): string => `notices/${index + 1}.html`;

/** Notices that never end. Platforms that can show pages use `url`, all others the text in `bbCode`. */
const noticeList = notices.map(({ title, lines }, i) => ({
  title,
  startTime: 0,
  endTime: Number.MAX_SAFE_INTEGER,
  bbCode: lines.join('\n\n'),
  url: noticePage(i),
}));

/** Where pages look for the documents if nobody has told them another place. */
const ROOT = /^\/test\/configCenter(?=\/)/;

/** The configuration documents that a client asks for before it connects, by path. */
export function documentAt(address: string, server: Address, firstGame = 0): object | null {
  const path = address.replace(ROOT, '');
  if (/^\/config\/\d+\/\w+\.json$/.test(path)) return gameConfiguration(server);
  if (/^\/server\/\d+\/\w+\.json$/.test(path)) return serverList(server, firstGame);
  if (path === '/agreement') return { ua: agreement };
  if (path === '/privacy') return { ua: privacy };
  if (/^\/notice\/\d+\/config\/\d+-\w+\.json$/.test(path)) return { noticeList };
  return null;
}
