import { missing } from '../../framework/hub/neighbours';

/** Gives whether the player has earned the reward. */
type ShowAD = (id: number, showTip: boolean, confirmTicket: boolean) => Promise<boolean>;

const noAD: ShowAD = async () => {
  missing('the advertisement');
  return false;
};

export const ADHelper: { readonly open: ShowAD; readonly openByTicket: ShowAD } = {
  open: noAD,
  openByTicket: noAD,
};
