/*
 * Builds the list of tools a chat composer offers, once for the toolbar and once for the action
 * picker, with the placement argument telling analytics which of the two was used. Each entry
 * written out here pairs an inline button with a menu item, and both call the same handler, so the
 * two views can't drift apart. The handlers work on the surrounding Lexical editor or hand picked
 * files to the upload context, so the hook needs both around it. Permission, channel rules and
 * note mode decide what the last slot holds: a plus menu or a plain attachment button.
 */
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { Icon } from "@/design-system/icon/Icon";
import { ShortcutName } from "@/foundation/keyboard/shortcuts";
import { useKeyboardShortcuts } from "@/foundation/keyboard/use-keyboard-shortcuts";
import { AddTemplate } from "@/icons/lib/AddTemplate";
import { Attachment } from "@/icons/lib/Attachment";
import { CannedResponse } from "@/icons/lib/CannedResponse";
import { Emoji } from "@/icons/lib/Emoji";
import type { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { isSampleChatId } from "@/services/analytics/chats/track-sample-chat-step";
import { useGetReplySuggestionsAgent } from "@/services/copilot/internal-agents";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionState } from "@/services/permissions/use-permission";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { useFileUpload } from "../../attachments/file-upload-context";
import { pickFiles } from "../../attachments/pick-files";
import { createReplySuggestionAction } from "../../reply-suggestions/reply-suggestion-action";
import { useActionPlacement } from "../../toolbar/action-placement";
import { ToolbarIconButton } from "../../toolbar/ToolbarIconButton";
import type { ToolbarAction, ToolbarMenuItem } from "../../toolbar/toolbar-action.types";
import { openCannedResponses } from "../canned-responses/canned-response-trigger";
import { EMOJI_BUTTON_LABEL, TOGGLE_EMOJI_PICKER_COMMAND } from "../emoji/emoji-commands";
import { useCustomFormsPromotion } from "../forms/CustomFormsNewBadge";
import { PlusButton } from "../forms/PlusButton";
import { FormsEmptyState, prefetchForms, useFormOptions } from "../forms/use-form-options";
import { useChatRefineAction } from "../refinement/use-chat-refine-action";
import { runOnDemand } from "../run-on-demand";
import { useChatChannelRules } from "../use-chat-channel-rules";

export const ChatActionKey = {
  CannedResponse: "canned-response",
  Emoji: "emoji",
  CustomForms: "custom-forms",
  Attachment: "attachment",
  EditorMode: "editor-mode",
  Summarize: "summarize",
} as const;

export interface ChatActionsProps {
  chatId: string;
  threadId: string;
  isNote: boolean;
}

/**
 * Limited to two placements, so a caller can't pass HASHTAG, which the canned responses picker
 * reports by itself when no placement was set.
 */
type Placement = (typeof AnalyticsPlacement)["TOOLBAR" | "ACTION_PICKER"];

