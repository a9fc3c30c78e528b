/** Together with `AREA`, the name of the folder that holds the texts. */
export const LANGUAGE = 'zh';
/** Also names the column of prices. */
export const AREA = 'CN';
export const CurrencySymbol = '￥';

// What this build was made of; shown to testers.
export const C_SVN = '';
export const CFG_SVN = '';
export const UPTIME = '';
export const VER = '';
