import { PSC } from '../../../base/PSC';

/** Both god wars have the same messages, but under different ids. */
export const localMessages = {
  info: PSC.GodWarInfo,
  guess: PSC.GodWarGuess,
  logs: PSC.GodWarLogs,
  redPoint: PSC.GodWarRedPoint,
  maps: PSC.GodWarMapInfo,
  guesses: PSC.GodWarGuessInfo,
  guessRed: PSC.GodWarGuessRed,
  award: PSC.GodWarGuessAward,
  mapChange: PSC.GodWarMapChange,
  guessChange: PSC.GodWarGuessChange,
  infoChange: PSC.GodWarInfoChange,
} as const;

export const crossMessages = {
  info: PSC.GodWarCrossInfo,
  guess: PSC.GodWarCrossGuess,
  logs: PSC.GodWarCrossLogs,
  redPoint: PSC.GodWarCrossRedPoint,
  maps: PSC.GodWarCrossMapInfo,
  guesses: PSC.GodWarCrossGuessInfo,
  guessRed: PSC.GodWarCrossGuessRed,
  award: PSC.GodWarCrossGuessAward,
  mapChange: PSC.GodWarCrossMapChange,
  guessChange: PSC.GodWarCrossGuessChange,
  infoChange: PSC.GodWarCrossInfoChange,
} as const;

export type GodWarMessages = typeof localMessages | typeof crossMessages;

/** Ids of the messages that the model of a war handles. */
export const heardBy = ({ info, guess, maps, guesses, award, ...ids }: GodWarMessages): number[] => [
  info,
  guess,
  maps,
  guesses,
  award,
  ids.mapChange,
  ids.guessChange,
  ids.infoChange,
  PSC.PlayerOnline,
];

/** Ids of the messages that change the red dots of a war. */
export const callsOf = ({ info, guess, guesses, maps, ...ids }: GodWarMessages): number[] => [
  info,
  guess,
  guesses,
  maps,
  ids.redPoint,
  ids.guessRed,
  ids.award,
];
