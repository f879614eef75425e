/*
 * Supplies the composer's secondary buttons: one opens a menu of attachments, one a grid of emoji
 * and one the browser's file dialog. The first two share a look and hand their button's ref to the
 * menu they open. The caller holds the open state of the attachments menu, while the emoji picker
 * keeps its own. Choices go out through callbacks, and the file button clicks an input that
 * belongs to the caller.
 */
import styled from "@emotion/styled";
import { type ReactNode, type RefObject, useId, useRef, useState } from "react";
import { keyPressProps } from "../../elements/behavior/keyboard-navigation";
import { focusRing, IconButton } from "../../elements/buttons";
import { EmojiIcon, PlusIcon } from "../../elements/icons/widget-icons";
import { AttachmentsMenu } from "../../menus/AttachmentsMenu";
import { KeyboardMenu, KeyboardMenuItem } from "../../menus/KeyboardMenu";
import { useLocalize } from "../../store/store-context";

/**
 * Split at spaces and not by character, because ❤️ consists of two code points that must stay
 * together. Each emoji is also its item's key and value, so none may occur twice. The 20 of them
 * fill four rows of the five-column grid.
 */
const EMOJIS = "🙂 😁 😂 😊 😍 😐 😒 😘 😢 😭 😮 😎 🤔 🙏 🎉 ❤️ 👌 👍 👎 👋".split(" ");

// The theme fills the composer's active icon button with the accent colour, which is meant for sending.
const ToggleButton = styled(IconButton)(({ theme }) => ({
  color: theme.colors.formIconColor,
  '&[aria-expanded="true"]': { background: theme.colors.surfaceInteractive, color: theme.colors.primaryTextColor },
}));

interface AttachmentMenuButtonProps {
  disabled: boolean;
  /**
   * Held by the caller: a press on the button only asks for the opposite value, and nothing
   * changes until the new value comes back as a prop.
   */
  isAttachmentMenuOpen: boolean;
  setIsAttachmentMenuOpen: (isOpen: boolean) => void;
  handleSelected: (value: string) => void;
}

export function AttachmentMenuButton({ disabled, isAttachmentMenuOpen: isOpen, ...props }: AttachmentMenuButtonProps) {
  const localize = useLocalize();
  // useId keeps the id distinct between mounted buttons. The button refers to it only while the
  // menu is open, since no element has that id otherwise.
  const attachmentMenuId = `attachment-menu-${useId()}`;
  const buttonRef = useRef<HTMLButtonElement>(null);
  return (
    <>
      <ToggleButton
        ref={buttonRef}
        aria-label={localize("add_attachment")}
        aria-haspopup="menu"
        aria-expanded={isOpen}
        aria-controls={isOpen ? attachmentMenuId : undefined}
        disabled={disabled}
        onClick={() => props.setIsAttachmentMenuOpen(!isOpen)}
      >
        <PlusIcon size={20} />
      </ToggleButton>
      {isOpen && (
        <AttachmentsMenu
          id={attachmentMenuId}
          menuTriggerRef={buttonRef}
          setOpenAttachMenu={props.setIsAttachmentMenuOpen}
          handleSelected={props.handleSelected}
        />
      )}
    </>
  );
}

/**
 * The five columns make the grid 200px wide. The items lose their own padding so that each fills a
 * cell of 40 by 40px.
 */
const EmojiGrid = styled(KeyboardMenu)({
  display: "grid",
  gridTemplateColumns: "repeat(5, 40px)",
  "& > *": { justifyContent: "center", height: 40, padding: 0, fontSize: 22 },
});

interface EmojiPickerButtonProps {
  onEmojiPicked: (emoji: string) => void;
  disabled: boolean;
}

export function EmojiPickerButton({ onEmojiPicked, disabled }: EmojiPickerButtonProps) {
  const localize = useLocalize();
  const menuId = `emoji-picker-${useId()}`;
  const buttonRef = useRef<HTMLButtonElement>(null);
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <ToggleButton
        ref={buttonRef}
        aria-label={localize("open_emoji_picker")}
        aria-haspopup="menu"
        aria-expanded={isOpen}
        disabled={disabled}
        onClick={() => setIsOpen(!isOpen)}
      >
        <EmojiIcon size={20} />
      </ToggleButton>
      {isOpen && (
        <EmojiGrid
          id={menuId}
          aria-label={localize("emoji_picker")}
          align="end"
          menuButtonRef={buttonRef}
          onClose={() => setIsOpen(false)}
          onSelect={(emoji) => {
            // One choice closes the picker. In the composer, the callback then focuses the message
            // box and inserts the emoji at the caret.
            setIsOpen(false);
            onEmojiPicked(emoji);
          }}
        >
          {EMOJIS.map((emoji) => (
            <KeyboardMenuItem
              key={emoji}
              text={emoji}
              value={emoji}
              aria-label={localize("react_with_reaction", { emoji })}
            >
              {emoji}
            </KeyboardMenuItem>
          ))}
        </EmojiGrid>
      )}
    </>
  );
}

/**
 * The disabled look hangs on aria-disabled, because a span has no disabled state for CSS to match.
 * Without a label, the minimum width keeps the button a 32px square around its icon.
 */
const UploadLabel = styled.span(({ theme }) => ({
  display: "inline-flex",
  alignItems: "center",
  justifyContent: "center",
  gap: 6,
  minWidth: 32,
  height: 32,
  borderRadius: theme.borderRadius.round,
  color: theme.colors.formIconColor,
  cursor: "pointer",
  '&[aria-disabled="true"]': { color: theme.colors.tertiaryTextColor, opacity: 0.6, cursor: "not-allowed" },
  ...focusRing(theme, 1),
}));

interface FileUploadButtonProps {
  disabled: boolean;
  icon: ReactNode;
  /**
   * Only shown, not announced: the aria-label below takes precedence as the accessible name.
   */
  label?: string;
  fileInputRef: RefObject<HTMLInputElement | null>;
}

/**
 * A span is neither focusable nor operable by keyboard, so the role, the tab stop and the key
 * handlers are added by hand. The disabled prop changes just the look and what is announced, and a
 * click still reaches openDialog. What blocks the dialog is the disabled state of the input, which
 * the caller sets.
 */
export function FileUploadButton({ disabled, icon, label, fileInputRef }: FileUploadButtonProps) {
  const localize = useLocalize();
  // A disabled input ignores the click.
  const openDialog = () => fileInputRef.current?.click();
  return (
    <UploadLabel
      role="button"
      tabIndex={0}
      aria-label={localize("send_file")}
      aria-disabled={disabled}
      onClick={openDialog}
      {...keyPressProps(openDialog)}
    >
      {icon}
      {label}
    </UploadLabel>
  );
}
