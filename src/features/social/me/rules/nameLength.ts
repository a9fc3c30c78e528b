const LAST_NARROW = 0xff;

/** How long a name is: Chinese characters count twice. */
export function nameLength(name: string): number {
  let length = 0;
  for (let i = 0; i < name.length; i++) length += name.charCodeAt(i) > LAST_NARROW ? 2 : 1;
  return length;
}
