import { PSC } from '../../src/base/PSC';
import { newBoardSeeds } from '../boards';
import { on } from '../handlers';

/** The board that leads to the next fight. */
on(PSC.MLineComp, (_player, _req, server) => ({ seed: newBoardSeeds(server) }));
