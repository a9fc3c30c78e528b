/** The lucky wheel uses the same list of notices as the goddess's cards. */
export { GoddessNoticeView as turnTableNoticeView } from './GoddessNoticeView';
