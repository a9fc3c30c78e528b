// Without a seed, plays with seed 1, 2, 3 and so on until an error occurs; each seed is a new player. The same seed
// always gives the same taps.
import { setup } from '../../tests/buildGame';
import { Monkey } from '../../tests/Monkey';

const [seed, taps = '1000'] = process.argv.slice(2);
await setup();
for (let next = Number(seed ?? 1); ; next++) {
  const { monkey, fault } = await Monkey.play(next, Number(taps));
  const screens = [...monkey.seen].map(([name, count]) => `${name} ${count}`).join(', ');
  if (fault !== null) {
    console.error(
      `${monkey.done.join('\n')}\n\nAfter these ${monkey.done.length} steps: ${fault}\nTo repeat: npm run monkey -- ${next} ${taps}`,
    );
    process.exit(1);
  }
  console.log(`seed ${next}: ${monkey.done.length} steps without a fault (${screens})`);
  if (seed !== undefined) break;
}
process.exit(0);
