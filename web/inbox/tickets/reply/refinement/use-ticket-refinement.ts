/*
 * Runs a composer's text refinements, from the request to the replaced text, and holds the option
 * chosen for inline mode. Both ways end in refine, which allows one request at a time, follows its
 * range while the agent goes on typing, and writes only if the text is still what was sent.
 * Progress is kept in the store by reply key, while the request token and the inline option live
 * in the hook. Whoever renders the editable must pass its key events to handleKeyDown for inline
 * mode to react.
 */
import { type KeyboardEvent, useEffect, useRef, useState } from "react";
import { Editor, Point, Range } from "slate";
import { useSlateStatic } from "slate-react";
import {
  canRefine,
  REFINEMENT_FAILED,
  REFINEMENT_SUCCESS_DURATION,
  type RefinementOption,
  type RefinementOrigin,
  trackRefineUsed,
} from "@/composer/refinement/refinement-options";
import { focusEditor, getContentEnd } from "@/composer/ticket/editor-commands";
import { isDocumentEmpty, isSignatureBlock } from "@/composer/ticket/signature-block";
import { showToast } from "@/design-system/toast/toasts";
import { unwrap } from "@/foundation/http/api-client";
import { logError } from "@/foundation/observability/log-error";
import { useLicense } from "@/services/fernholt/licenses/use-license";
import { textRefinementsClient } from "@/services/fernholt/text-refinements.instance";
import type { TicketRefinementState } from "@/stores/inbox-tickets/reply-state";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { getRefinementTarget, replaceTarget } from "./refinement-target";

const setState = (replyKey: string, state?: TicketRefinementState) =>
  useInboxTicketsStore.getState().setRefinementState(replyKey, state);

export const isCaretInSignature = ({ selection, children }: Editor): boolean =>
  selection !== null && isSignatureBlock(children[selection.anchor.path[0] ?? 0]);

/**
 * Tab and Enter apply unless Shift is held. The right arrow applies only with a bare caret at the
 * end of the content; anywhere else it must still move the caret.
 */
function isApplyKey(editor: Editor, { key, shiftKey, ctrlKey, altKey, metaKey }: KeyboardEvent): boolean {
  if (key === "Tab" || key === "Enter") return !shiftKey;
  const { selection } = editor;
  if (key !== "ArrowRight" || shiftKey || ctrlKey || altKey || metaKey || !selection) return false;
  return Range.isCollapsed(selection) && Point.equals(selection.anchor, getContentEnd(editor));
}

/** One composer's refinements: of text that is written, and inline, where the option is chosen first. */
export function useTicketRefinement(replyKey: string, isPrivate: boolean) {
  const editor = useSlateStatic();
  const isAvailable = useLicense()?.settings.textEnhancements === true;
  const isSuccess = useInboxTicketsStore((state) => state.refinementStates[replyKey] === "success");
  const [inline, setInline] = useState<{ option: RefinementOption; placement: string }>();
  const [isActionPickerOpen, setIsActionPickerOpen] = useState(false);
  /** The request whose response still counts. */
  const pending = useRef<symbol>(undefined);

  // On unmount or a change of reply, dropping the token makes a late response count for nothing,
  // and the loading state goes with it.
  useEffect(
    () => () => {
      pending.current = undefined;
      setState(replyKey);
    },
    [replyKey],
  );

  useEffect(() => {
    if (!isSuccess) return;
    // The timer passes only the key, so setState gets no state and thereby clears the entry.
    const timer = setTimeout(setState, REFINEMENT_SUCCESS_DURATION, replyKey);
    return () => clearTimeout(timer);
  }, [replyKey, isSuccess]);

  const getOrigin = (placement: string): RefinementOrigin => ({
    location: "tickets",
    is_private_message: isPrivate,
    placement,
  });

  async function refine(option: RefinementOption, placement: string): Promise<void> {
    const { text: input, textRange } = getRefinementTarget(editor);
    // A second call while one is running does nothing, and neither does one without text to
    // refine.
    if (pending.current || !textRange || !canRefine(input)) return;
    const request = Symbol();
    pending.current = request;
    // Edits made during the request move this range along. With inward affinity, text typed right
    // at its edges stays outside.
    const target = Editor.rangeRef(editor, textRange, { affinity: "inward" });
    trackRefineUsed(getOrigin(placement), option);
    setState(replyKey, "loading");
    try {
      const { text } = await unwrap(textRefinementsClient().refine({ action: option.request.value, input }));
      if (pending.current !== request) return;
      // Gives the range as it is now, or null if its content has been removed.
      const range = target.unref();
      if (!text.trim()) throw new Error("The refined text is empty.");
      // Another tab may have changed the draft.
      if (!range || getRefinementTarget(editor, range).text !== input) throw new Error("The text has changed.");
      // Keeps the white space around the input: " helo " refined to "hello" becomes " hello ". The
      // replacement is a function because a string would have patterns such as "$&" expanded.
      replaceTarget(
        editor,
        range,
        input.replace(input.trim(), () => text.trim()),
      );
      // Only success leaves inline mode; after a failure the option stays, so the agent can try
      // again.
      setInline(undefined);
      setState(replyKey, "success");
    } catch (error) {
      if (pending.current !== request) return;
      logError("Failed to refine a reply:", error);
      showToast({ kind: "error", content: REFINEMENT_FAILED });
      setState(replyKey);
    } finally {
      target.unref();
      // A newer request may have set its own token by now, which must not be cleared.
      if (pending.current === request) pending.current = undefined;
    }
  }

  const requestRefinement = () => void (inline && refine(inline.option, inline.placement));

  // Keys count only in inline mode, when nobody has handled them yet and canned responses leave
  // navigation free. Escape drops the option, as does Backspace in an empty reply. An apply key
  // without refinable text falls through to the return and keeps its usual effect.
  function handleKeyDown(event: KeyboardEvent): void {
    if (!inline || event.defaultPrevented) return;
    if (!editor.cannedResponses.isNavigationEnabled()) return;
    const deletesOption = event.key === "Backspace" && isDocumentEmpty(editor.children) && !isCaretInSignature(editor);
    // While the action picker is open, the right arrow is left to it.
    const applies = isApplyKey(editor, event) && !(isActionPickerOpen && event.key === "ArrowRight");
    if (applies && canRefine(getRefinementTarget(editor).text)) requestRefinement();
    else if (event.key === "Escape" || deletesOption) setInline(undefined);
    else return;
    event.preventDefault();
    event.stopPropagation();
  }

  function start(option: RefinementOption, placement: string): void {
    setInline({ option, placement });
    requestAnimationFrame(() => focusEditor(editor));
  }

  return {
    refinement: { isAvailable, getOrigin, refine },
    inlineRefinement: {
      option: inline?.option,
      start,
      requestRefinement,
      handleKeyDown,
      isActionPickerOpen,
      setIsActionPickerOpen,
    },
  };
}

export type TicketRefinement = ReturnType<typeof useTicketRefinement>;
