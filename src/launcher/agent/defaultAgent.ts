import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { MainMgr } from '../login/MainMgr';
import { Mid } from '../login/Mid';
import { page } from '../page';
import { copyText } from './copyText';
import { answerOf, type IAgent } from './IAgent';
import { loadFeature } from './loadFeature';

const CANCELLED = -1000;
const SWITCHES = { msgCheck: false, vibrateShow: false, vibrateOpen: false, defaultFrame: 60 };

let onBeShared: (() => void) | null = null;

const askForAccount: IAgent['login'] = (done) => MainMgr.getInstance().emit(Mid.OpenDefaultAccout, done);

/** The agent for a game without a platform: accounts are names, and the game server decides about payments. */
export const defaultAgent: IAgent = {
  init: async () => answerOf(0),
  login: askForAccount,
  openAccount: askForAccount,
  recharge(done, { orderId, Amount, productName }) {
    const game = page.GameMgr!;
    let isPaying = false;
    game.sendMsgToCreater(SysDefine.Dialog, {
      title: `${productName} ${Amount}元`,
      content: '是否继续充值',
      isDoubleBtn: true,
      confirmBtnCb: () => {
        isPaying = true;
        void game
          .sendMsgToServer(PSC.Recharge, { orderId, rmb: Amount })
          .then(({ code }) => done(code, answerOf(code)));
      },
      // Also called after a tap beside the window, so that the order does not stay open.
      onCloseCb: () => {
        if (!isPaying) done(CANCELLED, answerOf(CANCELLED));
      },
    });
  },
  submit() {},
  loadSubPackage: (_request, progress) => loadFeature(progress),
  openAD: async () => answerOf(0),
  /** Copies a link that contains the player's id, for friends to follow. */
  async share(query) {
    const [here] = globalThis.location?.href.split(/[?#]/) ?? [];
    if (here && copyText(`${here}?${query.replace(/^&/, '')}`))
      page.GameMgr?.sendMsgToCreater(SysDefine.Dialog, { content: '邀请链接已复制，快发给好友吧！' });
    onBeShared?.();
  },
  onBeShareListener(listener) {
    onBeShared = listener;
  },
  xCopy: (text) => (copyText(text) ? '' : answerOf(-1)),
  reStartGameProcess() {
    location.reload();
  },
  setFrameRate() {},
  initSwitch: async () => JSON.stringify(SWITCHES),
};
