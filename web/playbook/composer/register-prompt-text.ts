import { mergeRegister } from "@lexical/utils";
import { $createTextNode, $getRoot, $isElementNode, type LexicalEditor, type LexicalNode, TextNode } from "lexical";
import { registerInlineNodes } from "@/design-system/rich-text/register-inline-nodes";
import { registerPlainText } from "@/design-system/rich-text/register-plain-text";
import { $insertText } from "@/design-system/rich-text/text-form";
import { splitPrompt, toPromptToken } from "@/services/skill-builder/prompt-tokens";
import { catalogueItemQuery } from "@/services/workflows/items.get";
import { $createCommandChip, $isCommandChip, CommandChipNode } from "./CommandChipNode";
import { toSkillChip } from "./skill-chip";

/** Returns a line's nodes, with each item of the catalogue that it names as a chip. */
export const $createPromptLine = (line: string): LexicalNode[] =>
  splitPrompt(line).map((part) => {
    if (typeof part === "string") return $createTextNode(part);
    const item = catalogueItemQuery.read(part.itemKey);
    return item
      ? $createCommandChip(toSkillChip(part.itemKey, item))
      : $createTextNode(toPromptToken(part.kind, part.itemKey));
  });

const $listTriggerChips = (): CommandChipNode[] =>
  $getRoot()
    .getChildren()
    .flatMap((line) => ($isElementNode(line) ? line.getChildren() : []))
    .filter((node) => $isCommandChip(node) && node.getKind() === "trigger") as CommandChipNode[];

/** Whether the skill has its trigger, of which there is only one. */
export const $containsTriggerChip = (): boolean => $listTriggerChips().length > 0;

/** Keeps the prompt to plain text and chips, each of which behaves as one character. */
export function registerPromptText(editor: LexicalEditor, { allowTrigger }: { allowTrigger: boolean }): () => void {
  return mergeRegister(
    registerPlainText(editor, (text) => void $insertText(text, $createPromptLine)),
    registerInlineNodes(editor, $isCommandChip),
    editor.registerNodeTransform(TextNode, (node) => {
      if (node.getFormat() !== 0) node.setFormat(0);
      if (node.getStyle() !== "") node.setStyle("");
    }),
    // A pasted trigger may be one too many.
    editor.registerNodeTransform(CommandChipNode, (node) => {
      const limit = allowTrigger ? 1 : 0;
      if (node.getKind() === "trigger" && $listTriggerChips().length > limit)
        node.replace($createTextNode(node.getLabel()));
    }),
  );
}