/** The chat composer's tools, in order, for the toolbar and for the action picker. */
export function useChatComposerActions(
  { chatId, threadId, isNote }: ChatActionsProps,
  placement: Placement,
): ToolbarAction[] {
  const [editor] = useLexicalComposerContext();
  const { setPlacement } = useActionPlacement();
  const { handleFilesUpload } = useFileUpload();
  const { getShortcutKeys } = useKeyboardShortcuts();
  const { isWidgetChat: withForms } = useChatChannelRules(chatId);
  // A note never gets the plus menu, whatever the permission says, and falls back to the
  // attachment button.
  const hasPlusMenu = usePermissionState(Permission.AccessToZideVazOnly).hasPermission && !isNote;
  const forms = useFormOptions(chatId, threadId, placement);
  const isPromoted = useCustomFormsPromotion();
  const isOnboarding = useInboxChatsStore((state) => state.customFormsTooltipState === "shown");
  // While the forms promotion is showing, the neighbouring tooltips stay away. This needs the plus
  // menu to be there, so the plain attachment button, which is shown only without that menu, can
  // keep its tooltip unconditionally.
  const suppressTooltip = isOnboarding && isPromoted && withForms && hasPlusMenu;
  const refineAction = useChatRefineAction(threadId, isNote, placement, suppressTooltip);
  // A sample chat offers suggestions even when no agent is set up for them. The result is passed
  // on negated below.
  const canSuggest = useGetReplySuggestionsAgent() !== undefined || isSampleChatId(chatId);

  // The suggestion code is loaded on the first use rather than with the composer. The focus moves
  // to the editor at once, without waiting for that import.
  function suggestReply(): void {
    editor.focus();
    runOnDemand(import("../suggestions/chat-reply-suggestions"), ({ requestChatSuggestion }) =>
      requestChatSuggestion(chatId, placement),
    );
  }
  const attach = () => pickFiles((files) => handleFilesUpload(files, placement));
  const toggleEmoji = () => void editor.dispatchCommand(TOGGLE_EMOJI_PICKER_COMMAND, { placement });
  // The placement must be set before the picker opens, because the picker reads it when a response
  // is inserted. CannedResponsesPlugin clears it again on closing.
  function openResponses(): void {
    setPlacement(placement);
    openCannedResponses(editor);
  }

  // Both variants of the last slot carry this same shortcut, so the keys work whether or not the
  // plus menu is there.
  const attachShortcut = { name: ShortcutName.AddAttachment, handler: attach };
  const attachItem: ToolbarMenuItem = {
    key: ChatActionKey.Attachment,
    icon: <Icon source={Attachment} />,
    label: "Attach file",
    onClick: attach,
  };
  // Built in every case, but offered only where withForms holds. The empty state receives the
  // picker's dismiss function and calls it on navigation, so the picker doesn't stay open behind
  // the page.
  const formsItem: ToolbarMenuItem = {
    key: ChatActionKey.CustomForms,
    icon: <Icon source={AddTemplate} />,
    label: "Add form",
    nestedLabel: "Form",
    isLoading: forms.isLoading,
    submenuOptions: forms.options,
    pickerEmptyState: forms.isEmpty ? (dismiss) => <FormsEmptyState onNavigate={dismiss} /> : undefined,
  };

  // The order here is the order of the tools. A menuItem may be one item or a list: the plus menu
  // turns into "Add form" and "Attach file" with forms, and into "Attach file" alone without them.
  return [
    createReplySuggestionAction("Reply suggestion", "Reply suggestion", suggestReply, !canSuggest),
    {
      key: ChatActionKey.CannedResponse,
      inline: (
        <ToolbarIconButton
          icon={CannedResponse}
          ariaLabel="Canned response"
          tooltipText={suppressTooltip ? undefined : "Canned response"}
          testSelector="message-box-canned-response-button"
          shortcut={["#"]}
          onClick={openResponses}
        />
      ),
      menuItem: { icon: <Icon source={CannedResponse} />, label: "Canned response", onClick: openResponses },
    },
    refineAction,
    {
      key: ChatActionKey.Emoji,
      inline: (
        <ToolbarIconButton
          icon={Emoji}
          ariaLabel={EMOJI_BUTTON_LABEL}
          tooltipText={suppressTooltip ? undefined : EMOJI_BUTTON_LABEL}
          onClick={toggleEmoji}
        />
      ),
      menuItem: { icon: <Icon source={Emoji} />, label: "Emoji", onClick: toggleEmoji },
    },
    hasPlusMenu
      ? {
          key: "more-actions",
          inline: (
            <PlusButton
              withForms={withForms}
              formOptions={forms.options}
              showFormsEmptyState={forms.isEmpty}
              onAttachmentSelect={attach}
            />
          ),
          menuItem: withForms ? [formsItem, attachItem] : [attachItem],
          shortcut: attachShortcut,
          onOverflowOpen: withForms ? prefetchForms : undefined,
        }
      : {
          key: ChatActionKey.Attachment,
          inline: (
            <ToolbarIconButton
              icon={Attachment}
              ariaLabel="Attach file"
              tooltipText="Attach file"
              testSelector="message-box-attachment-button"
              shortcut={getShortcutKeys(ShortcutName.AddAttachment)}
              onClick={attach}
            />
          ),
          menuItem: attachItem,
          shortcut: attachShortcut,
        },
  ];
}
