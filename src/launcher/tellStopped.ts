import { dropFirstPicture } from './firstPicture';

const NO_GRAPHICS = '这个浏览器无法显示游戏画面（需要 WebGL）。请更新浏览器，或换一个浏览器再试。';
const NO_FILES = '游戏文件没有加载成功，请检查网络后重试。';

const hasGraphics = (): boolean => document.createElement('canvas').getContext('webgl2') !== null;

/** The game could not even begin: the page itself says why, and offers to try again. */
export function tellStopped(error: unknown): never {
  dropFirstPicture();
  const words = document.createElement('p');
  words.textContent = hasGraphics() ? NO_FILES : NO_GRAPHICS;
  const again = document.createElement('button');
  again.textContent = '重试';
  again.onclick = () => location.reload();
  again.style.cssText =
    'padding:12px 40px;border:0;border-radius:14px;background:#ffc93c;color:#6d3516;font:inherit';
  const box = document.createElement('div');
  box.id = 'stopped';
  box.style.cssText =
    'position:fixed;inset:0;display:grid;place-content:center;justify-items:center;gap:16px;padding:32px;' +
    'text-align:center;color:#fff6dc;background:#1b1030;font:18px/1.6 sans-serif';
  box.append(words, again);
  document.body.append(box);
  throw error;
}
