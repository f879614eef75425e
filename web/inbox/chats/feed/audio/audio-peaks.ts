const PEAK_COUNT = 1024;
/** Decoding resamples to this rate, which is plenty for a waveform and keeps long recordings small. */
const SAMPLE_RATE = 16_000;

/** The loudest value in each of `bars` windows, scaled so that the loudest of all is 1. */
export function getPeaks(samples: ArrayLike<number>, bars: number): number[] {
  const size = Math.max(1, Math.floor(samples.length / bars));
  const peaks = Array.from({ length: bars }, (_, bar) => {
    const end = bar === bars - 1 ? samples.length : (bar + 1) * size;
    let peak = 0;
    for (let at = bar * size; at < end; at++) peak = Math.max(peak, Math.abs(samples[at] ?? 0));
    return peak;
  });
  const loudest = Math.max(...peaks);
  return loudest > 0 ? peaks.map((peak) => peak / loudest) : peaks;
}

/** Reduces peaks to fewer bars of equal length, so that the bars line up with the playing time. */
export function reducePeaks(peaks: number[], bars: number): number[] {
  if (peaks.length <= bars) return peaks;
  const getStart = (bar: number) => Math.floor((bar * peaks.length) / bars);
  return Array.from({ length: bars }, (_, bar) => Math.max(...peaks.slice(getStart(bar), getStart(bar + 1))));
}

export async function computeAudioPeaks(blob: Blob, bars = PEAK_COUNT): Promise<{ peaks: number[]; duration: number }> {
  if (blob.size === 0) return { peaks: [], duration: 0 };
  try {
    // An offline context holds no audio device, so there is nothing to close.
    const audio = await new OfflineAudioContext(1, 1, SAMPLE_RATE).decodeAudioData(await blob.arrayBuffer());
    return { peaks: getPeaks(audio.getChannelData(0), bars), duration: audio.duration };
  } catch (cause) {
    throw new Error("Error decoding audio data", { cause });
  }
}

/** Formats seconds as "1:05". */
export const formatAudioTime = (seconds: number): string =>
  `${Math.floor(seconds / 60)}:${String(Math.floor(seconds % 60)).padStart(2, "0")}`;
