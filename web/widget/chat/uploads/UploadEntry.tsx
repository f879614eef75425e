/*
 * Draws one upload as a tile: a preview or file icon, a mark for its state, its buttons and its
 * name. What shows follows from the upload's properties on each render; only a preview that failed
 * to load is remembered here. The parent decides on the buttons by passing or leaving out their
 * callbacks. `PreviewFrame` and `FilePlaceholder` are exported so that the alternative text editor
 * can show a larger preview in the same style.
 */
import styled from "@emotion/styled";
import { useState } from "react";
import { focusRing, IconButton } from "../../elements/buttons";
import { AlertIcon, CloseIcon, FileIcon } from "../../elements/icons/widget-icons";
import { BUTTON_RESET, Text } from "../../elements/layout";
import { ImagePlaceholder } from "../../elements/WidgetImage";
import { WidgetLoader } from "../../elements/WidgetLoader";
import { WidgetTooltip } from "../../elements/WidgetTooltip";
import type { EventProperties } from "../../store/records.types";
import { useLocalize } from "../../store/store-context";

/**
 * The buttons are hidden by opacity alone, so the Tab key still reaches them, and keyboard focus
 * on one reveals all the buttons of the tile.
 */
const Tile = styled.li<{ showsActions?: boolean }>(({ theme, showsActions }) => ({
  ...theme.typography.caption,
  position: "relative",
  flex: "0 0 80px",
  minWidth: 0,
  button: { opacity: showsActions ? 1 : 0 },
  "&:hover button, &:has(:focus-visible) button": { opacity: 1 },
}));

/**
 * Images fill the frame and are cropped to it. The transition smooths the change from 0.25 to full
 * opacity when `UploadEntry` sees the upload finish.
 */
export const PreviewFrame = styled.div(({ theme }) => ({
  position: "relative",
  height: 80,
  overflow: "hidden",
  borderRadius: theme.borderRadius.lg,
  background: theme.colors.surfaceInteractive,
  img: { display: "block", width: "100%", height: "100%", objectFit: "cover", transition: "opacity 200ms" },
}));

/**
 * The inset puts the mark's corner at the centre of the frame, and the translation moves it back
 * by half its own size, so it is centred whatever it contains.
 */
const Mark = styled.div(({ theme }) => ({
  position: "absolute",
  inset: "50% auto auto 50%",
  translate: "-50% -50%",
  display: "flex",
  padding: 6,
  borderRadius: "50%",
  background: theme.colors.surface,
  color: theme.colors.error,
}));

/**
 * Hovering keeps the same colours, as the second selector repeats them for that state.
 */
const RemoveButton = styled(IconButton)(({ theme }) => ({
  position: "absolute",
  top: -6,
  insetInlineEnd: -6,
  "&, &:hover:enabled": { background: theme.colors.inverse, color: theme.colors.inverseText },
}));

const AltTextButton = styled.button(BUTTON_RESET, ({ theme }) => ({
  position: "absolute",
  bottom: 4,
  insetInline: 4,
  padding: "4px 0",
  borderRadius: theme.borderRadius.md,
  background: theme.colors.inverse,
  color: theme.colors.inverseText,
  ...focusRing(theme, 0),
}));

/**
 * Failure decides the colour first, then completion; a name still in the fainter colour belongs to
 * a file on its way.
 */
const Name = styled(Text)<{ hasFailed?: boolean; isFinished?: boolean }>(
  ({ theme: { colors }, hasFailed, isFinished }) => ({
    marginTop: 4,
    color: hasFailed ? colors.error : isFinished ? colors.primaryTextColor : colors.tertiaryTextColor,
  }),
);

/**
 * Stands in for files that are not images, and for images that cannot be displayed.
 */
export function FilePlaceholder() {
  return (
    <ImagePlaceholder data-testid="upload-entry-file-placeholder">
      <FileIcon size={28} />
    </ImagePlaceholder>
  );
}

interface UploadEntryProps {
  upload: EventProperties;
  /** Shows the buttons without hover, as a touch screen needs. */
  insistHover?: boolean;
  /**
   * Without it, the tile has no remove button.
   */
  onCancel?: () => void;
  /**
   * Even when given, the button shows only over a working image preview of an upload that has not
   * failed.
   */
  onAlternativeTextEdit?: () => void;
}

export function UploadEntry({ upload, insistHover, onCancel, onAlternativeTextEdit }: UploadEntryProps) {
  const { name = "", url, fileType, finished, failed, failReason, progress, alternativeText } = upload;
  const localize = useLocalize();
  // An image type does not mean that the browser can display the file. Once loading fails, this
  // tile keeps the file icon until it is unmounted.
  const [hasPreviewFailed, setHasPreviewFailed] = useState(false);
  // Anything empty here, be it another file type, a missing `url` or a failed preview, leads to
  // the file icon.
  const previewUrl = fileType === "image" && !hasPreviewFailed ? url : null;

  // A failure outranks progress: the alert replaces the loader, and the buttons show without
  // hover. A progress of 0, with which `sendWidgetFile` starts, reaches the loader as undefined,
  // just like an unknown one.
  return (
    <Tile showsActions={insistHover || failed}>
      <PreviewFrame>
        {previewUrl ? (
          <img
            src={previewUrl}
            alt={alternativeText || name}
            style={{ opacity: finished ? 1 : 0.25 }}
            onError={() => setHasPreviewFailed(true)}
          />
        ) : (
          <FilePlaceholder />
        )}
        {failed ? (
          <Mark>
            <WidgetTooltip description={failReason} placement="top" kind="error" allowTouch isDisabled={!failReason}>
              <AlertIcon aria-label={failReason || localize("something_went_wrong")} />
            </WidgetTooltip>
          </Mark>
        ) : (
          !finished && (
            <Mark>
              <WidgetLoader progress={progress || undefined} />
            </Mark>
          )
        )}
        {previewUrl && !failed && onAlternativeTextEdit && (
          <AltTextButton
            type="button"
            aria-label={localize("add_image_alternative_text_confirmation", { name })}
            onClick={onAlternativeTextEdit}
          >
            {localize("alt_text")}
          </AltTextButton>
        )}
      </PreviewFrame>
      {onCancel && (
        <RemoveButton aria-label={localize("remove_file", { name })} buttonSize={24} onClick={onCancel}>
          <CloseIcon size={14} />
        </RemoveButton>
      )}
      <Name ellipsis title={name} hasFailed={failed} isFinished={finished}>
        {name}
      </Name>
    </Tile>
  );
}
