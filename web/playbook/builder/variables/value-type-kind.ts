import type { TagKind } from "@/design-system/tag/Tag";

const KINDS: Record<string, TagKind> = {
  string: "info",
  number: "success",
  integer: "success",
  boolean: "warning",
  object: "purple",
  array: "purple",
};

/** The colours of a value's type, the same wherever the value shows. */
export const getValueTypeKind = (valueType: string): TagKind =>
  Object.hasOwn(KINDS, valueType) ? (KINDS[valueType] ?? "default") : "default";
