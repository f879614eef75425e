/*
 * Gives the links of the article a target and a matching `rel` through a node transform.
 */
import { LinkNode } from "@lexical/link";
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { useEffect } from "react";

const TARGET = "_blank";
const REL = "noopener noreferrer";

/** Opens the links of a read-only article in a new window. */
export function PreviewLinksPlugin() {
  const [editor] = useLexicalComposerContext();
  useEffect(
    () =>
      editor.registerNodeTransform(LinkNode, (link) => {
        // Writes just on a difference. A write marks the node as changed, which runs the transform
        // again, so unconditional writes would never settle.
        if (link.getTarget() !== TARGET) link.setTarget(TARGET);
        if (link.getRel() !== REL) link.setRel(REL);
      }),
    [editor],
  );
  return null;
}
