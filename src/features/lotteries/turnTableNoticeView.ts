/** The notices of both lotteries look the same. */
export { GoddessNoticeView as turnTableNoticeView } from './GoddessNoticeView';
