/*
 * Offers the things a customer can attach or start from the chat: a file, a screenshot and, if its
 * button is visible, video. It only builds the list of entries; focus, keys and closing belong to
 * `KeyboardMenu`, and the chosen entry's `value` goes to `handleSelected`.
 */
import { type ComponentProps, type RefObject, useId } from "react";
import { FileIcon, ScreenshotIcon, VideoIcon } from "../elements/icons/widget-icons";
import { isFullViewportEnabled } from "../store/conditions";
import { useIsPreview, useLocalize, useWidgetSelector } from "../store/store-context";
import { KeyboardMenu, KeyboardMenuItem } from "./KeyboardMenu";

interface AttachmentsMenuProps extends Pick<ComponentProps<typeof KeyboardMenu>, "id" | "placement" | "align"> {
  setOpenAttachMenu: (isOpen: boolean) => void;
  /** From `useAttachmentMenuAction`. */
  handleSelected: (value: string) => void;
  /**
   * Becomes the menu's `menuButtonRef`, so a click on the trigger does not count as a click
   * outside.
   */
  menuTriggerRef: RefObject<HTMLElement | null>;
  /** The menu is at least as wide as its button. */
  buttonWidth?: number;
  /**
   * Without it, or with `visible` false, the video entry is left out; `disabled` keeps the entry
   * in the list but makes it do nothing.
   */
  videoCallButtonState?: { visible: boolean; disabled: boolean };
}

export function AttachmentsMenu(props: AttachmentsMenuProps) {
  const { setOpenAttachMenu, handleSelected, menuTriggerRef, buttonWidth, videoCallButtonState, ...menuProps } = props;
  // Only a fallback: `menuProps` is spread later, so an `id` from the caller wins.
  const id = useId();
  const localize = useLocalize();
  const isPreview = useIsPreview();
  const entries = [
    { value: "file", text: localize("send_file"), Icon: FileIcon, disabled: false },
    { value: "screenshot", text: localize("attach_screenshot"), Icon: ScreenshotIcon, disabled: false },
    ...(videoCallButtonState?.visible
      ? [{ value: "video", text: "Video actions", Icon: VideoIcon, disabled: videoCallButtonState.disabled }]
      : []),
  ];
  return (
    <KeyboardMenu
      id={`attachment-menu-${id}`}
      aria-label={localize("file_upload_menu")}
      onClose={() => setOpenAttachMenu(false)}
      onSelect={handleSelected}
      menuButtonRef={menuTriggerRef}
      isFullViewportEnabled={useWidgetSelector(isFullViewportEnabled)}
      style={{ minWidth: buttonWidth }}
      {...menuProps}
    >
      {entries.map(({ value, text, Icon, disabled }) => (
        <KeyboardMenuItem key={value} value={value} text={text} disabled={isPreview || disabled}>
          <Icon size={20} />
          {text}
        </KeyboardMenuItem>
      ))}
    </KeyboardMenu>
  );
}
