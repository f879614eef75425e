/*
 * Makes a chip part of Lexical's document: it stores the chip's data, saves and restores it, and
 * has React draw it. In the text form of the prompt the node is its token, so reading the content
 * yields something that can be submitted or parsed again. Data is read from the latest version of
 * the node and written to a writable one, as Lexical's immutable states require.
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
import { toPromptToken } from "@/services/skill-builder/prompt-tokens";
import { CommandChip } from "./CommandChip";
import styles from "./composer.module.css";
import type { SkillChip } from "./skill-chip";

/**
 * Fills the field until the real chip is set, since Lexical creates nodes without arguments when
 * it clones or restores them.
 */
const NO_CHIP: SkillChip = { itemKey: "", name: "", label: "", provider: "", kind: "task", color: "" };

type SerializedCommandChip = Spread<SkillChip, SerializedLexicalNode>;

/** A trigger or an action in a prompt, as one character of the text. */
export class CommandChipNode extends DecoratorNode<ReactNode> {
  __chip: SkillChip = NO_CHIP;

  override $config() {
    return this.config("command-chip", { extends: DecoratorNode });
  }
  /**
   * Without this copy, a cloned node would fall back to the empty chip. Both versions share one
   * chip object, so a chip is replaced as a whole and not modified in place.
   */
  override afterCloneFrom(previous: this): void {
    super.afterCloneFrom(previous);
    this.__chip = previous.__chip;
  }
  override updateFromJSON(serialized: LexicalUpdateJSON<SerializedCommandChip>): this {
    // Picks the chip's fields one by one, so that the node's type and version don't end up in the
    // chip.
    const { itemKey, name, label, provider, kind, color } = serialized;
    return super.updateFromJSON(serialized).setChip({ itemKey, name, label, provider, kind, color });
  }
  override exportJSON(): SerializedCommandChip {
    return { ...super.exportJSON(), ...this.getChip() };
  }

  getChip(): SkillChip {
    return this.getLatest().__chip;
  }
  setChip(chip: SkillChip): this {
    // Has to run inside an editor update; the returned node may be another object than the one it
    // was called on.
    const node = this.getWritable();
    node.__chip = chip;
    return node;
  }
  getItemKey(): string {
    return this.getChip().itemKey;
  }
  getLabel(): string {
    return this.getChip().label;
  }
  getKind(): string {
    return this.getChip().kind;
  }

  override getTextContent(): string {
    return toPromptToken(this.getKind(), this.getItemKey());
  }
  override isInline(): true {
    return true;
  }
  override isKeyboardSelectable(): boolean {
    return true;
  }
  override createDOM(): HTMLElement {
    const wrapper = document.createElement("span");
    wrapper.className = styles["chip-wrapper"];
    wrapper.contentEditable = "false";
    wrapper.dataset.commandItemKey = this.getItemKey();
    return wrapper;
  }
  /**
   * Keeps the wrapper element when the node changes, as the visible part is drawn by React through
   * decorate.
   */
  override updateDOM(): boolean {
    return false;
  }
  override decorate(): ReactNode {
    return <CommandChip nodeKey={this.getKey()} chip={this.getChip()} />;
  }
}

export const $createCommandChip = (chip: SkillChip): CommandChipNode =>
  $applyNodeReplacement(new CommandChipNode().setChip(chip));

export const $isCommandChip = (node: LexicalNode | null | undefined): node is CommandChipNode =>
  node instanceof CommandChipNode;
