/*
 * Defines the Lexical node that holds a reference as a single inline unit and draws it with a
 * React component. Its data sits in one content object, which is read from the node's latest
 * version and written to a writable one, as Lexical's versioned state demands. As text the node is
 * the written reference, and as JSON its tooltip is flattened into two nullable fields.
 */
import {
  $applyNodeReplacement,
  DecoratorNode,
  type LexicalNode,
  type LexicalUpdateJSON,
  type SerializedLexicalNode,
  type Spread,
} from "lexical";
import type { ReactNode } from "react";
import { VariableTag, type VariableTagContent } from "./VariableTag";
import { writeReference } from "./variable-references";

type SerializedVariableTag = Spread<
  { variableId: string; label: string; valueType: string; sourceLabel: string | null; pathInSource: string | null },
  SerializedLexicalNode
>;

/** A reference to a value of an earlier step, as one character of the text. */
export class VariableTagNode extends DecoratorNode<ReactNode> {
  /**
   * Lexical creates nodes without arguments when it clones or parses them, so these defaults stand
   * until afterCloneFrom or updateFromJSON fills in the content.
   */
  __content: VariableTagContent = { variableId: "", label: "", valueType: "unknown" };

  override $config() {
    return this.config("workflow-variable-tag", { extends: DecoratorNode });
  }
  override afterCloneFrom(previous: this): void {
    super.afterCloneFrom(previous);
    // Versions of a node share this object, including those in the undo history. Replace it
    // through setContent and never change it in place.
    this.__content = previous.__content;
  }
  override updateFromJSON(serialized: LexicalUpdateJSON<SerializedVariableTag>): this {
    const { variableId, label, valueType, sourceLabel, pathInSource } = serialized;
    // Restores the tooltip if at least one part is there; a missing part becomes an empty string,
    // and two missing ones mean no tooltip.
    const tooltip =
      sourceLabel || pathInSource ? { sourceLabel: sourceLabel ?? "", pathInSource: pathInSource ?? "" } : undefined;
    return super.updateFromJSON(serialized).setContent({ variableId, label, valueType, tooltip });
  }
  override exportJSON(): SerializedVariableTag {
    const { tooltip, ...content } = this.getContent();
    return {
      ...super.exportJSON(),
      ...content,
      sourceLabel: tooltip?.sourceLabel ?? null,
      pathInSource: tooltip?.pathInSource ?? null,
    };
  }

  getContent(): VariableTagContent {
    return this.getLatest().__content;
  }
  setContent(content: VariableTagContent): this {
    const node = this.getWritable();
    node.__content = content;
    return node;
  }

  override getTextContent(): string {
    // This is how a pill turns back into the plain text that the parent receives.
    return writeReference(this.getContent().variableId);
  }
  override isInline(): true {
    return true;
  }
  override isKeyboardSelectable(): boolean {
    return true;
  }
  override createDOM(): HTMLElement {
    const wrapper = document.createElement("span");
    // Keeps the browser from putting the caret inside the pill.
    wrapper.contentEditable = "false";
    wrapper.dataset.variableId = this.getContent().variableId;
    return wrapper;
  }
  override updateDOM(): boolean {
    return false;
  }
  override decorate(): ReactNode {
    return <VariableTag nodeKey={this.getKey()} {...this.getContent()} />;
  }
}

/**
 * Must run inside an editor update, since setContent asks for a writable node.
 */
export const $createVariableTag = (content: VariableTagContent): VariableTagNode =>
  $applyNodeReplacement(new VariableTagNode().setContent(content));

export const $isVariableTag = (node: LexicalNode | null | undefined): node is VariableTagNode =>
  node instanceof VariableTagNode;
