import type { BaseEditor, Range } from "slate";
import type { HistoryEditor } from "slate-history";
import type { ReactEditor } from "slate-react";
import type { RichTextElement, RichTextLeaf, RichTextMark } from "@/services/fernholt/tickets/rich-text.types";

export type ImageSize = Pick<RichTextElement, "width" | "height">;

export interface CannedResponsesTrigger {
  setListener: (listener: (isActive: boolean, phrase?: string) => void) => void;
  clearListener: () => void;
  /** The "#" and the phrase after it. */
  getRange: () => Range | null;
  /** Disabled while the arrow keys belong to the picker. */
  setNavigationEnabled: (isEnabled: boolean) => void;
  isNavigationEnabled: () => boolean;
  /** Returns whether it took the key. */
  preventArrowKeysWhenSelectingCannedResponse: (
    event: Pick<KeyboardEvent, "key" | "preventDefault" | "stopPropagation">,
  ) => boolean;
}

/** What the node-based engine does in Slate's place, because it needs the DOM. */
export interface NodeEditorView {
  getRootElement: () => HTMLElement | null;
  focus: () => void;
  toggleMark: (mark: RichTextMark) => void;
  toggleLink: () => void;
}

export interface TicketEditor extends BaseEditor, ReactEditor, HistoryEditor {
  /** While true, a link without text isn't removed. */
  pauseLinkNormalization: boolean;
  insertLocalImage: (localImageUrl: string, fileName: string, size?: ImageSize) => void;
  /** Present while the node-based engine shows the document; this editor is then only its model. */
  view?: NodeEditorView;
  cannedResponses: CannedResponsesTrigger;
}

declare module "slate" {
  interface CustomTypes {
    Editor: TicketEditor;
    Element: RichTextElement;
    Text: RichTextLeaf;
  }
}
