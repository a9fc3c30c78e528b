import { sheet } from '../../../../art';
import { titlePicture } from '../../../../kit/draw';

export default sheet({ dfjj_settle_win: titlePicture('胜利'), dfjj_settle_lose: titlePicture('失败') });
