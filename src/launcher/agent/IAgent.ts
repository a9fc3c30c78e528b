/** A moment of the game: most often the player's record, or what is known of it. */
export type PointData = Record<string, any>;

/** Gets a code, 0 for success, and the whole answer as JSON text. */
export type AgentHandler = (code: number, answer: string) => void;

/** What is paid for, and by whom. */
export interface PayRecord {
  sid: number;
  sname: string;
  playerId: number;
  openId: string;
  nickName: string;
  level: number;
  /** In yuan. */
  Amount: number;
  productId: string | number;
  productName: string;
  productDesc?: string;
  cpChannel: string;
  orderId: string;
  /** The order again, for platforms that hand back just this. */
  custom?: string;
  /** Units of the price in a yuan. */
  exchange?: number;
  /** The product as the platform knows it. */
  linkId?: string;
  /** Of the server, in milliseconds. */
  time: number;
}

/** What an advertisement says while it is on its way. */
export interface ADAnswer {
  code?: number;
  msg?: string;
}

export type ADListener = (answer: ADAnswer) => void;

export interface ADRequest {
  adType: number;
}

/**
 * A platform, as the game asks things of it. Answers are JSON texts whose `code` is 0 on success. What a platform does
 * not offer is left out.
 */
export interface IAgent {
  init(request: object): Promise<string>;
  login(done: AgentHandler, data?: object): void;
  openAccount(done: AgentHandler, data?: object): void;
  recharge(done: AgentHandler, record: PayRecord): void;
  submit(record: PointData): void;
  /** False when the code could not be loaded. */
  loadSubPackage(request: { subscripts: readonly string[] }, progress: () => void): Promise<unknown>;
  openAD(request: ADRequest, opened: ADListener, loaded: ADListener, failed: ADListener): Promise<string>;
  initAD?(ids: object): void;
  /** The platform's own switches, as JSON text. */
  initSwitch?(): Promise<string>;
  vibrateShort?(): void;
  gc?(): void;
  share?(text: string): Promise<unknown>;
  onBeShareListener?(listener: (() => void) | null): void;
  /** Gives nothing when the text was copied. */
  xCopy?(text: string): unknown;
  xMsgSecCheck?(text: string, sameText: string): Promise<unknown>;
  install?(path: string): void;
  clearup?(): void;
  setFrameRate?(rate: string): void;
  reStartGameProcess?(): void;
  expansionInterface?(task: string, argument: unknown): Promise<string>;
  checkPermissions?(data: string): Promise<string>;
}

/** An answer that says no more than its code. */
export const answerOf = (code: number): string => JSON.stringify({ code });
