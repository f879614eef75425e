/*
 * Surrounds the editable with what an agent needs while a refinement option is chosen but not yet
 * run. Slate selectors decide from the current document which parts show: the placeholder while
 * nothing is written, the hint once the text can be refined. The label is measured, and its width
 * is handed to the stylesheet through the editable's parent. Confirming the hint calls the same
 * request function from the composer context that the keyboard handling uses.
 */
import { useLayoutEffect } from "react";
import { Editor } from "slate";
import { useSlateSelector, useSlateStatic } from "slate-react";
import { InlineRefinementHint } from "@/composer/refinement/InlineRefinementHint";
import { InlineRefinementLabel } from "@/composer/refinement/InlineRefinementLabel";
import {
  canRefine,
  INLINE_REFINEMENT_PLACEHOLDERS,
  type RefinementOption,
} from "@/composer/refinement/refinement-options";
import { getContentEnd } from "@/composer/ticket/editor-commands";
import { isInitialDocument } from "@/composer/ticket/signature-block";
import { MessageBoxPlaceholder } from "@/composer/toolbar/MessageBoxPlaceholder";
import { usePrefixWidth } from "@/composer/toolbar/use-prefix-width";
import styles from "../TicketComposerBody.module.css";
import { useTicketComposer } from "../ticket-composer-context";
import { getRefinementTarget } from "./refinement-target";
import { isCaretInSignature } from "./use-ticket-refinement";

const PREFIX_WIDTH = "--ticketing-message-box-prefix-width";

/** The label, placeholder and hint of a refinement that waits for its text. It goes beside the editable. */
export function TicketInlineRefinement({ option, editable }: { option: RefinementOption; editable: HTMLElement }) {
  const editor = useSlateStatic();
  const { inlineRefinement, isRefinementLoading } = useTicketComposer();
  const { prefixRef, prefixWidth } = usePrefixWidth(true);
  const isReady = useSlateSelector((current) => canRefine(getRefinementTarget(current).text));
  const hasCannedTrigger = useSlateSelector((current) => current.cannedResponses.getRange() !== null);
  // Enter belongs to an open picker, so the hint would promise the wrong thing.
  const isPicking = hasCannedTrigger || inlineRefinement.isActionPickerOpen;
  // With the caret in the signature, typing wouldn't fill the empty reply, so the placeholder is
  // hidden there.
  const isBlank = useSlateSelector((current) => isInitialDocument(current.children) && !isCaretInSignature(current));

  // A layout effect runs before the browser paints, so a new label width never shows for a frame
  // with the old value. The parent isn't rendered here, so the cleanup must take the property off
  // again.
  useLayoutEffect(() => {
    const style = editable.parentElement?.style;
    style?.setProperty(PREFIX_WIDTH, `${prefixWidth}px`);
    return () => void style?.removeProperty(PREFIX_WIDTH);
  }, [editable, prefixWidth]);

  // The first index of a Slate path is the top-level block, so an end at [2, 0] gives the third
  // child. This relies on the editable having one DOM child for each top-level block, in the same
  // order.
  const getLastBlock = () => editable.children[Editor.path(editor, getContentEnd(editor))[0] ?? 0];
  return (
    <>
      <div ref={prefixRef} className={styles.prefix}>
        <InlineRefinementLabel option={option} />
      </div>
      {isBlank && (
        <div className={styles.placeholder}>
          <MessageBoxPlaceholder placeholder={INLINE_REFINEMENT_PLACEHOLDERS} />
        </div>
      )}
      {isReady && !isPicking && !isRefinementLoading && (
        <InlineRefinementHint
          editable={editable}
          getLastBlock={getLastBlock}
          onConfirm={inlineRefinement.requestRefinement}
        />
      )}
    </>
  );
}
