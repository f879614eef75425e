/**
 * Computes SHA-256 synchronously with 32-bit integer arithmetic. On loading, the module derives
 * the round constants and the initial state from the first 64 primes. Each call pads the UTF-8
 * bytes of the text to whole 64-byte blocks, expands a block into 64 words and mixes them into a
 * copy of the initial state, so calls don't affect each other. Words are read and written
 * big-endian, the default of DataView.
 */
function isPrime(candidate: number): boolean {
  for (let divisor = 2; divisor * divisor <= candidate; divisor++) if (candidate % divisor === 0) return false;
  return true;
}

const PRIMES: number[] = [];
for (let candidate = 2; PRIMES.length < 64; candidate++) if (isPrime(candidate)) PRIMES.push(candidate);

/** The first 32 bits after the point. */
const fraction = (value: number) => ((value % 1) * 2 ** 32) >>> 0;
/**
 * The prime 2 has the cube root 1.2599..., whose fraction gives 0x428a2f98.
 */
const ROUND_CONSTANTS = Uint32Array.from(PRIMES, (prime) => fraction(Math.cbrt(prime)));
const INITIAL_STATE = Uint32Array.from(PRIMES.slice(0, 8), (prime) => fraction(Math.sqrt(prime)));

/**
 * The result can be negative, as `|` yields a signed number, but its 32 bits are right. The sums
 * below are cut to 32 bits anyway.
 */
const rotate = (word: number, bits: number) => (word >>> bits) | (word << (32 - bits));

function pad(message: Uint8Array): DataView {
  // The 9 extra bytes are the 0x80 marker and the 64-bit length: 55 bytes fill one block of 64,
  // while 56 need 128.
  const padded = new Uint8Array(Math.ceil((message.length + 9) / 64) * 64);
  padded.set(message);
  padded[message.length] = 0x80;
  const view = new DataView(padded.buffer);
  // The standard wants the length in bits, not bytes.
  view.setBigUint64(padded.length - 8, BigInt(message.length * 8));
  return view;
}

/**
 * Synchronous SHA-256. `crypto.subtle.digest` is async, which is too late for a popup that must open within a click.
 */
export function sha256(text: string): Uint8Array {
  const blocks = pad(new TextEncoder().encode(text));
  const state = INITIAL_STATE.slice();
  const schedule = new Uint32Array(64);

  for (let offset = 0; offset < blocks.byteLength; offset += 64) {
    for (let at = 0; at < 64; at++) {
      if (at < 16) {
        schedule[at] = blocks.getUint32(offset + at * 4);
        continue;
      }
      const [w2 = 0, w7 = 0, w15 = 0, w16 = 0] = [2, 7, 15, 16].map((back) => schedule[at - back]);
      const s0 = rotate(w15, 7) ^ rotate(w15, 18) ^ (w15 >>> 3);
      const s1 = rotate(w2, 17) ^ rotate(w2, 19) ^ (w2 >>> 10);
      // Storing into a Uint32Array keeps the low 32 bits of the sum.
      schedule[at] = w16 + s0 + w7 + s1;
    }
    let [a = 0, b = 0, c = 0, d = 0, e = 0, f = 0, g = 0, h = 0] = state;
    schedule.forEach((word, at) => {
      const s1 = rotate(e, 6) ^ rotate(e, 11) ^ rotate(e, 25);
      const choice = (e & f) ^ (~e & g);
      const first = (h + s1 + choice + (ROUND_CONSTANTS[at] ?? 0) + word) | 0;
      const s0 = rotate(a, 2) ^ rotate(a, 13) ^ rotate(a, 22);
      const majority = (a & b) ^ (a & c) ^ (b & c);
      // The right side is evaluated in full before anything is assigned, so each variable receives
      // a value from before this round.
      [a, b, c, d, e, f, g, h] = [(first + s0 + majority) | 0, a, b, c, (d + first) | 0, e, f, g];
    });
    [a, b, c, d, e, f, g, h].forEach((word, at) => {
      state[at] = (state[at] ?? 0) + word;
    });
  }

  const digest = new DataView(new ArrayBuffer(32));
  state.forEach((word, at) => {
    digest.setUint32(at * 4, word);
  });
  return new Uint8Array(digest.buffer);
}
