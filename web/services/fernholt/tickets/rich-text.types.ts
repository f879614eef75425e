/** The formatted text of replies, notes, canned responses and signatures, exchanged as `richTextObj`. */
export type RichTextDocument = RichTextNode[];

export type RichTextNode = RichTextElement | RichTextLeaf;

export type RichTextMark = "bold" | "italic" | "underline" | "code" | "strikethrough";

/** The text may contain line feeds. A mark is present only when it is true. */
export interface RichTextLeaf extends Partial<Record<RichTextMark, boolean>> {
  text: string;
}

export type RichTextListType = "bulleted-list" | "numbered-list";

export type RichTextElementType =
  | "paragraph"
  | `heading-${"one" | "two" | "three" | "four" | "five" | "six"}`
  | "block-quote"
  | RichTextListType
  | "list-item"
  | "strikethrough"
  | "link"
  | "image"
  | "mention"
  | "htmlSnippet"
  | "textVariable"
  // Only in a request that creates a ticket from a chat: the service puts the transcript in its place.
  | "chatTranscript";

export interface RichTextElement {
  type: RichTextElementType;
  /** Never empty. An image has exactly one empty leaf. */
  children: RichTextNode[];
  /** Null means left. */
  align?: "left" | "center" | "right" | "justify" | null;
  /** Marks the paragraph that holds the blocks of the agent's signature. */
  signature?: boolean;
  /** A link's target, empty while the link is being created; an image's stored file. */
  url?: string;

  /** `local` for an image that was inserted in the editor. */
  imageType?: "local";
  /** The image's file name and blob URL, until its upload has finished. */
  fileName?: string;
  localImageUrl?: string;
  /** The image's attachment: by `ID` when it was uploaded, by `cid` in a stored document. */
  resourceID?: string;
  cid?: string;
  /** The image's natural size in pixels, as decimal strings. */
  width?: string;
  height?: string;
  alt?: string;

  /** Of a `mention`. */
  agentName?: string;
  /** The HTML of an `htmlSnippet`; the variable in double braces of a `textVariable`. */
  content?: string;
}
