/*
 * Renders the place where a customer writes to a chat: the message box with its buttons, a single
 * button that starts a chat, or nothing, as composerMode decides. The draft lives in the store's
 * application state, so typing, a picked emoji and the clearing after a send all pass through
 * changeDraft, and the field shows what the selector reads back. A send clears the draft, hands
 * the text to sendMessage and then announces waiting files through an event of their own.
 */
import styled from "@emotion/styled";
import { useRef } from "react";
import { useValueAtRest } from "@/foundation/react/use-value-at-rest";
import { IconButton, WidgetActionButton } from "../../elements/buttons";
import { SendIcon } from "../../elements/icons/widget-icons";
import { kitElement } from "../../elements/kit-element";
import { TextComposer } from "../../elements/TextComposer";
import {
  isFeatureEnabled,
  isFileUploadAllowed,
  isFullViewportEnabled,
  isReconnecting,
  shouldShowPrivacyPolicyBanner,
} from "../../store/conditions";
import { dismissPrivacyPolicyBanner, sendMessage } from "../../store/customer-actions";
import { getUploads } from "../../store/drafts";
import { useLocalize, useWidgetSelector, useWidgetStore } from "../../store/store-context";
import { FileControls } from "../uploads/FileControls";
import { ComposerField } from "./ComposerField";
import { EmojiPickerButton } from "./composer-buttons";
import { composerMode } from "./composer-mode";
import { useMessageBoxFocus } from "./use-message-box-focus";

/**
 * The keys are the composer modes that show a button. Composer indexes this table once null and
 * "text" are ruled out, so a further mode needs an entry here or its own branch there.
 */
const START_ACTIONS = {
  startChat: { event: "start_chat", label: "prechat_submit_label" },
  startChatAgain: { event: "start_chat_again", label: "embedded_start_chat_again" },
  requestPrechat: { event: "request_prechat", label: "embedded_greeting_accept" },
} as const;

const Frame = kitElement("div", { displayName: "TextComposer", section: true })({ position: "relative" });

/**
 * The side completes a logical property name, such as insetInlineStart, so the buttons change
 * sides with the writing direction. The inset also lifts an opened menu off the buttons.
 */
const Buttons = styled.div<{ side: "Start" | "End"; inset: number }>(({ side, inset }) => ({
  position: "absolute",
  bottom: inset,
  [`insetInline${side}`]: inset,
  display: "flex",
  gap: 4,
  '[role="menu"]': { marginBottom: inset },
}));

/**
 * A disabled send button stays at full opacity, and only its colours tell that it can't be used.
 */
const SendButton = styled(IconButton)(({ theme, active }) => ({
  color: active ? theme.colors.ctaText : theme.colors.tertiaryTextColor,
  "&:disabled": { opacity: 1, background: theme.colors.surfaceInteractive },
}));

/**
 * Two conditions are kept apart here: disabled sending locks the field itself, while a lost
 * connection only makes the composer inactive, so the customer can go on typing until it is back.
 */
