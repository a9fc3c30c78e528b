import type { Texts } from '../content';

const texts: Texts = {
  7171001: '普通捐献',
  7171002: '中级捐献',
  7171003: '高级捐献',
};
export default texts;
