import { flushSync } from "react-dom";
import { createEditor } from "slate";
import { withHistory } from "slate-history";
import { withReact } from "slate-react";
import type { TicketEditor } from "./editor.types";
import { withEmptiedBlocks } from "./formatting/with-emptied-blocks";
import { withFormattingBoundaries } from "./formatting/with-formatting-boundaries";
import { withListBreaks } from "./formatting/with-list-breaks";
import { withInlineImages } from "./images/with-inline-images";
import { withLinks } from "./links/with-links";
import { withHtmlPaste } from "./paste/with-html-paste";
import { withSignatureBlock } from "./signature-block";
import { withCannedResponses } from "./with-canned-responses";
import { withUndoSteps } from "./with-undo-steps";

/** The editor of replies, canned responses and signatures. See `withFormattingBoundaries` for `keepFormatting`. */
export function createTicketEditor({ keepFormatting = (): boolean => false } = {}): TicketEditor {
  // A later plugin sees pasted data first: files, then a URL, then HTML.
  const plugins = [
    withUndoSteps,
    withHtmlPaste,
    withEmptiedBlocks,
    withLinks,
    withInlineImages,
    withListBreaks,
    withSignatureBlock,
    withCannedResponses,
  ];
  const editor = plugins.reduce<TicketEditor>((base, plugin) => plugin(base), withHistory(withReact(createEditor())));
  const { onChange } = editor;
  // Only a change by an event is rendered at once. After any other, the next key would act on the text as it was before.
  editor.onChange = (options) => flushSync(() => onChange(options));
  return withFormattingBoundaries(editor, keepFormatting);
}
