/*
 * Shows the current editor mode as a button and offers both modes in a menu. The mode itself
 * belongs to the parent: a choice is passed to setEditorMode, and the new label appears once the
 * parent hands the mode back. The component keeps only whether its menu is open.
 */
import { useState } from "react";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { KeyboardShortcut } from "@/design-system/keyboard-shortcut/KeyboardShortcut";
import { ListItem } from "@/design-system/list-item/ListItem";
import { Text } from "@/design-system/text/Text";
import { ShortcutName } from "@/foundation/keyboard/shortcuts";
import { useKeyboardShortcuts } from "@/foundation/keyboard/use-keyboard-shortcuts";
import { ChatDots } from "@/icons/lib/ChatDots";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { LockBlack } from "@/icons/lib/LockBlack";
import { track } from "@/services/analytics/analytics.instance";
import { EditorMode } from "@/stores/inbox-chats/inbox-chats.types";
import { focusMessageBox } from "@/stores/message-boxes";
import styles from "./EditorModeSwitch.module.css";
import { isNoteMode } from "./is-note-mode";
import { TOOLBAR_TOOLTIP } from "./ToolbarIconButton";

/**
 * The help text serves both as the tooltip and as the status message, so it has to make sense
 * without the label beside it.
 */
const MESSAGE = { mode: EditorMode.Message, label: "Message", icon: ChatDots, help: "The customer sees what you send" };
const NOTE = { mode: EditorMode.Note, label: "Note", icon: LockBlack, help: "Only your team sees what you send" };

export const trackModeChange = (mode: EditorMode): void =>
  track().chatModeChanged({ path: location.pathname, chat_mode_changed_to: mode });

interface EditorModeSwitchProps {
  editorMode?: EditorMode;
  setEditorMode?: (mode: EditorMode) => void;
  isMessageModeDisabled?: boolean;
  tooltipText?: string;
  disabled?: boolean;
}

/** Chooses whether the agent writes to the customer or to their own team. */
export function EditorModeSwitch({
  editorMode = EditorMode.Message,
  setEditorMode,
  isMessageModeDisabled = false,
  tooltipText,
  disabled = false,
}: EditorModeSwitchProps) {
  const [isOpen, setIsOpen] = useState(false);
  const { getShortcutKeys } = useKeyboardShortcuts();
  // isNoteMode decides alone, so any mode it doesn't recognise is shown as Message.
  const current = isNoteMode(editorMode) ? NOTE : MESSAGE;
  // Without a setter there is nothing to choose, so the switch becomes a plain label: the button
  // is disabled, the chevron is left out, and a request to open the menu keeps it closed.
  const isFixed = isMessageModeDisabled || disabled || !setEditorMode;

  function choose(mode: EditorMode): void {
    // The menu is controlled through isOpen, so it has to be closed here. Choosing the mode that
    // is already set calls the setter as well.
    setIsOpen(false);
    setEditorMode?.(mode);
  }

  // A fixed switch gets no default tooltip, as its shortcut hint would be of no use. A tooltipText
  // from the parent is shown in either case and replaces the default.
  const tooltip = isFixed ? undefined : (
    <span className={styles.help}>
      {current.help}
      <KeyboardShortcut shortcut={getShortcutKeys(ShortcutName.ToggleEditorMode)} />
    </span>
  );
  // The status element is a live region: when the mode changes, by menu or otherwise, screen
  // readers announce the new help text without the focus having to move there.
  return (
    <>
      <span role="status" className={styles.status}>
        {current.help}
      </span>
      <ActionMenu
        aria-label="Editor mode"
        placement="top-end"
        triggerClassName={styles.trigger}
        visible={isOpen}
        onOpen={() => setIsOpen(!isFixed)}
        onClose={() => setIsOpen(false)}
        selectedOptions={[current.mode]}
        options={[MESSAGE, NOTE].map(({ mode, label, icon }) => ({
          key: mode,
          element: <ListItem leftNode={<Icon source={icon} />}>{label}</ListItem>,
          onClick() {
            // Runs before the focus moves, so the mode change is already requested when the
            // message box receives the focus.
            choose(mode);
            // Once the menu has closed, for Space would open it again and the next one undo the choice.
            queueMicrotask(() => focusMessageBox());
          },
        }))}
        triggerRenderer={
          <Button
            kind="plain"
            size="sm"
            disabled={isFixed}
            aria-label={current.label}
            aria-expanded={isOpen}
            data-testid="editor-mode-menu"
            tooltipContent={tooltipText ?? tooltip}
            tooltipProps={TOOLBAR_TOOLTIP}
          >
            <span className={styles.content}>
              <Icon source={current.icon} size="small" aria-label="Editor mode icon" />
              <Text semiBold className={styles.label} aria-label="Editor mode text">
                {current.label}
              </Text>
              {!isFixed && (
                <Icon source={ChevronDown} size="small" className={styles.chevron} data-testid="editor-mode-chevron" />
              )}
            </span>
          </Button>
        }
      />
    </>
  );
}
