import { omit } from "es-toolkit";
import { create } from "zustand";
import { getImages, isElement, mapNodes } from "@/conversation/ticket-text/rich-text-document";
import { holdPage } from "@/design-system/discard-changes-modal/unsaved-changes";
import type { RichTextNode } from "@/services/fernholt/tickets/rich-text.types";
import type { StoredFile } from "../../attachments/FileUploadProvider";

/** `onProgress` receives a fraction from 0 to 1. */
export type UploadImage = (file: File, onProgress: (fraction: number) => void) => Promise<Required<StoredFile>>;

interface StoredImage {
  url: string;
  resourceID: string;
}

interface ImageUpload {
  result: Promise<StoredImage>;
  /** Set once the upload has ended. */
  outcome?: StoredImage | "failed";
}

/**
 * The uploads of this tab, by blob URL. They outlive the element that started them, because undo, redo and reopening a
 * draft all bring a local image back.
 */
const uploads = new Map<string, ImageUpload>();

/** The percentage of each running upload. */
export const useImageProgress = create<Record<string, number>>(() => ({}));

export async function blobUrlToFile(blobUrl: string, fileName: string): Promise<File> {
  // Dropped or pasted nodes can be forged, and any other URL would be fetched with the agent's cookies.
  if (!blobUrl.startsWith("blob:")) throw new Error("Not a blob URL");
  const response = await fetch(blobUrl);
  if (!response.ok) throw new Error("Failed to fetch blob from URL");
  const blob = await response.blob();
  return new File([blob], fileName, { type: blob.type });
}

export const hasImageUpload = (blobUrl: string): boolean => uploads.has(blobUrl);

/** Starts the image's upload, or joins the one that has been started. */
export function uploadLocalImage(blobUrl: string, fileName: string, upload: UploadImage): Promise<StoredImage> {
  const started = uploads.get(blobUrl);
  if (started) return started.result;

  const setProgress = (fraction: number) => useImageProgress.setState({ [blobUrl]: Math.round(fraction * 100) });
  async function run(): Promise<StoredImage> {
    const release = holdPage();
    setProgress(0);
    try {
      const { bucketUrl, remoteID } = await upload(await blobUrlToFile(blobUrl, fileName), setProgress);
      entry.outcome = { url: bucketUrl, resourceID: remoteID };
      return entry.outcome;
    } catch (error) {
      entry.outcome = "failed";
      throw error;
    } finally {
      release();
      useImageProgress.setState((progress) => omit(progress, [blobUrl]), true);
      URL.revokeObjectURL(blobUrl);
    }
  }
  const entry: ImageUpload = { result: run() };
  uploads.set(blobUrl, entry);
  return entry.result;
}

/** The uploads of the local images among these nodes. */
export const getImageUploads = (nodes: readonly RichTextNode[]): Promise<unknown>[] =>
  getImages(nodes).flatMap(({ localImageUrl = "" }) => uploads.get(localImageUrl)?.result ?? []);

/** Points local images at their stored files, and drops those that failed or belong to another page load. */
export function settleLocalImages(nodes: readonly RichTextNode[]): RichTextNode[] {
  return mapNodes(nodes, (node) => {
    if (!isElement(node) || node.localImageUrl === undefined) return node;
    const upload = uploads.get(node.localImageUrl);
    if (!upload || upload.outcome === "failed") return [];
    return upload.outcome ? { ...omit(node, ["localImageUrl", "fileName"]), ...upload.outcome } : node;
  });
}
