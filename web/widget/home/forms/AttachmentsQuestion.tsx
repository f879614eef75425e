/*
 * Lets the customer attach files to a form, by the file chooser or as a screenshot, and shows them
 * as tiles that can be removed. The form field holds the list of files, while the error text and
 * the open menu are local state. Chosen files and screenshots both pass through add, where
 * addAttachments returns the new list and a possible error. The button for adding goes away at
 * MAX_FILES, but the hidden file input stays mounted.
 */
import styled from "@emotion/styled";
import { type ChangeEvent, useEffect, useRef, useState } from "react";
import { useLatest } from "@/foundation/react/use-latest";
import { focusRing, IconButton } from "../../elements/buttons";
import { CloseIcon, FileIcon, UploadIcon } from "../../elements/icons/widget-icons";
import { BUTTON_RESET } from "../../elements/layout";
import { Field, FieldError, type FieldProps } from "../../forms/fields/field-parts";
import { useFormField } from "../../forms/form-state";
import { AttachmentsMenu } from "../../menus/AttachmentsMenu";
import { useAttachmentMenuAction } from "../../menus/use-attachment-menu-action";
import { useApplicationState } from "../../store/store-context";
import type { Localize } from "../../store/texts";
import { shorten } from "../../text/shorten";
import { addAttachments, attachedFiles, MAX_FILES } from "./attachments";
import type { Answer } from "./step-form-model";

const Tiles = styled.div({ display: "flex", gap: 10 });

/**
 * The picture is as wide as the tile, 64, and 42 high in a row of 44, which leaves a 2 pixel gap
 * above the name. The remove button hangs 8 pixels over the corner, on the side where the line
 * ends in the current writing direction.
 */
const Tile = styled.div(({ theme }) => ({
  ...theme.typography.caption,
  position: "relative",
  display: "grid",
  flex: "none",
  gridTemplateRows: "44px auto",
  placeItems: "center",
  width: 64,
  paddingBottom: 4,
  borderRadius: 10,
  background: theme.colors.surface,
  boxShadow: `0 0 0 1px ${theme.colors.borderSubtle}`,
  img: { width: 64, height: 42, borderRadius: "10px 10px 0 0", alignSelf: "start", objectFit: "cover" },
  button: { position: "absolute", top: -8, insetInlineEnd: -8 },
}));

/**
 * Without minWidth 0 a flex item does not shrink below the width of its content, and a long label
 * could push the row too wide.
 */
const AddSlot = styled.div({ position: "relative", flex: 1, minWidth: 0 });

const AddButton = styled.button(BUTTON_RESET, ({ theme }) => ({
  display: "flex",
  flexWrap: "wrap",
  alignItems: "center",
  justifyContent: "center",
  columnGap: 8,
  width: "100%",
  minHeight: 64,
  border: `1px dashed ${theme.colors.border}`,
  borderRadius: 10,
  fontSize: 14,
  fontWeight: 500,
  ":hover": { background: theme.colors.surface },
  ...focusRing(theme),
}));

function ImagePreview({ file }: { file: File }) {
  const [url, setUrl] = useState<string>();
  // An object URL keeps its file in memory until it is revoked, so the cleanup runs when the file
  // changes or the tile goes. The first render has no URL yet, as the effect runs after it.
  useEffect(() => {
    const objectUrl = URL.createObjectURL(file);
    setUrl(objectUrl);
    return () => URL.revokeObjectURL(objectUrl);
  }, [file]);
  return <img src={url} alt="" />;
}

export function AttachmentsQuestion({ name, label, localize }: FieldProps & { localize: Localize }) {
  // On mobile the button opens the file chooser directly. There is no menu to expand then, so
  // aria-expanded is left out.
  const isMobile = useApplicationState("mobile");
  const field = useFormField<Answer>(name, []);
  const files = attachedFiles(field.value);
  // A screenshot arrives seconds after it was asked for.
  const latestFiles = useLatest(files);
  const [error, setError] = useState<string>();
  const [isMenuOpen, setIsMenuOpen] = useState(false);
  const chooser = useRef<HTMLInputElement>(null);
  const addButton = useRef<HTMLButtonElement>(null);

  // Builds on the latest list and not on the one this render saw; a late screenshot would
  // otherwise undo changes made meanwhile. A result without an error clears the message shown
  // before.
  function add(chosen: File[]) {
    const result = addAttachments(latestFiles.current, chosen);
    field.onChange(result.files);
    setError(result.error);
  }

  function addChosen({ target }: ChangeEvent<HTMLInputElement>) {
    add([...(target.files ?? [])]);
    // Browsers fire no change event when the same file is picked again, so the input is emptied.
    // The files were copied into an array first, because this clears target.files too.
    target.value = "";
  }

  // Compares File objects and not names, so another file of the same name stays.
  function remove(file: File) {
    field.onChange(files.filter((other) => other !== file));
    setError(undefined);
  }

  const handleSelected = useAttachmentMenuAction({
    includeVideo: false,
    handleMenuClose: () => setIsMenuOpen(false),
    handleAttachmentAdd: () => chooser.current?.click(),
    // Every screenshot has the same name, and a second one is no duplicate.
    handleScreenshotUpload: (file) => add([new File([file], `screenshot-${Date.now()}.png`, { type: file.type })]),
    handlePermissionDenied: () => setError(localize("screenshot_permission_error")),
    // A denied permission may be followed by a general error. The updater form sees the message
    // now on show and keeps the permission text, which tells the customer more.
    handleError: (message) =>
      setError((shown) => (shown === localize("screenshot_permission_error") ? shown : message)),
  });

  return (
    <Field>
      <Tiles>
        {files.map((file) => (
          <Tile key={file.name} title={file.name}>
            {file.type.startsWith("image/") ? <ImagePreview file={file} /> : <FileIcon />}
            {shorten(file.name, 6)}
            <IconButton
              withBackground
              buttonSize={24}
              aria-label={`${localize("remove_attachment")} ${file.name}`}
              onClick={() => remove(file)}
            >
              <CloseIcon size={14} />
            </IconButton>
          </Tile>
        ))}
        {files.length < MAX_FILES && (
          <AddSlot>
            <AddButton
              ref={addButton}
              type="button"
              aria-label={localize("upload_files")}
              aria-describedby={name}
              aria-expanded={isMobile ? undefined : isMenuOpen}
              onClick={() => (isMobile ? chooser.current?.click() : setIsMenuOpen(!isMenuOpen))}
            >
              <UploadIcon size={20} />
              {label}
            </AddButton>
            {isMenuOpen && (
              <AttachmentsMenu
                menuTriggerRef={addButton}
                setOpenAttachMenu={setIsMenuOpen}
                handleSelected={handleSelected}
              />
            )}
          </AddSlot>
        )}
      </Tiles>
      <input ref={chooser} type="file" multiple hidden onChange={addChosen} />
      <FieldError id={name}>{error}</FieldError>
    </Field>
  );
}
