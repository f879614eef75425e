import { delay } from "es-toolkit";

/** Lets the browser's permission dialog leave the screen before the frame is taken. */
const CAPTURE_DELAY_MS = 400;

/** Rejects with the browser's `NotAllowedError` when the customer refuses. */
export async function captureScreenshot(): Promise<File> {
  if (!navigator.mediaDevices?.getDisplayMedia) throw new Error("Screen sharing is not supported");
  const options = { video: { displaySurface: "browser" }, audio: false, preferCurrentTab: true };
  const stream = await navigator.mediaDevices.getDisplayMedia(options);
  try {
    const video = document.createElement("video");
    video.srcObject = stream;
    await video.play();
    await delay(CAPTURE_DELAY_MS);

    const canvas = document.createElement("canvas");
    canvas.width = video.videoWidth;
    canvas.height = video.videoHeight;
    canvas.getContext("2d")?.drawImage(video, 0, 0);
    const image = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, "image/png"));
    if (!image) throw new Error("The screenshot is empty");
    return new File([image], "screenshot.png", { type: "image/png" });
  } finally {
    for (const track of stream.getTracks()) track.stop();
  }
}
