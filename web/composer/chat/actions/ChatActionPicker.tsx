/*
 * Builds the list of the open action picker and carries out the choice. Toolbar actions, the mode
 * switch and the summary are merged, then ranked by the query. A choice first removes the trigger
 * from the text. Most options then run their own handler, while the summary runs through `onRun`,
 * which keeps the picker open and lets one loading row stand in for the list.
 */
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import type { LexicalEditor } from "lexical";
import { useEffect, useMemo, useRef, useState } from "react";
import { useThreadSummaryAction } from "@/conversation/summary/use-thread-summary-action";
import { Icon } from "@/design-system/icon/Icon";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { AiSummary } from "@/icons/lib/AiSummary";
import { ChatDots } from "@/icons/lib/ChatDots";
import { LockBlack } from "@/icons/lib/LockBlack";
import { useChatRelation } from "@/services/agent-chat/chats/chat-relation";
import { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { EditorMode } from "@/stores/inbox-chats/inbox-chats.types";
import { ActionPicker } from "../../action-picker/ActionPicker";
import { ActionPickerKeyboardContext, createActionPickerKeyboard } from "../../action-picker/action-picker-keyboard";
import type { ActionPickerOption } from "../../action-picker/action-picker-option";
import {
  type ActionPickerSections,
  buildActionPickerRootOptions,
  loadingActionPickerOption,
  makePickerAction,
} from "../../action-picker/action-picker-options";
import { ACTION_PICKER_PATTERN, ACTION_PICKER_TRIGGER } from "../../action-picker/action-picker-trigger";
import { getPickerFoldSize, type PickerFoldSize } from "../../action-picker/picker-fold";
import { rankActionPickerOptions } from "../../action-picker/rank-action-picker-options";
import { trackActionPickerOpened } from "../../action-picker/track-action-picker-opened";
import { useEditorMenuOpen } from "../../editor/editor-menus";
import { $replaceTrigger } from "../../editor/editor-trigger";
import { useEditorTextSnapshot } from "../../editor/use-editor-text-snapshot";
import { trackModeChange } from "../../toolbar/EditorModeSwitch";
import type { ToolbarAction } from "../../toolbar/toolbar-action.types";
import { getMessageBoxElement } from "../message-box-element";
import { useChatEditorMode } from "../use-chat-editor-mode";
import { ChatActionKey, type ChatActionsProps, useChatComposerActions } from "./use-chat-composer-actions";

/** The writing tools share the unnamed section. */
const SECTIONS: ActionPickerSections = { [ChatActionKey.EditorMode]: "chat", [ChatActionKey.Summarize]: "chat" };

const SUMMARY_ICON = <Icon source={AiSummary} />;
/**
 * Uses the same key as the action that it replaces while the summary is being made.
 */
const SUMMARIZING = [loadingActionPickerOption(ChatActionKey.Summarize, "Summarizing chat…", SUMMARY_ICON)];

/**
 * Gives no action when the mode is fixed, so the list has no switch that couldn't work.
 */
function useEditorModeAction({ chatId, threadId, isNote }: ChatActionsProps): ToolbarAction | undefined {
  const { setMode, isModeFixed } = useChatEditorMode(chatId, threadId);
  if (isModeFixed) return undefined;
  // The mode to switch to, not the current one: a note leads to a message and a message to a note.
  // The same value is tracked.
  const mode = isNote ? EditorMode.Message : EditorMode.Note;
  return makePickerAction(ChatActionKey.EditorMode, {
    icon: <Icon source={isNote ? ChatDots : LockBlack} />,
    label: isNote ? "Switch to message" : "Switch to note",
    onClick() {
      setMode(mode);
      trackModeChange(mode);
    },
  });
}

/**
 * The action carries no click handler. `choose` recognizes it by its key, because it needs the
 * promise of the run to keep the picker open.
 */
function useSummarizeAction({ chatId, threadId }: ChatActionsProps) {
  const relation = useChatRelation(chatId);
  const { isHipaaEnabled, isDisabled, isLoading, handleGenerateSummary } = useThreadSummaryAction({
    chatId,
    threadId,
    showsToasts: false,
    placement: AnalyticsPlacement.ACTION_PICKER,
  });
  // All four conditions must hold, so an active chat that is still queued isn't offered a summary.
  // `isDisabled` is different: it keeps the entry but marks it as disabled.
  const isOffered = relation.active && !relation.flags.isQueued && !relation.flags.isUnassigned && !isHipaaEnabled;
  const item = { icon: SUMMARY_ICON, label: "Summarize chat", disabled: isDisabled };
  const action = isOffered ? makePickerAction(ChatActionKey.Summarize, item) : undefined;
  return { action, isLoading, summarize: handleGenerateSummary };
}

/** Marks a lone trigger, so that the box can show a hint behind it. */
function useTriggerHighlight(editor: LexicalEditor): void {
  // Compares the whole text: "/" counts, but "/s" and "Hi /" don't.
  const isAlone = useEditorTextSnapshot(editor, (text) => text === ACTION_PICKER_TRIGGER);
  useEffect(() => {
    // With nothing but the trigger in the editor, the root's first child is the paragraph that
    // holds it. The cleanup uses this same element, even if the first child has changed by then.
    const paragraph = isAlone ? editor.getRootElement()?.firstElementChild : undefined;
    paragraph?.setAttribute("data-trigger-hint", "Type to filter");
    return () => paragraph?.removeAttribute("data-trigger-hint");
  }, [editor, isAlone]);
}

interface ChatActionPickerProps extends ChatActionsProps {
  /**
   * Empty as well while a run keeps the picker open without a trigger.
   */
  query: string;
  /** Must keep the picker open, whose trigger is gone by then. */
  onRun: (run: Promise<void>) => void;
  onDismiss: () => void;
}

/** The chat's action picker; mounted while it is open. */
export function ChatActionPicker({ query, onRun, onDismiss, ...chat }: ChatActionPickerProps) {
  const [editor] = useLexicalComposerContext();
  // Takes a getter, so the root element is looked up when needed and not fixed at the first
  // render.
  const keyboard = useMemo(() => createActionPickerKeyboard(() => editor.getRootElement()), [editor]);
  const popoverRef = useRef<HTMLDivElement>(null);
  // Stays undefined until a summary is chosen.
  const [foldFrom, setFoldFrom] = useState<PickerFoldSize>();
  const toolbarActions = useChatComposerActions(chat, AnalyticsPlacement.ACTION_PICKER);
  const modeAction = useEditorModeAction(chat);
  const summary = useSummarizeAction(chat);

  // Hooks return undefined for what isn't offered, such as the switch in a fixed mode; those gaps
  // are removed before the options are built.
  const actions = [...toolbarActions, modeAction, summary.action].filter((action) => action !== undefined);
  // The loading row skips the ranking, so the query can't filter it out.
  const options = summary.isLoading
    ? SUMMARIZING
    : rankActionPickerOptions(buildActionPickerRootOptions(actions, SECTIONS), query);
  // With no matching option the menu counts as closed, although this component stays mounted.
  useEditorMenuOpen(options.length > 0);
  useTriggerHighlight(editor);
  // Runs once per opening, not for each change of the query.
  useMountEffect(() => {
    for (const action of toolbarActions) action.onOverflowOpen?.();
    trackActionPickerOpened(chat.isNote);
  });

  function choose(option: ActionPickerOption): void {
    // The update must be discrete, which commits it at once. `onRun` reads the text right
    // afterwards; if the trigger were still in it, its later removal would look like the agent
    // writing on and would close the picker.
    editor.update(() => void $replaceTrigger(ACTION_PICKER_PATTERN, ""), { discrete: true });
    if (option.key === ChatActionKey.Summarize) {
      // Measured before the run starts, while the popover still shows the full list and not the
      // single loading row.
      setFoldFrom(getPickerFoldSize(popoverRef.current));
      onRun(summary.summarize());
    } else option.onSelect?.();
  }

  return (
    <ActionPickerKeyboardContext value={keyboard}>
      <ActionPicker
        options={options}
        query={query}
        popoverRef={popoverRef}
        foldFrom={foldFrom}
        reference={getMessageBoxElement(editor)}
        onSelect={choose}
        onDismiss={onDismiss}
      />
    </ActionPickerKeyboardContext>
  );
}
