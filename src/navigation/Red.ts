enum Keys {
  finger = 63,
}

/** The names of the dots, by number. */
export const Red = { keys: Keys, getRedName: (key: Keys): string => Keys[key] ?? '' };
