import { LINK, TRANSFORMERS, type Transformer } from "@lexical/markdown";
import type { Klass, LexicalNode } from "lexical";

/** The standard list, which finds a link anywhere in a line and not only at its end. */
export const markdownTransformers: Transformer[] = [
  ...TRANSFORMERS.filter((transformer) => transformer !== LINK),
  { ...LINK, importRegExp: new RegExp(LINK.regExp.source.replace(/\$$/, ""), LINK.regExp.flags) },
];

/** Everything that markdown can bring into an editor: links, lists, and the blocks that a text may hold already. */
export const richTextNodes: Klass<LexicalNode>[] = [
  ...new Set(
    markdownTransformers.flatMap((transformer) => ("dependencies" in transformer ? transformer.dependencies : [])),
  ),
];
