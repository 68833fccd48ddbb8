/** Generates the app's sound files: `node scripts/sounds/build.mjs`. */
import { writeFileSync } from 'node:fs';

const RATE = 22_050;
const TAU = 2 * Math.PI;

// Sounds like a xylophone: the overtones fade faster than the fundamental tone.
const strike = (frequency, time, length) => {
  const fade = (speed) => Math.exp((-speed * time) / length);
  const tone = (ratio, loudness, speed) => loudness * fade(speed) * Math.sin(TAU * frequency * ratio * time);
  const attack = Math.min(1, time / 0.004);
  return attack * (tone(1, 0.6, 4) + tone(2.76, 0.25, 9) + tone(5.4, 0.12, 16));
};

/** Each note is [start in seconds, frequency in hertz, length in seconds, loudness]. */
const render = (seconds, notes) =>
  Float32Array.from({ length: Math.round(seconds * RATE) }, (_, index) => {
    const now = index / RATE;
    return notes.reduce((sum, [start, frequency, length, loudness]) => {
      const isSounding = now >= start && now < start + length * 1.6;
      return isSounding ? sum + loudness * strike(frequency, now - start, length) : sum;
    }, 0);
  });

const toWav = (samples) => {
  const peak = samples.reduce((highest, sample) => Math.max(highest, Math.abs(sample)), 0);
  const file = Buffer.alloc(44 + samples.length * 2);
  file.write('RIFF', 0);
  file.writeUInt32LE(file.length - 8, 4);
  file.write('WAVEfmt ', 8);
  file.writeUInt32LE(16, 16);
  file.writeUInt16LE(1, 20);
  file.writeUInt16LE(1, 22);
  file.writeUInt32LE(RATE, 24);
  file.writeUInt32LE(RATE * 2, 28);
  file.writeUInt16LE(2, 32);
  file.writeUInt16LE(16, 34);
  file.write('data', 36);
  file.writeUInt32LE(samples.length * 2, 40);
  samples.forEach((sample, index) => {
    file.writeInt16LE(Math.round((sample / peak) * 32_000), 44 + index * 2);
  });
  return file;
};

const [E5, G5, A5, C6, D6, E6, G6] = [659.3, 784, 880, 1046.5, 1174.7, 1318.5, 1568];

const sounds = {
  // Rises, so that it is heard in a noisy kitchen. The silence at its end separates the repetitions.
  incoming_order_jingle: render(2.4, [
    [0, C6, 0.5, 1],
    [0.16, E6, 0.5, 1],
    [0.32, G6, 0.9, 1],
    [0.8, E6, 0.5, 0.9],
    [0.96, G6, 1, 1],
  ]),
  restaurant_ringtone_v3: render(3, [
    [0, A5, 0.5, 1],
    [0.2, D6, 0.5, 1],
    [0.4, E6, 0.8, 1],
    [0.9, A5, 0.5, 1],
    [1.1, D6, 0.5, 1],
    [1.3, G6, 1.1, 1],
  ]),
  courier_bell: render(1.6, [
    [0, G5, 1, 1],
    [0.28, E5, 1, 0.9],
  ]),
};

for (const [name, samples] of Object.entries(sounds)) {
  writeFileSync(new URL(`../../src/assets/sounds/${name}.wav`, import.meta.url), toWav(samples));
}
