/** The launch's own events. */
export enum Mid {
  /** The player picked a server. */
  CheckSelServer,
  /** The agent asks for an account name. */
  OpenDefaultAccout,
  UpdateDownload,
  /** One more step of the start is done; with the text for the next, if any. */
  Load_MsgAndProVal,
  Load_Full,
  /** A text beside the progress. */
  Load_Msg,
  LoadingDestroy,
  ShowErrDialog,
}

/** What each event hands over. */
export interface MidEvents {
  [Mid.CheckSelServer]: [];
  [Mid.OpenDefaultAccout]: [done: (code: number, account: string) => void];
  /** Bundle updates come in steps. */
  [Mid.UpdateDownload]: [
    text: string,
    suffix: string,
    done: number,
    total: number,
    step?: number,
    steps?: number,
  ];
  [Mid.Load_MsgAndProVal]: [text?: string];
  [Mid.Load_Full]: [];
  [Mid.Load_Msg]: [text: string];
  [Mid.LoadingDestroy]: [];
  [Mid.ShowErrDialog]: [text: string, retry: () => void, mayCancel?: boolean, cancel?: () => void];
}
