import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { HeadingNode } from "@lexical/rich-text";
import { $createParagraphNode } from "lexical";
import { useEffect } from "react";

/** Turns every heading into a paragraph, pasted and loaded ones too. */
export function FlattenHeadingsPlugin() {
  const [editor] = useLexicalComposerContext();
  useEffect(
    () => editor.registerNodeTransform(HeadingNode, (heading) => void heading.replace($createParagraphNode(), true)),
    [editor],
  );
  return null;
}
