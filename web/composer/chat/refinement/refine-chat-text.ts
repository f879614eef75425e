import { $getNodeByKey, $getRoot, $setSelection, type LexicalEditor, type RangeSelection } from "lexical";
import { showToast } from "@/design-system/toast/toasts";
import { unwrap } from "@/foundation/http/api-client";
import { getErrorMessage } from "@/foundation/http/api-error";
import { copilotClient } from "@/services/copilot/copilot.instance";
import type { AiRefinementState } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { $setText } from "../../editor/editor-text";
import {
  canRefine,
  REFINEMENT_FAILED,
  type RefinementOption,
  type RefinementOrigin,
  trackRefineUsed,
} from "../../refinement/refinement-options";

export interface ChatRefinement {
  /** From inside `ChatScope`: it ignores a response that arrives after the chat was left, which the draft then takes. */
  editor: LexicalEditor;
  threadId: string;
  origin: RefinementOrigin;
}

const showFailure = (content = REFINEMENT_FAILED) => showToast({ kind: "error", content });
const $getText = () => $getRoot().getTextContent();

interface RefinementResult {
  convert?: (text: string) => Promise<string>;
  /** Returns whether the text could be applied. */
  $apply: (text: string) => boolean;
  /** Whether it replaces the whole message, so that it can also be applied once the agent has gone on to another chat. */
  isWhole?: boolean;
}

/** Locks the composer, requests the refinement and applies it. */
async function runRefinement(
  { editor, threadId, origin }: ChatRefinement,
  option: RefinementOption,
  input: string,
  { convert, $apply, isWhole = false }: RefinementResult,
): Promise<void> {
  const store = useInboxChatsStore.getState();
  const setState = (change: Partial<AiRefinementState>) => store.setAiRefinementState(threadId, change);
  if (!canRefine(input) || store.getAiRefinementState(threadId).loading) return;
  const textBefore = editor.read($getText);
  trackRefineUsed(origin, option);
  setState({ loading: true, success: false });
  try {
    const [response = ""] = await unwrap(copilotClient().refineText(option.request, input));
    const refined = (convert ? await convert(response) : response).trim();
    let isApplied = false;
    let hasLeft = true;
    editor.update(
      () => {
        hasLeft = false;
        // Another tab or a widget may have changed the text; that change must not be overwritten.
        isApplied = refined !== "" && $getText() === textBefore && $apply(refined);
        if (!isApplied) showFailure();
      },
      { discrete: true, tag: "history-push" },
    );
    if (hasLeft && isWhole && refined && useInboxChatsStore.getState().draftMessages[threadId] === textBefore) {
      store.setDraftMessage(threadId, refined);
      isApplied = true;
    }
    if (isApplied) setState({ inlineOption: null, inlinePlacement: null, success: true });
  } catch (error) {
    showFailure(getErrorMessage(error, REFINEMENT_FAILED));
  } finally {
    setState({ loading: false });
  }
}

async function convert(markdown: string): Promise<string> {
  return (await import("../to-message-text")).toMessageText(markdown);
}

export function refineMessage(refinement: ChatRefinement, option: RefinementOption): Promise<void> {
  function $apply(text: string): boolean {
    $setText(text);
    return true;
  }
  return runRefinement(refinement, option, refinement.editor.read($getText).trim(), { convert, $apply, isWhole: true });
}

export interface CapturedSelection {
  selection: RangeSelection;
  text: string;
}

/** Replaces a passage, and keeps the white space that was selected around it. */
export function refineSelection(refinement: ChatRefinement, option: RefinementOption, captured: CapturedSelection) {
  const { selection, text } = captured;
  function $apply(refined: string): boolean {
    if (!$getNodeByKey(selection.anchor.key) || !$getNodeByKey(selection.focus.key)) return false;
    const restored = selection.clone();
    $setSelection(restored);
    restored.insertRawText(text.replace(text.trim(), () => refined));
    return true;
  }
  return runRefinement(refinement, option, text, { $apply });
}
