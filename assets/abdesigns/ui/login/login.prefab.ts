import {
  atBottom,
  atTop,
  button,
  checkBox,
  image,
  label,
  labelOf,
  notice,
  screen,
  sides,
  sideBySide,
  touchable,
} from '../../../kit';
import { type AnyHandle, node } from '../../../prefab';

/** The login screen: account, server and the button to start. */
const bgSp = image('resources/bg/img_loading_bg');
const logoSp = image('resources/bg/logo1');

const caption = (x: number) => label({ style: 'light', align: 'left', fontSize: 22, at: [x, 0] });
/** A dark line that shows the current choice and can be tapped to change it. */
const choice = (y: number, content: readonly AnyHandle[]) =>
  touchable({ at: [0, y], size: [480, 64] }, notice([480, 60]), ...content);

const [accountLb, switchLb, placeLb, chooseLb] = [caption(-214), caption(86), caption(-214), caption(86)];
const lbLoginST = label({ style: 'name', fontSize: 24, align: 'left', at: [-110, 0] });
const serverLb = label({ style: 'name', fontSize: 24, align: 'left', at: [-80, 0], size: [160, 34] });
const statusSp = image('resources/common/img3/dl_icon_green', { at: [-98, 0] });
const btnAccount = choice(164, [accountLb, lbLoginST, switchLb]);
const btnServer = choice(74, [placeLb, statusSp, serverLb, chooseLb]);

const btnStart = button('yellow', { size: 'large', width: 320, at: [0, -28] });
const toAgree = checkBox('', { at: [-230, -108] });
const rtAgree = node({ at: [20, -108] }).with('RichText', {
  text: '<color=#FFF6DC><on click="agree">我已经阅读并同意</on></color><color=#FFDB6B><on click="openAgree">用户协议</on></color><color=#FFF6DC>和</color><color=#FFDB6B><on click="openSecret">隐私政策</on></color>',
  fontSize: 22,
});
rtAgree.with('AgreeListener', { box: toAgree });
const lbHealth = label({ style: 'light', fontSize: 20, at: [0, -164], size: [690, 54] });
const lbBanhao = label({ style: 'light', fontSize: 20, at: [0, -206], size: [690, 28] });
const verLb = label({ style: 'light', fontSize: 20, align: 'right', at: [344, -238] });
const foot = node({ size: [720, 520] }, [
  btnAccount,
  btnServer,
  btnStart,
  toAgree,
  rtAgree,
  lbHealth,
  lbBanhao,
  verLb,
]);

const small = (text = '', at?: readonly [number, number]) =>
  button('blue', { text, size: 'small', width: 150, at });
// in the sky on both sides of the palace
const btnNotice = small('公告', [-269, 0]);
const btnAgeTips = small('适龄提示', [269, 0]);
const btnClear = small('清除缓存', [269, -84]);
const services = node({ size: [720, 72] }, [btnNotice, btnAgeTips, btnClear]);

// buttons for developers, small in the corner
const btnSDK = small();
const btnGm = small('关闭gm');
const btnGuide = small();
const tools = node({ at: [-204, 0], scale: 0.6, size: [482, 72] }, [
  sideBySide({}, [btnSDK, btnGm, btnGuide]),
]);

export default screen(
  sides(),
  bgSp,
  atTop(logoSp, 20),
  atTop(services, 196),
  atBottom(foot, 24),
  atBottom(tools, 8),
).with('LoginUI', {
  btnStart,
  btnServer,
  btnAccount,
  btnNotice,
  btnClear,
  btnAgeTips,
  btnSDK,
  btnGm,
  btnGuide,
  startLb: labelOf(btnStart),
  serverLb,
  verLb,
  lbHealth,
  lbBanhao,
  lbLoginST,
  txSDK: labelOf(btnSDK),
  gmLb: labelOf(btnGm),
  guideBtnLb: labelOf(btnGuide),
  lbs: [accountLb, switchLb, placeLb, chooseLb],
  statusSp,
  bgSp,
  logoSp,
  toAgree,
  rtAgree,
  DebugBtns: [btnSDK, btnGm, btnGuide],
});
