/*
 * Defines the Lexical nodes for those parts of a ticket document that the stock nodes can't
 * represent, and the node states that carry their data. Images and opaque elements keep their
 * whole document element in one state and are drawn by React from a copy of it. Line breaks get a
 * format like that of text, and the signature is a wrapper around blocks. The conversion code
 * fills these states and reads them back, so what a state drops is lost from the document.
 */
import {
  $applyNodeReplacement,
  $getState,
  $setState,
  createState,
  DecoratorNode,
  ElementNode,
  type LexicalNode,
  type LexicalParseJSON,
  LineBreakNode,
  type SerializedLexicalNode,
  TEXT_TYPE_TO_FORMAT,
  type TextFormatType,
  toggleTextFormatType,
} from "lexical";
import type { ReactNode } from "react";
import { RenderedRichTextObject } from "@/conversation/ticket-text/RenderedRichTextObject";
import { getEmptyParagraph, getPlainText, isElement } from "@/conversation/ticket-text/rich-text-document";
import type { RichTextElement } from "@/services/fernholt/tickets/rich-text.types";
import { NodeInlineImage } from "./NodeInlineImage";
import { omitMarks, toFormat } from "./text-format";

/** The properties of a leaf or an element that its node has no field for. They are written back as they came. */
export const otherProperties = createState("properties", {
  // Also supplies the default: Lexical parses undefined for a node without the state, which gives
  // undefined here, 0 for the format and an empty paragraph for the element.
  parse: (value): object | undefined => (typeof value === "object" && value !== null ? value : undefined),
});
const formatState = createState("format", { parse: (value) => (typeof value === "number" ? value : 0) });
const inlineState = createState("inline", { parse: (value) => value === true });
const elementState = createState("element", {
  parse: (value): RichTextElement => (isElement(value) ? value : getEmptyParagraph()),
});

function createBox(tag: "span" | "div"): HTMLElement {
  const box = document.createElement(tag);
  // Keeps the browser's caret and typing out of content that React draws.
  box.contentEditable = "false";
  return box;
}

/** A line feed inside a leaf, which keeps the leaf's marks. */
export class TicketLineBreakNode extends LineBreakNode {
  override $config() {
    return this.config("ticketing-linebreak", {
      extends: LineBreakNode,
      stateConfigs: [{ stateConfig: formatState, flat: true }],
    });
  }
  /** Marks among the stored properties move to the format, where they can be toggled. */
  override updateFromJSON(serialized: LexicalParseJSON<SerializedLexicalNode>): this {
    const node = super.updateFromJSON(serialized);
    const properties = $getState(node, otherProperties);
    if (!properties) return node;
    // Stored properties of bold with a format of 2 (italic) give 2 | 1 = 3, and bold leaves the
    // properties. Left in both places, it would come back on conversion after the user had
    // switched it off.
    return $setState(node, otherProperties, omitMarks(properties)).setFormat(node.getFormat() | toFormat(properties));
  }

  getFormat(): number {
    return $getState(this, formatState);
  }
  setFormat(format: number): this {
    return $setState(this, formatState, format);
  }
  hasFormat(type: TextFormatType): boolean {
    return (this.getFormat() & (TEXT_TYPE_TO_FORMAT[type] ?? 0)) !== 0;
  }
  /**
   * Has the same signature as the method of text nodes, so formatting code can treat both alike;
   * alignWithFormat makes the toggle follow another format instead of flipping.
   */
  getFormatFlags(type: TextFormatType, alignWithFormat: number | null): number {
    return toggleTextFormatType(this.getFormat(), type, alignWithFormat);
  }
  toggleFormat(type: TextFormatType): this {
    return this.setFormat(this.getFormatFlags(type, null));
  }
}

/**
 * Copies on reading and on writing, so that neither a caller nor the Slate model can change the
 * node's state behind Lexical's back, where it would escape history and updates.
 */
export const $getHeldElement = (node: LexicalNode): RichTextElement => structuredClone($getState(node, elementState));

export const $setHeldElement = <Node extends LexicalNode>(node: Node, element: RichTextElement): Node =>
  $setState(node, elementState, structuredClone(element));

export class TicketImageNode extends DecoratorNode<ReactNode> {
  override $config() {
    // The flat option writes the state beside the type in the serialized node, here under the key
    // element, so renaming a state key breaks nodes that were copied before.
    return this.config("ticketing-inline-image", {
      extends: DecoratorNode,
      stateConfigs: [{ stateConfig: elementState, flat: true }],
    });
  }
  override createDOM(): HTMLElement {
    return createBox("span");
  }
  override updateDOM(): boolean {
    // True makes Lexical build the DOM anew through createDOM.
    return true;
  }
  override decorate(): ReactNode {
    return <NodeInlineImage nodeKey={this.getKey()} element={$getHeldElement(this)} />;
  }
}

/** An element that the editor can't edit, such as an HTML snippet. It is shown read-only and kept whole. */
export class TicketOpaqueNode extends DecoratorNode<ReactNode> {
  override $config() {
    return this.config("ticketing-opaque-element", {
      extends: DecoratorNode,
      stateConfigs: [
        { stateConfig: elementState, flat: true },
        { stateConfig: inlineState, flat: true },
      ],
    });
  }
  /**
   * Fixed when the node is created, because the same kind of element can stand between blocks or
   * within a line.
   */
  override isInline(): boolean {
    return $getState(this, inlineState);
  }
  override getTextContent(): string {
    // Lets text searches and comparisons see the held content, such as the check whether a
    // signature was changed.
    return getPlainText([$getState(this, elementState)]);
  }
  override createDOM(): HTMLElement {
    return createBox(this.isInline() ? "span" : "div");
  }
  override updateDOM(): boolean {
    // The tag depends on the inline state and can't be changed on an existing box, so a new one is
    // created.
    return true;
  }
  override decorate(): ReactNode {
    return <RenderedRichTextObject richTextObj={[$getHeldElement(this)]} />;
  }
}

export const $createOpaqueNode = (element: RichTextElement, isInline: boolean): TicketOpaqueNode =>
  $setState($setHeldElement($applyNodeReplacement(new TicketOpaqueNode()), element), inlineState, isInline);

export class TicketSignatureNode extends ElementNode {
  override $config() {
    return this.config("ticketing-signature", { extends: ElementNode });
  }
  override createDOM(): HTMLElement {
    const block = document.createElement("div");
    block.dataset.signature = "true";
    return block;
  }
  override updateDOM(): boolean {
    // The wrapper shows nothing that changes, so its DOM stays and just the children are updated.
    return false;
  }
  override isShadowRoot(): boolean {
    // Makes Lexical treat the signature like a root, so the blocks in it count as top-level blocks
    // and editing them doesn't merge them into the wrapper.
    return true;
  }
  override canBeEmpty(): boolean {
    // Lexical removes the wrapper along with its last child, so no empty signature stays behind.
    return false;
  }
  override canIndent(): boolean {
    return false;
  }
  /** A pasted signature is the agent's own text. */
  override excludeFromCopy(): boolean {
    // Leaves out just the wrapper; the selected children are still copied.
    return true;
  }
}
