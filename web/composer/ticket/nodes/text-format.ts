import { omitBy } from "es-toolkit";
import { TEXT_TYPE_TO_FORMAT } from "lexical";
import type { RichTextLeaf, RichTextMark } from "@/services/fernholt/tickets/rich-text.types";

type LeafProperties = Omit<RichTextLeaf, "text">;

const MARKS: RichTextMark[] = ["bold", "italic", "underline", "code", "strikethrough"];

/** A leaf's marks as the bit set that text nodes use. */
export const toFormat = (marks: LeafProperties): number =>
  MARKS.reduce((format, mark) => format | (marks[mark] === true ? (TEXT_TYPE_TO_FORMAT[mark] ?? 0) : 0), 0);

export const toMarks = (format: number): LeafProperties =>
  Object.fromEntries(MARKS.filter((mark) => format & (TEXT_TYPE_TO_FORMAT[mark] ?? 0)).map((mark) => [mark, true]));

/** The properties that the bit set doesn't hold. */
export const omitMarks = (properties: LeafProperties): object =>
  omitBy(properties, (value, name) => value === true && MARKS.includes(name));
