/* The pages of the login screen's notices. The build loads this module again after each change. */
import { notices } from '../../content/notices';
import { noticePage } from '../../server/web/documents';

interface NoticePage {
  readonly path: string;
  readonly text: string;
  /** Returns the document with these CSS rules for its fonts. */
  readonly document: (fonts: string) => string;
}

const STYLE = 'body{margin:0;padding:8px 12px;font:18px/1.8 "Noto Sans SC",sans-serif;color:#4C5561}';

export const noticePages = (): NoticePage[] =>
  notices.map(({ lines }, i) => ({
    path: noticePage(i),
    text: lines.join(''),
    document: (fonts) =>
      `<!doctype html><html lang="zh-CN"><meta charset="utf-8"><style>${fonts}${STYLE}</style>${lines.map((line) => `<p>${line}</p>`).join('')}`,
  }));
