/** Data about an event of the game: usually the player's record, or the known part of it */
export type PointData = Record<string, any>;

/** Receives a code (0 for success) and the whole answer as JSON text. */
export type AgentHandler = (code: number, answer: string) => void;

/** A payment: the product, its price, and the player who pays */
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
  /** The order id once more, for platforms that return only this field */
  custom?: string;
  /** Units of the price per yuan */
  exchange?: number;
  /** The product's id on the platform */
  linkId?: string;
  /** Server time in milliseconds */
  time: number;
}

/** What a platform reports while it loads and shows an advertisement */
export interface ADAnswer {
  code?: number;
  msg?: string;
}

export type ADListener = (answer: ADAnswer) => void;

export interface ADRequest {
  adType: number;
}

/**
 * A platform, as the game sees it. Answers are JSON texts whose `code` is 0 on success. Methods that a platform does
 * not offer are missing.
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
  /** Returns an empty value if the text was copied. */
  xCopy?(text: string): unknown;
  xMsgSecCheck?(text: string, sameText: string): Promise<unknown>;
  install?(path: string): void;
  clearup?(): void;
  setFrameRate?(rate: string): void;
  reStartGameProcess?(): void;
  expansionInterface?(task: string, argument: unknown): Promise<string>;
  checkPermissions?(data: string): Promise<string>;
}

/** An answer that contains only a code */
export const answerOf = (code: number): string => JSON.stringify({ code });
