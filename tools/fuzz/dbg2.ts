import { setup } from '../../tests/buildServer';
import { Monkey } from '../../tests/Monkey';
import { clock } from "../../src/engine";
const [seed, taps = '1000'] = process.argv.slice(2);
await setup();
const log: string[] = [];
import { XiaoViewData } from '../../src/match3/XiaoViewData';
import * as f from '../../src/match3/screen/flights';
const { monkey, fault } = await Monkey.play(Number(seed), Number(taps));
console.log(fault);
const g = (monkey as any).game; console.log(g.net.asked.slice(-60).join(" "), new Date(clock.wallTime).toISOString());

process.exit(0);
