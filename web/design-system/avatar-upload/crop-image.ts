import type { Area } from "react-easy-crop";

/** Larger than any avatar shows, also on dense screens. */
const MAX_SIDE = 512;

/** The chosen part of an image as a file of its own. */
export async function cropImage(image: File, { x, y, width, height }: Area): Promise<File> {
  const side = Math.round(Math.min(width, MAX_SIDE));
  // Cuts while drawing: `createImageBitmap` would cut a phone's photo before it turns it upright.
  const bitmap = await createImageBitmap(image);
  const canvas = document.createElement("canvas");
  canvas.width = side;
  canvas.height = side;
  canvas.getContext("2d")?.drawImage(bitmap, x, y, width, height, 0, 0, side, side);
  bitmap.close();
  const type = image.type === "image/jpeg" ? "image/jpeg" : "image/png";
  const blob = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, type, 0.92));
  if (!blob) throw new Error("The picture couldn't be cropped.");
  return new File([blob], type === "image/jpeg" ? "avatar.jpg" : "avatar.png", { type });
}
