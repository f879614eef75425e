/**
 * Computes a WAV file in memory once, as the module loads: the tune sets the length, and the
 * samples follow a header written at fixed offsets.
 */
const SAMPLE_RATE = 8000;
const NOTE_LENGTH = 0.5;
/** In hertz; 0 is a rest. */
const TUNE = [262, 330, 392, 523, 0, 440, 392, 330, 0, 294, 330, 262];
const HEADER_LENGTH = 44;

/** A short tune as a WAV file: mono, 8 bits. */
function synthesize(): Uint8Array<ArrayBuffer> {
  const length = TUNE.length * NOTE_LENGTH * SAMPLE_RATE;
  const file = Buffer.alloc(HEADER_LENGTH + length);
  file.write("RIFF", 0);
  file.writeUInt32LE(file.length - 8, 4);
  file.write("WAVEfmt ", 8);
  file.writeUInt32LE(16, 16);
  file.writeUInt16LE(1, 20); // Uncompressed.
  file.writeUInt16LE(1, 22); // Channels.
  file.writeUInt32LE(SAMPLE_RATE, 24);
  file.writeUInt32LE(SAMPLE_RATE, 28); // Bytes a second.
  file.writeUInt16LE(1, 32); // Bytes a sample.
  file.writeUInt16LE(8, 34);
  file.write("data", 36);
  file.writeUInt32LE(length, 40);
  for (let at = 0; at < length; at++) {
    const time = at / SAMPLE_RATE;
    const pitch = TUNE[Math.floor(time / NOTE_LENGTH)] ?? 0;
    // Swells from silence to a peak halfway through the note and back, so notes meet without
    // clicks. The peak is an eighth of the pitch: 523 gives about 65, well within the 127 that fit
    // around the midpoint of 128. A rest gives 0.
    const volume = Math.sin((Math.PI * (time % NOTE_LENGTH)) / NOTE_LENGTH) * (pitch / 8);
    file[HEADER_LENGTH + at] = 128 + Math.round(volume * Math.sin(2 * Math.PI * pitch * time));
  }
  return new Uint8Array(file);
}

export const VOICE_MESSAGE = { name: "voice-message.wav", type: "audio/wav", content: synthesize() };
