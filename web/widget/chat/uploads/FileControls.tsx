/*
 * Collects files from the picker, the clipboard and screenshots, and passes each to
 * `sendWidgetFile` as an upload of its own. One hidden file input serves both layouts: the mobile
 * button receives its ref, while the desktop menu opens it through `handleAttachmentAdd`.
 * `canUpload` switches the button or menu, the input and the paste listener together.
 */
import { type RefObject, useId, useRef, useState } from "react";
import { PlusIcon } from "../../elements/icons/widget-icons";
import { useAttachmentMenuAction } from "../../menus/use-attachment-menu-action";
import { isFileUploadPossible } from "../../store/conditions";
import { addSystemNotice } from "../../store/customer-actions";
import { useApplicationState, useIsPreview, useWidgetSelector, useWidgetStore } from "../../store/store-context";
import { AttachmentMenuButton, FileUploadButton } from "../composer/composer-buttons";
import { sendWidgetFile } from "./send-widget-file";
import { useFilePaste } from "./use-file-paste";

/** The composer's ways to attach a file: its button or menu, and pasting. */
export function FileControls({ composerRef }: { composerRef: RefObject<HTMLElement | null> }) {
  const store = useWidgetStore();
  // `useId` keeps the id unique when several composers are on one page.
  const inputId = `${useId()}fileupload`;
  const fileInputRef = useRef<HTMLInputElement>(null);
  const [isMenuOpen, setIsMenuOpen] = useState(false);
  const canUpload = useWidgetSelector(isFileUploadPossible);
  const mobile = useApplicationState("mobile");

  // `useIsPreview` is a hook called inside the options, which is allowed because it runs on every
  // render, in the same order.
  useFilePaste({
    enabled: canUpload,
    scopeRef: useIsPreview() ? composerRef : undefined,
    onPaste(files) {
      for (const file of files) sendWidgetFile(store, file, "clipboard");
    },
  });

  const handleSelected = useAttachmentMenuAction({
    handleMenuClose: () => setIsMenuOpen(false),
    // Opens the browser's file picker; the chosen files arrive in the input's `onChange`.
    handleAttachmentAdd: () => fileInputRef.current?.click(),
    // Without a source argument, a screenshot is recorded under the default, "button".
    handleScreenshotUpload: (file) => sendWidgetFile(store, file),
    handlePermissionDenied: () => addSystemNotice(store, store.localize("screenshot_permission_error")),
    // Permission errors have their own notice in `handlePermissionDenied`; adding one here too
    // could show the customer two.
    handleError(message, isPermissionError) {
      if (!isPermissionError) addSystemNotice(store, message);
    },
  });

  return (
    <>
      {mobile ? (
        <FileUploadButton disabled={!canUpload} icon={<PlusIcon size={20} />} fileInputRef={fileInputRef} />
      ) : (
        <AttachmentMenuButton
          disabled={!canUpload}
          isAttachmentMenuOpen={isMenuOpen}
          setIsAttachmentMenuOpen={setIsMenuOpen}
          handleSelected={handleSelected}
        />
      )}
      <input
        ref={fileInputRef}
        id={inputId}
        type="file"
        multiple
        hidden
        disabled={!canUpload}
        onChange={({ target }) => {
          // Clearing `value` also empties the input's file list, so the loop must finish first.
          for (const file of target.files ?? []) sendWidgetFile(store, file);
          // The same file can then be picked again.
          target.value = "";
        }}
      />
    </>
  );
}
