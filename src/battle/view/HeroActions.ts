const FRAMES = 3;
const AT_ONCE = 10;

/** Changes of animations, which come by the dozen: a few every third frame, in their order. */
export class HeroActions {
  private waiting: (() => void)[] = [];
  private frame = 0;

  push(action: (() => void) | null | undefined): void {
    if (action) this.waiting.push(action);
  }

  update(): void {
    if (++this.frame % FRAMES !== 0 || this.waiting.length === 0) return;
    for (const action of this.waiting.splice(0, AT_ONCE)) action();
  }

  clear(): void {
    this.waiting = [];
  }
}
