/*
 * Gives the six heading types a tag and a size; a lookup for another element type yields
 * undefined, by which a caller can tell that it is no heading.
 */
import type { HeadingSize } from "@/design-system/heading/Heading";
import type { RichTextElementType } from "@/services/fernholt/tickets/rich-text.types";

export const HEADING_STYLES: Partial<
  Record<RichTextElementType, { as: `h${1 | 2 | 3 | 4 | 5 | 6}`; size: HeadingSize }>
> = {
  "heading-one": { as: "h1", size: "lg" },
  "heading-two": { as: "h2", size: "md" },
  "heading-three": { as: "h3", size: "sm" },
  "heading-four": { as: "h4", size: "xs" },
  "heading-five": { as: "h5", size: "2xs" },
  "heading-six": { as: "h6", size: "3xs" },
};
