import { useSlateStatic } from "slate-react";
import { pickFiles } from "../../attachments/pick-files";
import type { ImageSize } from "../editor.types";
import { ensureSelection } from "../editor-commands";

/** The formats that mail programs display. */
const IMAGE_TYPES = "image/png,image/jpeg,image/gif,image/webp";

/** Doesn't decode the image: that takes so long that it would land in the middle of what somebody types on. */
const measure = (url: string) =>
  new Promise<ImageSize | undefined>((resolve) => {
    const image = new Image();
    image.onload = () => resolve({ width: String(image.naturalWidth), height: String(image.naturalHeight) });
    image.onerror = (error) => {
      console.warn("Failed to get image dimensions:", error);
      resolve(undefined);
    };
    image.src = url;
  });

export function useImageInsert() {
  const editor = useSlateStatic();
  async function handleImageUpload([file]: File[]): Promise<void> {
    if (!file) return;
    const url = URL.createObjectURL(file);
    const size = await measure(url);
    ensureSelection(editor);
    editor.insertLocalImage(url, file.name, size);
  }
  return { handleImageInsertClick: () => pickFiles(handleImageUpload, { accept: IMAGE_TYPES, multiple: false }) };
}
