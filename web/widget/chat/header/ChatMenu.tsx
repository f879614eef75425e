/*
 * Offers the chat's secondary actions in a dropdown behind a "more" button. `selectChatMenu` turns
 * the store's state into plain flags, the component builds a list of entries from them, and
 * `select` runs the entry whose label the menu reports. Sending the transcript and closing the
 * chat need more input, so they go on in a dialog, or, for the transcript outside mobile, in a
 * form within the menu. A single `opened` state decides which of these surfaces is on screen.
 */
import styled from "@emotion/styled";
import { type ComponentType, useRef, useState } from "react";
import { IconButton } from "../../elements/buttons";
import {
  BinIcon,
  ExternalLinkIcon,
  LeaveIcon,
  MailIcon,
  MobileIcon,
  MoreIcon,
  SoundOffIcon,
  SoundOnIcon,
} from "../../elements/icons/widget-icons";
import { Text } from "../../elements/layout";
import { getChatTransfer } from "../../forms/email-prompt/email-prompt-state";
import { KeyboardMenu, KeyboardMenuItem } from "../../menus/KeyboardMenu";
import { isFeatureEnabled, isFullViewportEnabled, isZideVazWidgetAllowed } from "../../store/conditions";
import { mirroweChatId } from "../../store/ids";
import { useLocalize, useWidgetSelector, useWidgetStore } from "../../store/store-context";
import type { WidgetStore } from "../../store/widget-store";
import { getTrademarkLink } from "../footer/trademark-link";
import { EmailTranscriptModal } from "../transcript/EmailTranscriptModal";
import { TranscriptMenuItem } from "../transcript/InlineTranscript";
import { CloseChatModal, canCloseChat } from "./CloseChatButton";

/**
 * The knob moves by a logical margin, so the switch mirrors itself in a right-to-left layout.
 */
const Switch = styled.span<{ isOn: boolean }>(({ theme: { colors }, isOn }) => ({
  width: 30,
  padding: 2,
  borderRadius: 9,
  background: isOn ? colors.success : colors.border,
  transition: "background 150ms",
  "&::before": {
    content: '""',
    display: "block",
    width: 14,
    height: 14,
    marginInlineStart: isOn ? 12 : 0,
    borderRadius: "50%",
    background: colors.surface,
    transition: "margin 150ms",
  },
}));

/**
 * Gathers what the menu needs in one selection. The `show…` flags decide whether an entry exists
 * at all, while the `is…Disabled` and `enable…` flags leave it visible but unavailable.
 */
function selectChatMenu(store: WidgetStore, chatId: string) {
  const { isPreview, muted, mobile } = store.getApplicationState();
  const chat = store.getChat(chatId);
  // An ended chat counts as started, so its transcript can still be sent. A chat that is missing,
  // or neither active nor ended, leaves the transcript and clearing disabled.
  const hasStarted = Boolean(chat?.active || chat?.properties.ended);
  const transfer = getChatTransfer(store, "floating-menu", chat?.serverId ?? null);
  return {
    muted,
    // A phone's keyboard would cover a form inside the menu.
    usesTranscriptDialog: mobile,
    transcriptSentTo: chat?.properties.transcriptSentTo,
    enableTranscript: !isPreview && hasStarted,
    showTranscript: isFeatureEnabled(store, "emailTranscript"),
    customerEmail: store.getSessionUser().email ?? "",
    showChatTransfer: transfer.available,
    isChatTransferDisabled: transfer.disabled,
    showClearChat: chatId === mirroweChatId,
    isClearChatDisabled: !hasStarted || store.getConnectionState() !== "connected",
    // This variant's top bar has no button for it.
    showCloseChat: isZideVazWidgetAllowed(store) && canCloseChat(store, chatId),
    shouldShowAddToWebsiteButton: isFeatureEnabled(store, "addToWebsiteButton"),
    isFullViewport: isFullViewportEnabled(store),
  };
}

/**
 * One row of the menu. `text` is the label and also the React key and the value used to find the
 * entry again, so entries shown together need different labels.
 */
interface MenuEntry {
  text: string;
  Icon: ComponentType<{ size: number }>;
  isShown: boolean;
  disabled?: boolean;
  /** Makes the entry a checkbox, which leaves the menu open. */
  isChecked?: boolean;
  /**
   * Called by `select`, after the menu has been told to close unless the entry is a checkbox.
   */
  run: () => void;
}

interface ChatMenuProps {
  chatId: string;
  /** The side of the header that the menu stays within. */
  align: "start" | "end";
  withBackground?: boolean;
}

