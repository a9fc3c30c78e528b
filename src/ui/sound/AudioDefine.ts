/** Sounds by number; each name is also the name of the sound's file. */
export enum AudioKey {
  ty_btn = 0,
  sx_01 = 1,
  sx_02 = 2,
  sx_03 = 3,
  sx_04 = 4,
  sx_05 = 5,
  sx_06 = 6,
  sx_07 = 7,
  sx_08 = 8,
  sx_09 = 9,
  sx_10 = 10,
  sx_11 = 11,
  sx_12 = 12,
  sx_13 = 13,
  sx_14 = 14,
  sx_15 = 15,
  sx_16 = 16,
  BGM_004 = 17,
  BGM_005 = 18,
  bgm_lose = 19,
  bgm_win = 20,
  duel_sound1 = 21,
  duel_sound2 = 22,
  duel_sound3 = 23,
  duel_sound4 = 24,
}

/** The kind of a sound: decides on its folder and on how it is played. */
export enum AudioType {
  loopBgm = 0,
  /** Plays one clip of a list at a time, with pauses between them. */
  delayBgm = 1,
  environmentBgm = 2,
  sound = 3,
  skilleffect = 4,
}

/** Each channel plays one clip at a time. */
export enum AudioChannel {
  MUSIC_BG = 0,
  MUSIC_EV = 1,
}
