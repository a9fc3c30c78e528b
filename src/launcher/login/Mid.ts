/** The launch's own events. */
export enum Mid {
  /** The player picked a server. */
  CheckSelServer,
  /** The agent asks for an account name. */
  OpenDefaultAccout,
  UpdateDownload,
  /** A step of the start has ended; passes the text for the next step, if there is one. */
  Load_MsgAndProVal,
  Load_Full,
  /** A text beside the progress. */
  Load_Msg,
  LoadingDestroy,
  ShowErrDialog,
}

/** The values that each event passes to its handlers */
export interface MidEvents {
  [Mid.CheckSelServer]: [];
  [Mid.OpenDefaultAccout]: [done: (code: number, account: string) => void];
  /** Bundle updates consist of several steps. */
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