export function ChatMenu({ chatId, align, withBackground }: ChatMenuProps) {
  const store = useWidgetStore();
  const localize = useLocalize();
  const menu = useWidgetSelector((store) => selectChatMenu(store, chatId));
  const buttonRef = useRef<HTMLButtonElement>(null);
  // One value instead of three booleans, so the menu and the two dialogs can't be open together.
  const [opened, setOpened] = useState<"menu" | "transcript" | "close-chat" | null>(null);
  const close = () => setOpened(null);
  // Leaves a dialog alone: if the menu reports its closing after an entry has set "transcript" or
  // "close-chat", the updater sees that newer value and keeps it. A plain `close` here would shut
  // the dialog at once.
  const closeMenu = () => setOpened((current) => (current === "menu" ? null : current));

  // Shared by the form in the menu and the dialog, so both show the same address and sent state.
  // The address of an earlier transcript wins over the customer's own, and its presence is what
  // marks the transcript as sent.
  const transcript = {
    email: menu.transcriptSentTo ?? menu.customerEmail,
    sent: Boolean(menu.transcriptSentTo),
    // The address is stored as a chat property, the same one that `selectChatMenu` reads back as
    // `transcriptSentTo`.
    onSubmit: (transcriptSentTo: string) => store.requestUpdateChat(chatId, { properties: { transcriptSentTo } }),
  };
  // The order here is the order on screen. The filter at the end drops hidden entries, so `select`
  // can't run one of them.
  const entries: MenuEntry[] = [
    {
      text: localize("send_transcript"),
      Icon: MailIcon,
      isShown: menu.showTranscript && menu.usesTranscriptDialog,
      disabled: !menu.enableTranscript,
      // Relies on `select` having closed the menu beforehand, because this sets the same state
      // again.
      run: () => setOpened("transcript"),
    },
    {
      text: localize("sounds"),
      Icon: menu.muted ? SoundOffIcon : SoundOnIcon,
      isShown: true,
      isChecked: !menu.muted,
      run: () => store.setApplicationState({ muted: !menu.muted }),
    },
    {
      text: localize("continue_on_mobile"),
      Icon: MobileIcon,
      isShown: menu.showChatTransfer,
      disabled: menu.isChatTransferDisabled,
      run: () => getChatTransfer(store, "floating-menu", null).showMoment(),
    },
    {
      text: localize("clear_chat"),
      Icon: BinIcon,
      isShown: menu.showClearChat,
      disabled: menu.isClearChatDisabled,
      run: () => store.emit("clear_chat", { chatId }),
    },
    {
      text: localize("add_to_website"),
      Icon: ExternalLinkIcon,
      isShown: menu.shouldShowAddToWebsiteButton,
      run: () => window.open(getTrademarkLink(store), "_blank", "noopener,noreferrer"),
    },
    { text: localize("close_chat"), Icon: LeaveIcon, isShown: menu.showCloseChat, run: () => setOpened("close-chat") },
  ].filter(({ isShown }) => isShown);

  // The order matters: `close` sets `opened` to null and `run` may then set it to a dialog, so the
  // later update wins. Run the other way round, the dialog would never appear. For "sounds",
  // `isChecked` is true or false but not undefined, so the menu stays open and the switch can be
  // seen to move. A label that matches no entry just closes the menu.
  function select(text: string) {
    const entry = entries.find((candidate) => candidate.text === text);
    if (entry?.isChecked === undefined) close();
    entry?.run();
  }

  return (
    <>
      <IconButton
        ref={buttonRef}
        aria-label={localize("open_menu")}
        aria-haspopup="menu"
        aria-expanded={opened === "menu"}
        withBackground={withBackground}
        onClick={() => setOpened(opened ? null : "menu")}
      >
        <MoreIcon size={20} />
      </IconButton>
      {opened === "menu" && (
        <KeyboardMenu
          aria-label={localize("chat_options")}
          placement="below"
          align={align}
          style={{ minWidth: 200 }}
          menuButtonRef={buttonRef}
          isFullViewportEnabled={menu.isFullViewport}
          onClose={closeMenu}
          onSelect={select}
        >
          {menu.showTranscript && !menu.usesTranscriptDialog && (
            <TranscriptMenuItem {...transcript} enableTranscript={menu.enableTranscript} />
          )}
          {entries.map(({ text, Icon, disabled, isChecked }) => (
            <KeyboardMenuItem
              key={text}
              text={text}
              value={text}
              disabled={disabled}
              {...(isChecked !== undefined && { role: "menuitemcheckbox", "aria-checked": isChecked })}
            >
              <Icon size={20} />
              <Text flexFill>{text}</Text>
              {isChecked !== undefined && <Switch isOn={isChecked} />}
            </KeyboardMenuItem>
          ))}
        </KeyboardMenu>
      )}
      {opened === "transcript" && <EmailTranscriptModal {...transcript} onClose={close} />}
      {opened === "close-chat" && <CloseChatModal chatId={chatId} onClose={close} />}
    </>
  );
}
