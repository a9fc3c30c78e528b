const LATIN_NAME = /^[A-Za-z+.?·]{2,30}$/;
const CHINESE_NAME = /^[\u4E00-\u9FA5+?·]{2,30}$/;
const NUMBER = /^[1-9]\d{5}(19\d\d|20[01]\d)(0[1-9]|1[0-2])(0[1-9]|[12]\d|3[01])\d{3}[\dX]$/;
const WEIGHTS = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2];
const CHECKS = '10X98765432';

export const isName = (name: string): boolean => LATIN_NAME.test(name) || CHINESE_NAME.test(name);

/** Whether a text is the number of an identity card, whose last character is a checksum */
export function isIdentityNumber(number: string): boolean {
  if (!NUMBER.test(number)) return false;
  const sum = WEIGHTS.reduce((total, weight, i) => total + weight * Number(number[i]), 0);
  return CHECKS[sum % 11] === number[17];
}
