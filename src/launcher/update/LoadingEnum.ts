/** The steps of a start; the progress bar is full at the last one. */
export enum LoadingEnum {
  Config = 1,
  Proto,
  Login,
  RqAccoutInfo,
  Connect,
  CodeBefore,
  CodeLater,
  End = 27,
}
