/* The pages of the login screen's notices. The build loads this module again after each change. */
import { notices } from '../../content/notices';
import { noticePage } from '../../server/web/documents';
import { rulesFor } from '../fonts/writeFonts';

interface NoticePage {
  readonly path: string;
  readonly document: string;
}

const STYLE = 'body{margin:0;padding:8px 12px;font:18px/1.8 "Noto Sans SC",sans-serif;color:#4C5561}';

export const noticePages = (): Promise<NoticePage[]> =>
  Promise.all(
    notices.map(async ({ lines }, i) => {
      const fonts = await rulesFor('Noto Sans SC', lines.join(''));
      const text = lines.map((line) => `<p>${line}</p>`).join('');
      return {
        path: noticePage(i),
        document: `<!doctype html><html lang="zh-CN"><meta charset="utf-8"><style>${fonts}${STYLE}</style>${text}`,
      };
    }),
  );
