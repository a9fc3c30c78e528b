import { SceneMgr } from '../../src/framework/ecs/SceneMgr';
import { setup } from '../../tests/buildServer';
import { Monkey } from '../../tests/Monkey';
import { clock } from '../../src/engine';
import { GameModel } from '../../src/models/GameModel';
const [seed, taps = '1000'] = process.argv.slice(2);
await setup();
const { monkey, fault } = await Monkey.play(Number(seed), Number(taps));
console.log(fault);
const game = (monkey as any).game;
const d = game.net.server.players.get(10001)!.data;
console.log(new Date(clock.wallTime).toISOString(), JSON.stringify(d.shops), d.session, d.role.mlineId, JSON.stringify(GameModel.inst.MShop.getDetail(101)), game.net.asked.slice(-40).join(' '));
{ const e:any = SceneMgr.inst.getUniqueEntity("ShopMainEntity"); console.log("client", GameModel.inst.MGlobal.getSecondsTime(), e?.active, e?.destroyed, monkey.done.slice(-14).join("\n")); process.exit(0); }