function MessageComposer({ chatId }: { chatId: string }) {
  const store = useWidgetStore();
  const localize = useLocalize();
  const frameRef = useRef<HTMLDivElement>(null);
  const inputRef = useRef<HTMLTextAreaElement>(null);
  const { draft, maxLength, allowInput, reconnecting, allowFileUpload, showEmojiPicker, inset, ...files } =
    useWidgetSelector((store) => {
      const application = store.getApplicationState();
      // Failed uploads and those already on their way don't count. With one finished and one
      // unfinished upload, hasFiles is true and areFilesReady is false. The latter tests the
      // length as well, because every() is true for an empty list. The draft below falls back with
      // ??, so a draft emptied by the customer stays empty and doesn't bring the initial one back.
      const uploads = getUploads(store, chatId).filter(({ properties: { failed, sending } }) => !failed && !sending);
      return {
        hasFiles: uploads.length > 0,
        areFilesReady: uploads.length > 0 && uploads.every(({ properties }) => properties.finished),
        draft: application.messageDraft ?? application.initialMessageDraft ?? "",
        maxLength: application.textInputMaxLength,
        allowInput: !application.disableSendingMessage,
        reconnecting: isReconnecting(store),
        allowFileUpload: isFileUploadAllowed(store),
        // A phone's keyboard has emoji of its own.
        showEmojiPicker: isFeatureEnabled(store, "emojiPicker") && !application.mobile,
        inset: isFullViewportEnabled(store) ? 13 : 9,
      };
    });

  const focusHandlers = useMessageBoxFocus(inputRef);

  // The emitted event carries each change of the draft, including the empty text with which a send
  // clears it.
  function changeDraft(text: string) {
    store.setApplicationState({ messageDraft: text });
    store.emit("set_sneak_peek", { chatId, text });
  }

  // The focus returns to the field before the length is checked, so the customer can type on even
  // when the emoji doesn't fit.
  function insertEmoji(emoji: string) {
    const input = inputRef.current;
    if (!input) return;
    input.focus();
    // The maxLength attribute limits only what the user types, not setRangeText, so the limit is
    // checked here. Lengths are in UTF-16 units: a 🙂 takes 2, so with a limit of 500 a draft of
    // 499 refuses it (501) and one of 498 takes it.
    if (maxLength !== undefined && draft.length + emoji.length > maxLength) return;
    // Replaces the selection, or inserts at the caret, and leaves the caret behind the emoji. It
    // fires no input event, so the new value has to be passed to changeDraft by hand.
    input.setRangeText(emoji, input.selectionStart, input.selectionEnd, "end");
    changeDraft(input.value);
  }

  // The text is empty when only files are sent. The draft and the privacy banner are then left
  // alone, and just the file event goes out.
  function send(text: string) {
    if (text) {
      changeDraft("");
      if (shouldShowPrivacyPolicyBanner(store)) dismissPrivacyPolicyBanner(store);
      sendMessage(store, chatId, text);
    }
    if (files.hasFiles) store.emit("send_file_events", { chatId });
  }

  // TextComposer hands its value and handlers to the function below, which spreads them over the
  // field and the send button. The button counts reserve room inside the field, and the send
  // button is always there, hence 2 or 1 on the right.
  return (
    <TextComposer
      value={draft}
      inputRef={inputRef}
      active={allowInput && !reconnecting}
      hasAttachments={files.areFilesReady}
      onValueChange={changeDraft}
      onSend={send}
    >
      {({ active, value, onChange, onKeyDown, onButtonClick }) => (
        <Frame ref={frameRef} data-message-box="">
          <ComposerField
            ref={inputRef}
            aria-label={localize("embedded_textarea_placeholder")}
            placeholder={localize("embedded_textarea_placeholder")}
            enterKeyHint="send"
            value={value}
            maxLength={maxLength}
            disabled={!allowInput}
            onChange={onChange}
            onKeyDown={onKeyDown}
            {...focusHandlers}
            leftButtons={allowFileUpload ? 1 : 0}
            rightButtons={showEmojiPicker ? 2 : 1}
          />
          {allowFileUpload && (
            <Buttons side="Start" inset={inset}>
              <FileControls composerRef={frameRef} />
            </Buttons>
          )}
          <Buttons side="End" inset={inset}>
            {showEmojiPicker && <EmojiPickerButton disabled={!allowInput} onEmojiPicked={insertEmoji} />}
            <SendButton
              aria-label={localize("send_message")}
              active={active}
              disabled={!active}
              onClick={onButtonClick}
            >
              <SendIcon size={18} />
            </SendButton>
          </Buttons>
        </Frame>
      )}
    </TextComposer>
  );
}

/** The text field, or the button that starts a chat in its place. */
export function Composer({ chatId }: { chatId: string }) {
  const store = useWidgetStore();
  const localize = useLocalize();
  const { currentMode, isStarting, reconnecting } = useWidgetSelector((store) => {
    const { starting, startChatAgainPending } = store.getChat(chatId)?.properties ?? {};
    return {
      currentMode: composerMode(store, chatId),
      isStarting: starting || startChatAgainPending,
      reconnecting: isReconnecting(store),
    };
  });
  const mode = useValueAtRest(currentMode);
  if (!mode) return null;
  if (mode === "text") return <MessageComposer chatId={chatId} />;
  // Null and "text" have returned above, so the mode is certain to have an entry.
  const { event, label } = START_ACTIONS[mode];
  return (
    <WidgetActionButton pending={isStarting} disabled={reconnecting} onClick={() => store.emit(event, { chatId })}>
      {localize(label)}
    </WidgetActionButton>
  );
}
