import type { ReactNode } from "react";
import type { TagProps } from "../tag/Tag";

/** A value, or a value with a look of its own. */
export type TagItem = string | { value: string; kind?: TagProps["kind"]; leftNode?: ReactNode };

export type TagInputSize = "sm-inline" | "sm" | "md" | "lg";

export const getTagValue = (item: TagItem) => (typeof item === "string" ? item : item.value);
