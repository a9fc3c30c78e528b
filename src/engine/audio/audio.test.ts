import { afterEach, beforeEach, expect, test } from 'vitest';
import { AudioClip } from '../assets/AudioClip';
import type { Scene } from '../scene/Scene';
import { box, freshScene } from '../testing';
import { clock } from '../time/Clock';
import { AudioSource } from './AudioSource';
import { Sound } from './Sound';
import { sounds } from './sounds';

const click = new AudioClip('button', 0.3);
const song = new AudioClip('city', 80);

let scene: Scene;
const heard: string[] = [];

beforeEach(async () => {
  scene = await freshScene();
  heard.length = 0;
  sounds.speaker = {
    start: ({ clip, volume, time }) => heard.push(`start ${clip.address} ${volume} ${time}`),
    change: ({ clip, volume, loop }) => heard.push(`change ${clip.address} ${volume} ${loop}`),
    stop: ({ clip }) => heard.push(`stop ${clip.address}`),
    prepare: (address) => heard.push(`prepare ${address}`),
    pause: () => {},
    resume: () => {},
  };
});
afterEach(() => {
  sounds.speaker = null;
});

test('an AudioSource plays its clip to the end, or in a loop until it gets another clip', () => {
  const source = box(scene, 'music').addComponent(AudioSource);
  source.play(); // no clip is set yet
  source.clip = click;
  source.play();
  clock.advance(290);
  expect(source.playing).toBe(true);
  clock.advance(20);
  expect(source.playing).toBe(false);

  source.clip = song;
  source.loop = true;
  source.volume = 0.8;
  source.play();
  clock.advance(200_000);
  expect(source.playing).toBe(true);
  source.volume = 0.5;
  source.clip = click;
  expect(source.playing).toBe(false);
  expect(heard).toEqual(['start button 1 0', 'start city 0.8 0', 'change city 0.5 true', 'stop city']);
});

test('an AudioSource goes on where it was paused, and starts anew after a stop', () => {
  const source = box(scene, 'music').addComponent(AudioSource);
  source.clip = song;
  source.play();
  clock.advance(30_000);
  source.pause();
  clock.advance(60_000);
  source.play();
  clock.advance(49_000);
  expect(source.playing).toBe(true);
  clock.advance(2000);
  expect(source.playing).toBe(false);
  source.play();
  clock.advance(10_000);
  source.stop();
  source.play();
  expect(heard.filter((line) => line.startsWith('start'))).toEqual([
    'start city 1 0',
    'start city 1 30',
    'start city 1 0',
    'start city 1 0',
  ]);
});

test('sounds of playOneShot overlap, are softened by the volume of their source, and outlast it', () => {
  const source = box(scene, 'sound').addComponent(AudioSource);
  source.volume = 0.5;
  source.playOneShot(click);
  clock.advance(100);
  source.playOneShot(click, 0.5);
  source.node.destroy();
  expect(heard).toEqual(['start button 0.5 0', 'start button 0.25 0']);
  expect(sounds.playing.size).toBe(2);
  clock.advance(250);
  expect(sounds.playing.size).toBe(1);
});

test('Sound.of gives one player for each clip, whose loop can be ended', () => {
  const sound = Sound.of(song);
  expect(Sound.of(song)).toBe(sound);
  sound.loop = true;
  sound.play();
  clock.advance(100_000);
  sound.loop = false;
  clock.advance(59_000);
  expect(sound.playing).toBe(true);
  clock.advance(2000);
  expect(sound.playing).toBe(false);
});

test('sounds stop when their node is destroyed or the game restarts', async () => {
  const source = box(scene, 'music').addComponent(AudioSource);
  source.clip = song;
  source.play();
  source.node.destroy();
  Sound.of(song).play();
  await freshScene();
  expect(Sound.of(song).playing).toBe(false);
  expect(heard.filter((line) => line.startsWith('stop'))).toHaveLength(2);
});
