import type { WarWorkShopRow } from '../../base/tables';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';

/** The special workshops have no level. */
export const levelText = ({ level }: WarWorkShopRow): string =>
  level ? `${level}${TextLanguage.getText(Strings.s100022)}` : 'sp';
