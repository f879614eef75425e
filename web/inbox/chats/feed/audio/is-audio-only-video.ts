/**
 * Finds out whether a video lacks a picture by loading its metadata into a detached element and
 * checking for zero width and height. A failed probe is logged and counts as having a picture. The
 * map hands out the same promise for a URL each time, which React's `use` needs across renders.
 */
const checks = new Map<string, Promise<boolean>>();

function probe(url: string): Promise<boolean> {
  const video = document.createElement("video");
  const listeners = new AbortController();
  return new Promise<boolean>((resolve, reject) => {
    const { signal } = listeners;
    video.addEventListener("loadedmetadata", () => resolve(video.videoWidth === 0 && video.videoHeight === 0), {
      signal,
    });
    video.addEventListener("error", ({ type }) => reject(new Error(`Failed to load video metadata: ${type}`)), {
      signal,
    });
    video.preload = "metadata";
    video.src = url;
  })
    .catch((error) => {
      console.warn("Failed to check audio-only video:", url, error);
      return false;
    })
    .finally(() => {
      // Removed first, so that clearing the source below can't trigger them.
      listeners.abort();
      // Loading nothing cancels the download.
      video.removeAttribute("src");
      video.load();
    });
}

/** Whether a video has no picture. Each URL is probed once, and keeps its promise. */
export function isAudioOnlyVideo(url: string): Promise<boolean> {
  const check = checks.get(url) ?? probe(url);
  checks.set(url, check);
  return check;
}
