/*
 * Checks that a request's rich text is a tree of well-formed nodes, so that code walking it can
 * rely on its shape.
 */
import { z } from "zod";
import type { RichTextNode } from "@/services/fernholt/tickets/rich-text.types";
import { isFields } from "../../../core/schemas";

const TEXT_FIELDS = ["text", "url", "cid", "alt", "width", "align", "content"];

/**
 * Listed fields may be missing or null, otherwise they must be strings. A node with `text` is a
 * leaf, where null is refused; any other needs `children`, which are checked recursively.
 */
const isNode = (node: unknown): boolean =>
  isFields(node) &&
  TEXT_FIELDS.every((name) => typeof (node[name] ?? "") === "string") &&
  ("text" in node ? node.text !== null : Array.isArray(node.children) && node.children.every(isNode));

export const richTextSchema = z.array(z.custom<RichTextNode>(isNode));
