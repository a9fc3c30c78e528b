// An endless tone, and a way to find out whether it can be heard.
import { AudioClip, AudioSource, PageSpeaker, type SceneNode, sounds } from '../../../src/engine';

const TONE = Float32Array.from({ length: 8000 }, (_, i) => Math.sin(i / 4) / 4);

let ear: AnalyserNode | null = null;
const { connect } = AudioNode.prototype;
const connectToNode = connect as (this: AudioNode, to: AudioNode) => AudioNode;

/** Inserts an analyser before the loudspeaker. */
AudioNode.prototype.connect = function (this: AudioNode, to: AudioNode) {
  if (to instanceof AudioDestinationNode) {
    ear = new AnalyserNode(to.context);
    connectToNode.call(this, ear);
  }
  return connectToNode.call(this, to);
} as typeof connect;

export function playTone(node: SceneNode): void {
  sounds.speaker = new PageSpeaker(async () => ({ rate: 8000, channels: [TONE] }));
  const source = node.addComponent(AudioSource);
  source.clip = new AudioClip('tone', 1);
  source.loop = true;
  source.play();
}

/** Milliseconds for which the page has played sound so far; 0 while it is silent. */
export function soundTime(): number {
  const samples = new Float32Array(1024);
  ear?.getFloatTimeDomainData(samples);
  return samples.some(Boolean) ? ear!.context.currentTime * 1000 : 0;
}
