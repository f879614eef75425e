import { useSlateStatic } from "slate-react";
import { pickFiles } from "../../attachments/pick-files";
import type { ImageSize } from "../editor.types";
import { ensureSelection } from "../editor-commands";

/** The formats that mail programs display. */
const IMAGE_TYPES = "image/png,image/jpeg,image/gif,image/webp";

async function measure(file: File): Promise<ImageSize | undefined> {
  try {
    const image = await createImageBitmap(file);
    const size = { width: String(image.width), height: String(image.height) };
    image.close();
    return size;
  } catch (error) {
    console.warn("Failed to get image dimensions:", error);
    return undefined;
  }
}

export function useImageInsert() {
  const editor = useSlateStatic();
  async function handleImageUpload([file]: File[]): Promise<void> {
    if (!file) return;
    const size = await measure(file);
    ensureSelection(editor);
    editor.insertLocalImage(URL.createObjectURL(file), file.name, size);
  }
  return { handleImageInsertClick: () => pickFiles(handleImageUpload, { accept: IMAGE_TYPES, multiple: false }) };
}
