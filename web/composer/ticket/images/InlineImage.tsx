/*
 * Shows an image in the text and uploads it if it is still local. `InlineImage` connects Slate's
 * element to `InlineImageView`, whose effect starts `storeImage` for a local image without a
 * stored URL. That finds the image by its blob URL, then either swaps in the stored data or
 * removes the image. None of these changes can be undone, so undo can't bring back a blob URL that
 * was replaced.
 */
import { type MouseEvent, useEffect, useEffectEvent, useState } from "react";
import { Editor, Element, Transforms } from "slate";
import { HistoryEditor } from "slate-history";
import { ReactEditor, type RenderElementProps, useReadOnly, useSelected, useSlateStatic } from "slate-react";
import { Button } from "@/design-system/button/Button";
import { LazyDialog } from "@/design-system/modal/LazyDialog";
import { ProgressCircle } from "@/design-system/progress-circle/ProgressCircle";
import { Text } from "@/design-system/text/Text";
import { showToast } from "@/design-system/toast/toasts";
import { logError } from "@/foundation/observability/log-error";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { Delete } from "@/icons/lib/Delete";
import { changeAndForgetHistory } from "../editor-commands";
import styles from "./InlineImage.module.css";
import { hasImageUpload, type UploadImage, uploadLocalImage, useImageProgress } from "./image-uploads";

const InlineImageAltTextModal = lazyWithRetry(
  async () => (await import("./InlineImageAltTextModal")).InlineImageAltTextModal,
);

/** The press on a button leaves the caret in the text. */
const BUTTON = { kind: "secondary", size: "xs", onMouseDown: (event: MouseEvent) => event.preventDefault() } as const;

/** A smaller image has no room for its buttons. */
const MIN_SIZE = { width: 130, height: 44 };

export interface ImageHandlers {
  /** Without it a local image stays local. */
  onImageUpload?: UploadImage;
  /**
   * Its presence also decides whether the image has buttons at all, including the one for alt
   * text.
   */
  onImageDelete?: (attachmentID: string) => unknown;
  /** Called once with true and once with false for each upload. Uploads overlap, so count the calls. */
  setIsUploading?: (isUploading: boolean) => void;
}

async function storeImage(editor: Editor, blobUrl: string, fileName: string, handlers: ImageHandlers): Promise<void> {
  const { onImageUpload, setIsUploading } = handlers;
  if (!onImageUpload) return;
  // Read before this call asks for the upload. A call that finds one running for the same blob URL
  // leaves the toast and the log to the call that began it.
  const isStarter = !hasImageUpload(blobUrl);
  // The element may move or go while it uploads.
  const where = { at: [], match: (node: unknown) => Element.isElement(node) && node.localImageUrl === blobUrl };
  setIsUploading?.(true);
  try {
    const stored = await uploadLocalImage(blobUrl, fileName, onImageUpload);
    // Kept out of the history, or undo would turn the stored image back into a local one.
    HistoryEditor.withoutSaving(editor, () => {
      Transforms.setNodes(editor, stored, where);
      // Must come second, because `where` finds the image by the `localImageUrl` removed here.
      Transforms.unsetNodes(editor, ["localImageUrl", "fileName"], where);
    });
  } catch (error) {
    // The image was removed in the meantime, so there is nothing to report, and the undo history
    // can stay.
    if (Editor.nodes(editor, where).next().done) return;
    changeAndForgetHistory(editor, () => Transforms.removeNodes(editor, where));
    if (!isStarter) return;
    showToast({ kind: "error", content: "Failed to upload image." });
    logError("Failed to upload image: ", error);
  } finally {
    // Also runs after the returns in `catch`, so each call with true gets its false. Without
    // `onImageUpload` neither is made.
    setIsUploading?.(false);
  }
}

