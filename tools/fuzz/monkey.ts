// Without a seed he plays from seed 1 on, each seed a new player, until something goes wrong. The same seed repeats the
// same taps.
import { setup } from '../../tests/buildServer';
import { Monkey } from '../../tests/Monkey';

const [seed, taps = '1000'] = process.argv.slice(2);
await setup();
for (let next = Number(seed ?? 1); ; next++) {
  const { monkey, fault } = await Monkey.play(next, Number(taps));
  const screens = [...monkey.seen].map(([name, count]) => `${name} ${count}`).join(', ');
  if (fault !== null) {
    console.error(`${monkey.done.join('\n')}\n\nseed ${next} after ${monkey.done.length} steps: ${fault}`);
    process.exit(1);
  }
  console.log(`seed ${next}: ${monkey.done.length} steps are fine (${screens})`);
  if (seed !== undefined) break;
}
process.exit(0);
