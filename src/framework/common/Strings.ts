/** The ids of texts: `Strings.s100020` is 100020. A test finds those that have no text. */
export const Strings = new Proxy({} as { readonly [name: `s${number}`]: number }, {
  get: (_, name) => Number(String(name).slice(1)),
});
