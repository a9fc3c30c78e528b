import type { MLineChapterRow } from '../../base/tables';
import { format } from '../../framework/common/format';
import { PathDefine } from '../../framework/loader/PathDefine';

/** The path of the picture behind a chapter's map. */
export const landOf = ({ bg }: MLineChapterRow): string => format(PathDefine.bigBg, bg);
