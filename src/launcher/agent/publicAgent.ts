import { page, type PublisherSDK } from '../page';
import { type AgentHandler, answerOf, type IAgent, type PointData } from './IAgent';
import { payInfoOf } from './payInfoOf';
import { loadFeature } from './loadFeature';

const GAME_PARAMETERS = '?pk_game=qorvat&pk_sn=maltesk_h5&pk_sv=2.0&pk_ssv=V1_0';
const CANCELLED = -1000;
const FAILED = -2000;

/** The callers that wait for an answer of the publisher. A new operation replaces the previous one of its kind. */
let initDone: ((answer: string) => void) | null = null;
let loginDone: AgentHandler | null = null;
let payDone: AgentHandler | null = null;

const sdk = (): PublisherSDK => page.pelkaH5SDK!;

/** Adapts the publisher's interface for web games to the game's own. */
export const publicAgent: IAgent & { callback(code: number, message: unknown): void } = {
  callback(code, message) {
    const codes = sdk().code;
    if (code === codes.INIT_SUCCESS) endInit(0);
    else if (code === codes.INIT_FAIL) endInit(-1);
    else if (code === codes.LOGIN_SUCCESS) endLogin(JSON.stringify(message));
    else if (code === codes.LOGOUT_SUCCESS) page.login?.();
    else if (code === codes.PAY_SUCCESS) endPayment(0);
    else if (code === codes.PAY_CANCEL) endPayment(CANCELLED);
    else if (code === codes.PAY_FAIL) endPayment(FAILED);
  },
  async init() {
    if (!location.hash.includes('pk_game')) location.hash += GAME_PARAMETERS;
    await loadScript(`${page.CFGConfig?.publisherSDK ?? ''}?${Date.now()}`);
    return new Promise((resolve) => {
      initDone = resolve;
      sdk().init(publicAgent.callback);
    });
  },
  login(done, data) {
    loginDone = done;
    sdk().login(data);
  },
  openAccount() {
    if (sdk().hasSwitchAccount()) sdk().switchAccount();
  },
  recharge(done, record) {
    payDone = done;
    sdk().pay(payInfoOf(record));
  },
  submit(record) {
    sdk().submitData(record.submitType, roleInfoOf(record));
  },
  loadSubPackage: (_request, progress) => loadFeature(progress),
  openAD: async () => answerOf(0),
};

function endInit(code: number): void {
  const done = initDone;
  initDone = null;
  done?.(answerOf(code));
}

function endLogin(account: string): void {
  const done = loginDone;
  loginDone = null;
  done?.(0, account);
}

function endPayment(code: number): void {
  const done = payDone;
  payDone = null;
  done?.(code, answerOf(code));
}

function loadScript(address: string): Promise<void> {
  return new Promise((resolve, reject) => {
    const script = document.createElement('script');
    script.src = address;
    script.onload = () => resolve();
    script.onerror = () => reject(new Error('the publisher did not answer'));
    document.head.append(script);
  });
}

function roleInfoOf(record: PointData): object {
  return {
    roleId: record.playerId,
    roleName: record.nickName,
    roleLevel: record.level,
    roleSex: 0,
    serverId: record.sid,
    serverName: record.sname,
    roleCTime: record.roleCTime,
    partyName: '',
    roleType: '',
    roleChangeTime: record.time,
    vipLevel: record.vipLevel,
    diamond: record.diamond,
    moneyType: '',
    custom: '',
    isNew: record.isNew,
    score: record.power,
    roleLevelReborn: 0,
    isFinishNewComer: record.isFinishGuide,
    partyId: '0',
    checkPointId: record.passId,
    checkPointName: record.passName,
    checkPointResult: record.result,
    professionId: 0,
    professionName: '无',
  };
}
