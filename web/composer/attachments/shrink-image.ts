const LONGEST_SIDE = 2560;
/** Formats that the browser can re-encode without losing an animation. */
const SHRINKABLE = ["image/jpeg", "image/png", "image/webp"];

/** Scales down oversized images; returns other files unchanged. */
export async function shrinkImage(file: File): Promise<File> {
  if (!SHRINKABLE.includes(file.type)) return file;
  try {
    const image = await createImageBitmap(file);
    const scale = LONGEST_SIDE / Math.max(image.width, image.height);
    if (scale >= 1) return file;
    const canvas = new OffscreenCanvas(Math.round(image.width * scale), Math.round(image.height * scale));
    canvas.getContext("2d")?.drawImage(image, 0, 0, canvas.width, canvas.height);
    image.close();
    const smaller = await canvas.convertToBlob({ type: file.type, quality: 0.9 });
    return smaller.size < file.size ? new File([smaller], file.name, { type: file.type }) : file;
  } catch {
    // An image that the browser can't read is sent as it is.
    return file;
  }
}
