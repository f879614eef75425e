/*
 * Reads an image's width and height from its header bytes, without decoding it. The declared type
 * picks the layout: fixed positions for PNG and GIF, a walk through the segments for JPEG.
 */
import type { StoredFile } from "./files.state";

interface Size {
  width: number;
  height: number;
}

function readJpegSize(view: DataView): Size | undefined {
  let at = 2;
  while (at + 9 < view.byteLength && view.getUint8(at) === 0xff) {
    const marker = view.getUint8(at + 1);
    // These three markers lie in the range of the frame headers but carry no size.
    const isFrame = marker >= 0xc0 && marker <= 0xcf && ![0xc4, 0xc8, 0xcc].includes(marker);
    if (isFrame) return { width: view.getUint16(at + 7), height: view.getUint16(at + 5) };
    // The length counts its own two bytes but not the marker's, so a length of 16 moves on by 18.
    at += 2 + view.getUint16(at + 2);
  }
  return undefined;
}

/** Returns the size of an image in a common format, or undefined for any other file. */
export function readImageSize({ type, content }: StoredFile): Size | undefined {
  const view = new DataView(content.buffer, content.byteOffset, content.byteLength);
  if (type === "image/png" && view.byteLength > 24) return { width: view.getUint32(16), height: view.getUint32(20) };
  if (type === "image/gif" && view.byteLength > 10) {
    // GIF stores its numbers with the low byte first, unlike PNG and JPEG.
    return { width: view.getUint16(6, true), height: view.getUint16(8, true) };
  }
  return type === "image/jpeg" ? readJpegSize(view) : undefined;
}
