/*
 * Assembles the tools of the ticket composer, each in two forms: a button for the row and an entry
 * for a menu. Tools that write into the reply sign it first, and the given placement is passed on
 * to the tools that report where they were used. The emoji picker is returned apart from the
 * actions, so that the caller decides where to render it.
 */
import { useRef, useState } from "react";
import { useSlateStatic } from "slate-react";
import { useFileUpload } from "@/composer/attachments/file-upload-context";
import { pickFiles } from "@/composer/attachments/pick-files";
import { useImageInsert } from "@/composer/ticket/images/use-image-insert";
import { useActionPlacement } from "@/composer/toolbar/action-placement";
import { ToolbarIconButton } from "@/composer/toolbar/ToolbarIconButton";
import type { ToolbarAction } from "@/composer/toolbar/toolbar-action.types";
import { Icon } from "@/design-system/icon/Icon";
import { LazyDialog } from "@/design-system/modal/LazyDialog";
import { ShortcutName } from "@/foundation/keyboard/shortcuts";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import type { IconComponent } from "@/icons/icon-component";
import { Attachment } from "@/icons/lib/Attachment";
import { CannedResponse } from "@/icons/lib/CannedResponse";
import { Emoji } from "@/icons/lib/Emoji";
import { Image } from "@/icons/lib/Image";
import { TextFields } from "@/icons/lib/TextFields";
import { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { openCannedResponses } from "../canned-responses/use-ticket-canned-responses";
import { useTicketRefineAction } from "../refinement/use-ticket-refine-action";
import { useTicketSuggestionAction } from "../suggestions/use-ticket-suggestion-action";
import { useTicketComposer } from "../ticket-composer-context";
import { TicketAddFileMenu } from "./TicketAddFileMenu";

/**
 * The emoji data is fetched when the picker is first rendered, not with the toolbar.
 */
const TicketEmojiPicker = lazyWithRetry(async () => (await import("./TicketEmojiPicker")).TicketEmojiPicker);

/**
 * Both forms share one click handler, so a tool acts the same inline and in a menu. Callers may
 * replace one form and keep the other, as the emoji and formatting tools do.
 */
function createTool(key: string, label: string, icon: IconComponent, onClick: () => void) {
  return {
    key,
    inline: <ToolbarIconButton icon={icon} ariaLabel={label} tooltipText={label} onClick={onClick} />,
    menuItem: { key, label, icon: <Icon source={icon} />, onClick },
  };
}

/** The composer's tools in display order, and the picker that one of them has opened. */
export function useTicketToolbarActions(placement: AnalyticsPlacement) {
  const editor = useSlateStatic();
  const { beginReply } = useTicketComposer();
  const { handleFilesUpload } = useFileUpload();
  const { handleImageInsertClick } = useImageInsert();
  const { setPlacement } = useActionPlacement();
  const isFormattingOpen = useInboxTicketsStore((state) => state.isTextFormattingToolbarOpen);
  const suggestionAction = useTicketSuggestionAction(placement);
  const refineAction = useTicketRefineAction(placement);
  const [isEmojiOpen, setIsEmojiOpen] = useState(false);
  const closeEmoji = () => setIsEmojiOpen(false);
  const emojiButtonRef = useRef<HTMLSpanElement>(null);

  /** These tools write before they focus the editor. */
  const withSignature = (write: () => void) => () => {
    // Runs on the click, not when the handler is built. After `write` the reply would no longer be
    // empty and would go unsigned.
    beginReply();
    write();
  };

  // The action picker is reported as itself; every other placement is reported as the toolbar.
  const filePlacement = placement === AnalyticsPlacement.ACTION_PICKER ? placement : AnalyticsPlacement.TOOLBAR;
  // Not wrapped in `withSignature`, because an attached file adds nothing to the text.
  const attachFile = () => pickFiles((files) => handleFilesUpload(files, filePlacement));
  // Only the menu forms are needed, since both tools sit behind the single plus button.
  const fileItems = [
    createTool("add-image", "Add image", Image, withSignature(handleImageInsertClick)).menuItem,
    createTool("attach-file", "Attach file", Attachment, attachFile).menuItem,
  ];
  // Toggles, so a second click on the button closes the picker.
  const emoji = createTool("emoji", "Emoji", Emoji, () => setIsEmojiOpen(!isEmojiOpen));
  const formatting = createTool("text-formatting", "Text formatting", TextFields, () =>
    useInboxTicketsStore.getState().setTextFormattingToolbarOpen(!isFormattingOpen),
  );
  // The placement is set before the canned responses open, so it is already there for whatever
  // they report.
  const showCannedResponses = withSignature(() => {
    setPlacement(placement);
    openCannedResponses(editor);
  });

  // The two spread lists may add nothing: the suggestion list, for one, is empty without a ticket
  // or an agent.
  const actions: ToolbarAction[] = [
    ...suggestionAction,
    ...refineAction,
    {
      key: "add-file",
      inline: <TicketAddFileMenu items={fileItems} />,
      menuItem: fileItems,
      shortcut: { name: ShortcutName.AddAttachment, handler: attachFile },
    },
    createTool("canned-responses", "Canned responses", CannedResponse, showCannedResponses),
    { ...emoji, inline: <span ref={emojiButtonRef}>{emoji.inline}</span> },
    { ...formatting, menuItem: { ...formatting.menuItem, toggleOn: isFormattingOpen } },
  ];

  // False while closed, which React renders as nothing.
  const picker = isEmojiOpen && (
    <LazyDialog onClose={closeEmoji}>
      <TicketEmojiPicker triggerRef={emojiButtonRef} placement={placement} onClose={closeEmoji} />
    </LazyDialog>
  );
  return { actions, picker };
}
