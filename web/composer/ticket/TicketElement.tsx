/*
 * Tells Slate how to draw the elements and marked text of a ticket. `renderElement` picks by type:
 * images and links go to small components that read `ElementStateContext`, headings to `Heading`,
 * and the rest to a plain tag. `renderElement` is a function that Slate calls, not a component, so
 * the hooks have to live in those components.
 */
import { createContext, useContext } from "react";
import { Path } from "slate";
import { ReactEditor, type RenderElementProps, type RenderLeafProps, useSlateStatic } from "slate-react";
import { HEADING_STYLES } from "@/conversation/ticket-text/heading-styles";
import { MarkedText } from "@/conversation/ticket-text/MarkedText";
import { Heading } from "@/design-system/heading/Heading";
import { logError } from "@/foundation/observability/log-error";
import type { RichTextElement, RichTextElementType } from "@/services/fernholt/tickets/rich-text.types";
import { type ImageHandlers, InlineImage } from "./images/InlineImage";
import { LinkElement } from "./links/LinkElement";

export interface ElementState extends ImageHandlers {
  /** The link that opens in edit mode, because it has just been inserted. */
  forceOpenEditLinkPath?: Path | null;
  /**
   * Passed to the link as `onForcedClose`, so that the path can be reset and doesn't force the
   * link open again.
   */
  clearForceOpenEditLinkPath?: () => void;
}

/** Slate memoizes elements, so their shared state reaches them through a context. */
export const ElementStateContext = createContext<ElementState>({});

const TAGS: Partial<Record<RichTextElementType, "blockquote" | "ul" | "ol" | "li" | "s">> = {
  "block-quote": "blockquote",
  "bulleted-list": "ul",
  "numbered-list": "ol",
  "list-item": "li",
  strikethrough: "s",
};

/**
 * An element with an `align` key but no value is set to the left; one without the key gets no
 * style at all.
 */
const getAlignment = (element: RichTextElement) =>
  "align" in element ? { textAlign: element.align ?? "left" } : undefined;

function EditableImage(props: RenderElementProps) {
  const { onImageUpload, onImageDelete, setIsUploading } = useContext(ElementStateContext);
  return <InlineImage {...props} {...{ onImageUpload, onImageDelete, setIsUploading }} />;
}

function EditableLink(props: RenderElementProps) {
  const editor = useSlateStatic();
  const { forceOpenEditLinkPath, clearForceOpenEditLinkPath } = useContext(ElementStateContext);
  let isForcedOpen = false;
  // `findPath` throws for an element that Slate can't locate. The link is then drawn closed, and
  // the editor keeps rendering.
  try {
    // `isCommon` holds for the same path or an ancestor: a link at [0, 1] opens for [0, 1] and
    // also for [0, 1, 0], the text inside it.
    if (forceOpenEditLinkPath)
      isForcedOpen = Path.isCommon(ReactEditor.findPath(editor, props.element), forceOpenEditLinkPath);
  } catch (error) {
    logError("Failed to find the path of a link:", error);
  }
  return (
    <LinkElement
      {...props}
      style={getAlignment(props.element)}
      isForcedOpen={isForcedOpen}
      onForcedClose={clearForceOpenEditLinkPath}
    />
  );
}

export function renderElement(props: RenderElementProps) {
  const { element, attributes, children } = props;
  if (element.type === "image") return <EditableImage {...props} />;
  if (element.type === "link") return <EditableLink {...props} />;
  // Slate's `attributes` carry the ref and data attributes by which it maps DOM nodes to the
  // document, so they must reach the outermost element.
  const block = { ...attributes, style: getAlignment(element), children };
  const heading = HEADING_STYLES[element.type];
  if (heading) return <Heading {...heading} {...block} />;
  // A paragraph is a `div`, since HTML allows neither the signature's blocks nor an image's progress circle in a `p`.
  const Tag = TAGS[element.type] ?? "div";
  return <Tag {...block} role={element.type === "paragraph" && !element.signature ? "paragraph" : undefined} />;
}

export const renderLeaf = ({ leaf, attributes, children }: RenderLeafProps) => (
  <MarkedText leaf={leaf} {...attributes}>
    {children}
  </MarkedText>
);
