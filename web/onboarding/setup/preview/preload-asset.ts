/** Fetches an image or video ahead, so that it shows at once when it is needed. */
export function preloadAsset(url: string): void {
  const isVideo = /\.(webm|mp4)$/i.test(new URL(url, window.location.href).pathname);
  if (!isVideo) {
    new Image().src = url;
    return;
  }
  const video = document.createElement("video");
  video.preload = "auto";
  video.muted = true;
  video.src = url;
}