export function InlineImage({ attributes, children, element, ...handlers }: RenderElementProps & ImageHandlers) {
  const editor = useSlateStatic();
  // Looked up when a change is made, not while rendering, since edits elsewhere can move the
  // image.
  const findImage = () => ({ at: ReactEditor.findPath(editor, element) });
  return (
    <span {...attributes}>
      {children}
      <InlineImageView
        {...handlers}
        element={element}
        isSelected={useSelected()}
        isReadOnly={useReadOnly()}
        onRemove={() => changeAndForgetHistory(editor, () => Transforms.removeNodes(editor, findImage()))}
        onAltTextChange={(alt) =>
          HistoryEditor.withoutSaving(editor, () => Transforms.setNodes(editor, { alt }, findImage()))
        }
      />
    </span>
  );
}

/**
 * The caller supplies the removal and the alt text change, so the view needn't know where the
 * image stands in the document.
 */
interface InlineImageViewProps extends ImageHandlers {
  element: Element;
  isSelected: boolean;
  isReadOnly: boolean;
  onRemove: () => void;
  onAltTextChange: (alt: string) => void;
}

/** An image in the text, in either engine. A local one uploads itself, and then points at the stored file. */
export function InlineImageView({
  element,
  isSelected,
  isReadOnly,
  onRemove,
  onAltTextChange,
  ...handlers
}: InlineImageViewProps) {
  const editor = useSlateStatic();
  const [isAltTextOpen, setIsAltTextOpen] = useState(false);
  const closeAltText = () => setIsAltTextOpen(false);
  const { url, localImageUrl, fileName = "", resourceID, alt, width, height } = element;
  const progress = useImageProgress((all) => all[localImageUrl ?? ""]);

  // Uses the latest handlers and file name without making the effect depend on them. A new handler
  // on each render would otherwise run it again.
  const store = useEffectEvent((blobUrl: string) => void storeImage(editor, blobUrl, fileName, handlers));
  useEffect(() => {
    // After a successful upload the effect runs once more, but the image then has a `url` and
    // isn't uploaded again.
    if (localImageUrl && !url) store(localImageUrl);
  }, [localImageUrl, url]);

  function openAltText(event: MouseEvent): void {
    // The editor would select the image.
    event.stopPropagation();
    setIsAltTextOpen(true);
  }
  function handleDelete(event: MouseEvent): void {
    event.stopPropagation();
    onRemove();
    // Only an image marked "local" with a resource ID has its attachment deleted as well. Others
    // just leave the text.
    if (element.imageType === "local" && resourceID) handlers.onImageDelete?.(resourceID);
  }

  // One short side is enough: 200 by 40 is small, as 40 is below 44. An undefined side becomes
  // NaN, which is never smaller, so an image without a size keeps its buttons.
  const isSmall = Number(width) < MIN_SIZE.width || Number(height) < MIN_SIZE.height;
  // Compared with undefined because a progress of 0 must show too.
  const isUploading = !url && progress !== undefined;
  return (
    <span contentEditable={false} className={styles.frame} data-selected={isSelected} data-uploading={isUploading}>
      <img className={styles.image} src={url ?? localImageUrl} alt={alt || "image"} width={width} height={height} />
      {isUploading && (
        <span className={styles.progress}>
          <ProgressCircle size="small" progressValue={progress} aria-label="Uploading image" />
          <Text size="xs" textWrap="nowrap">
            {progress}%
          </Text>
        </span>
      )}
      {url && !isSmall && !isReadOnly && handlers.onImageDelete && (
        <span className={styles.actions}>
          <Button {...BUTTON} icon={Delete} aria-label="Delete inline image" onClick={handleDelete} />
          <Button {...BUTTON} onClick={openAltText}>
            Alt text
          </Button>
        </span>
      )}
      {isAltTextOpen && (
        <LazyDialog onClose={closeAltText}>
          <InlineImageAltTextModal alt={alt ?? ""} onSave={onAltTextChange} onClose={closeAltText} />
        </LazyDialog>
      )}
    </span>
  );
}
